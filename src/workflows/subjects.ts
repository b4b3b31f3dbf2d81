/** The user's own subjects, those of others, and groups of their Timelines. */
export const subjects = {}
