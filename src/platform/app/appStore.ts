import Constants from 'expo-constants'
import { openURL } from 'expo-linking'
import { BackHandler, Platform } from 'react-native'

const { android, ios } = Constants.expoConfig ?? {}

/** Where the store shows the app, and where it takes reviews of it. */
const pages =
  Platform.OS === 'ios'
    ? ios?.appStoreUrl
      ? { app: ios.appStoreUrl, reviews: `${ios.appStoreUrl}?action=write-review` }
      : { app: 'itms-apps://apps.apple.com', reviews: 'itms-apps://apps.apple.com' } // the app has to be looked for
    : {
        app: `https://play.google.com/store/apps/details?id=${android?.package}`,
        reviews: `market://details?id=${android?.package}&showAllReviews=true`,
      }

/** Leaves the app for its page in the store, where the newest version is. */
export async function updateFromStore() {
  await openURL(pages.app).catch(() => {})
  BackHandler.exitApp()
}

/** Leads to where the store takes reviews of the app. Gives whether there is such a place. */
export const reviewInStore = (): Promise<boolean> =>
  openURL(pages.reviews).then(
    () => true,
    () => false,
  )
