/** Hints and tips of the account. */
export const tooltips = {}
