import Constants from 'expo-constants'
import { openURL } from 'expo-linking'
import { BackHandler } from 'react-native'

const id = Constants.expoConfig?.android?.package
const page = `https://play.google.com/store/apps/details?id=${id}`

/** Leaves the app for its page in the store, where the newest version is. */
export async function updateFromStore() {
  await openURL(page).catch(() => {})
  BackHandler.exitApp()
}

/** Leads to where the store takes reviews of the app. Gives whether there is such a place. */
export const reviewInStore = (): Promise<boolean> =>
  openURL(`market://details?id=${id}&showAllReviews=true`).then(
    () => true,
    () => false,
  )
