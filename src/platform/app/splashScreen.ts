import * as SplashScreen from 'expo-splash-screen'

/** The picture the system shows while the app starts. */
export const splashScreen = {
  async keep() {
    await SplashScreen.preventAutoHideAsync()
  },
  async hide() {
    await SplashScreen.hideAsync()
  },
}
