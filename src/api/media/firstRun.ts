/** How far a new user has come. */
export const firstRun = {}
