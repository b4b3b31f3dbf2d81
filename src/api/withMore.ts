/**
 * A list with its next page. What came in meanwhile moves the pages, so that one can begin with what the last one has
 * ended with. Where nothing new came, the list stays the same object: a new one would have a new end, and ask again.
 */
export function withMore<T, Known extends readonly T[]>(
  known: Known,
  page: readonly T[],
  idOf: (entry: T) => string,
): Known | T[] {
  const listed = new Set(known.map(idOf))
  const added = page.filter((entry) => !listed.has(idOf(entry)))
  return added.length ? [...known, ...added] : known
}
