/** The sheets that are open, in the order they were opened. */
export const openSheets = new Set<() => Promise<void>>()

/** Takes every open sheet away at once, as the end of a flow of several does. */
export const dismissAllSheets = () => Promise.all([...openSheets].map((dismiss) => dismiss()))
