import Constants from 'expo-constants'
import { openURL } from 'expo-linking'
import { BackHandler } from 'react-native'

const page = `https://play.google.com/store/apps/details?id=${Constants.expoConfig?.android?.package}`

/** Leaves the app for its page in the store, where the newest version is. */
export async function updateFromStore() {
  await openURL(page).catch(() => {})
  BackHandler.exitApp()
}
