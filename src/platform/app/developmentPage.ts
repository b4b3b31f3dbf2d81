import { DevSettings } from 'react-native'

/** Opens the page of all components from the developers' menu, which only a development build has. */
export function onDevelopmentPage(open: () => void) {
  if (__DEV__) DevSettings.addMenuItem('Components', open)
}
