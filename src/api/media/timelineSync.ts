/** The posts of every Timeline, kept equal to the server. */
export const timelineSync = {}
