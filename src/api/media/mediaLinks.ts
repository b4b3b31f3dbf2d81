/** Stored files and the records they belong to. */
export const mediaLinks = {}
