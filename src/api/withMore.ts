/**
 * A list with its next page. What came in meanwhile moves the pages, so that one can begin with what the last one has
 * ended with.
 */
export function withMore<T>(known: readonly T[], page: readonly T[], idOf: (entry: T) => string): T[] {
  const listed = new Set(known.map(idOf))
  return [...known, ...page.filter((entry) => !listed.has(idOf(entry)))]
}
