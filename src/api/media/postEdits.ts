/** Changes of posts, and their removal. */
export const postEdits = {}
