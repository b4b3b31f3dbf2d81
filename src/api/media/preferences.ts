/** The user, and what they prefer. */
export const preferences = {}
