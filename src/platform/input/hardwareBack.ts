import { BackHandler } from 'react-native'

/** The phone's own back button. A listener that answers true has dealt with the press; the newest is asked first. */
export const hardwareBack = {
  listen(listener: () => boolean) {
    const subscription = BackHandler.addEventListener('hardwareBackPress', listener)
    return () => subscription.remove()
  },

  /** The next press is meant for something that has just opened. Only a browser has to be told. */
  expect() {},
}
