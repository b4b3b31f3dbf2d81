/*
 * Sends changes of settings, notifications and profile to the server, and touches the store only
 * after the server has accepted them, so a failure leaves the store as it was and gives false.
 * Changes of settings are also counted through `noteSettingsChange`, which `iap.updateMe` relies
 * on to recognize an outdated answer.
 */
import { request } from '@/api/client'
import type { PreferencesSettingsUpdateGraphql } from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { type PushNotificationSettings, StateHelper, store } from '@/store'
import { loadRecommendations } from '../discover/productRecommendations'
import { takeOverLanguage } from './contentLanguage'
import { refreshMailbox } from './mailbox'
import { accountSettings, noteSettingsChange, settingsOf } from './settings'

const updatePreferencesSettingsV3 = withFragments(
  graphql(`
    mutation updatePreferencesSettingsV3($inputData: PreferencesSettingsUpdateGraphql!) {
      updatePreferencesSettingsV3(inputData: $inputData) {
        ...AccountSettings
      }
    }
  `),
  accountSettings,
)

const updatePushNotificationSettingsV3 = graphql(`
  mutation updatePushNotificationSettingsV3($inputData: PushNotificationsSettingsUpdateGraphql!) {
    updatePushNotificationSettingsV3(inputData: $inputData) {
      uid
    }
  }
`)

const updateUserProfileV2 = graphql(`
  mutation updateUserProfileV2($updateUserProfile: UserUpdateProfileGraphql!) {
    updateUserProfileV2(updateUserProfile: $updateUserProfile) {
      nickname
      email
    }
  }
`)

/** The user, and what they prefer. */
export const preferences = {
  /**
   * Sends what is given, and takes over all the settings as the server has them then. After a change of language the
   * albums and suggestions are loaded anew, because the server names them.
   */
  async updatePreferencesSettings({ measurement_metric, lang, ...flags }: PreferencesSettingsUpdateGraphql) {
    try {
      // Read before the request, since the answer overwrites it in the store and the comparison
      // below needs the earlier value.
      const { isProductRecommendationsActivated: wantedProducts } = store.getState()
      // Null or an empty text becomes undefined, which JSON leaves out, so the server is not asked
      // to clear the unit or the language.
      const inputData = { ...flags, measurement_metric: measurement_metric || undefined, lang: lang || undefined }
      const settings = (await request(updatePreferencesSettingsV3, { inputData })).updatePreferencesSettingsV3
      noteSettingsChange()
      StateHelper.setAll(settingsOf(settings))
      takeOverLanguage(settings.lang)
      // Neither load is awaited, so the caller gets the settings without waiting for mailbox and
      // recommendations.
      if (settings.isProductRecommendationsActivated !== wantedProducts) {
        refreshMailbox()
        loadRecommendations()
      }
      return settings
    } catch {
      return false
    }
  },

  /** Sends what is given. All else stays as it is on the server. */
  async updatePushNotificationSettings(inputData: Partial<PushNotificationSettings>) {
    try {
      const answer = await request(updatePushNotificationSettingsV3, { inputData })
      noteSettingsChange()
      // Settings not loaded yet stay empty, rather than becoming an object with only the changed
      // flags.
      StateHelper.updateIn(['pushNotificationSettings'], (known) => known && { ...known, ...inputData })
      return answer.updatePushNotificationSettingsV3
    } catch {
      return false
    }
  },

  async updateUserProfile(updateUserProfile: { email: string; nickname: string }) {
    try {
      const answer = await request(updateUserProfileV2, { updateUserProfile })
      // After a failure the marker stays, and `iap.updateMe` sends the name again while the server
      // still answers with the old one.
      StateHelper.reset('nicknameToReplace')
      return answer.updateUserProfileV2
    } catch {
      return false
    }
  },
}
