/**
 * Draws nothing, whatever the state, because it returns null.
 */
export function BottomTabNavigator() {
  return null
}
