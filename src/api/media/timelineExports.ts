/** Downloads of whole Timelines. */
export const timelineExports = {}
