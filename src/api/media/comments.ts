/** What people say and feel about posts, and the words they file them under. */
export const comments = {}
