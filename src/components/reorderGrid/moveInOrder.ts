/**
 * The order after the item at one place was taken to another. Those between them move up, but for the ones that are
 * fixed: they keep their places, and nothing can take them.
 */
export function moveInOrder(order: string[], from: number, to: number, fixed: readonly string[] = []): string[] {
  'worklet'
  const key = order[from]
  const taken = order[to]
  if (key === undefined || taken === undefined || from === to) return order
  if (fixed.includes(key) || fixed.includes(taken)) return order

  const movable = order.filter((each) => !fixed.includes(each))
  const place = movable.indexOf(taken)
  const others = movable.filter((each) => each !== key)
  others.splice(place, 0, key)
  let next = 0
  return order.map((each) => (fixed.includes(each) ? each : (others[next++] as string)))
}
