/** The people who were invited to a Timeline, and their rights. */
export const invitees = {}
