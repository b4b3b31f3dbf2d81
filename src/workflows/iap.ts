/** The account as the server knows it. */
export const iap = {}
