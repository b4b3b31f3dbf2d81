import * as SplashScreen from 'expo-splash-screen'

/** The picture the system shows while the app starts. */
export const splashScreen = {
  keep: () => SplashScreen.preventAutoHideAsync(),
  hide: () => SplashScreen.hideAsync(),
}
