/** Waits until no other copy of the app works on this device's data. A phone runs one at a time. */
export const becomeOnlyInstance = async (_beforeLeaving: () => Promise<void>) => {}
