/** Details of a post on a Timeline. */
export const timeline = {}
