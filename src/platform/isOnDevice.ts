/** Whether an address names a file of this device, not one that has to be fetched from elsewhere. */
export const isOnDevice = (address: string) => !/^https?:/i.test(address)
