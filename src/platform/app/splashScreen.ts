import * as SplashScreen from 'expo-splash-screen'

/** The picture the system shows while the app starts. */
export const splashScreen = {
  picture: require('@/assets/images/splash.png'),
  async keep() {
    await SplashScreen.preventAutoHideAsync()
  },
  async hide() {
    await SplashScreen.hideAsync()
  },
}
