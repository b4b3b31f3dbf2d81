/** New posts, and their hand-off to the upload queue. */
export const postCreation = {}
