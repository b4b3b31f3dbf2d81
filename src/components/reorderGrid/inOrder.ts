/** Items in a chosen order. Those that came since then stand at the end, and what has gone is left out. */
export function inOrder<Item>(items: readonly Item[], keyOf: (item: Item) => string, order?: readonly string[]) {
  if (!order) return items
  const places = new Map(order.map((key, place) => [key, place]))
  const placeOf = (item: Item) => places.get(keyOf(item)) ?? order.length
  return [...items].sort((one, other) => placeOf(one) - placeOf(other))
}
