/** The sheets that are open, in the order they were opened. */
export const openSheets = new Set<() => Promise<void>>()

/** Takes every open sheet away at once, as the end of a flow of several does. */
export const dismissAllSheets = () => Promise.all([...openSheets].map((dismiss) => dismiss()))

/** Remembers the open sheets. What it gives tells after a wait whether none of them was closed, or is just closing. */
export function rememberSheets() {
  const open = [...openSheets]
  return () => open.every((sheet) => openSheets.has(sheet))
}
