/** What a signed token says. Whether it may say so is for the server to decide. */
export const claimsOf = (token: string) =>
  JSON.parse(atob((token.split('.')[1] ?? '').replace(/-/g, '+').replace(/_/g, '/')))
