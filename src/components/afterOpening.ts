/** What people came for comes first. */
const firstScreen = 300

/**
 * For an effect that nobody waits for: it begins later, so that it does not hold up the first screen. Gives what ends it,
 * or calls it off.
 */
export function afterOpening(effect: () => undefined | (() => void)) {
  let end: undefined | (() => void)
  const timer = setTimeout(() => {
    end = effect()
  }, firstScreen)
  return () => {
    clearTimeout(timer)
    end?.()
  }
}
