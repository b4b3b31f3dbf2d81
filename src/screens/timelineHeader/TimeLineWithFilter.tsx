/** Says above the posts that a filter is on, and opens it. */
export const TimeLineWithFilter = (_: { onPress: () => void }) => null
