import { request, visitor } from '@/api/client'
import { isUnanswered } from '@/api/failures'
import type { PreferencesSettingsUpdateGraphql } from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { type PushNotificationSettings, StateHelper, store } from '@/store'
import { loadRecommendations } from '../discover/productRecommendations'
import { account } from './account'
import { takeOverLanguage } from './contentLanguage'
import { refreshEmailState } from './emailState'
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

const deleteAccount = graphql(`
  mutation deleteAccount {
    deleteAccount
  }
`)

const checkEmailVerificationToken = graphql(`
  mutation checkEmailVerificationToken($token: String!) {
    checkEmailVerificationToken(token: $token)
  }
`)

const sendMeVerificationLink = graphql(`
  mutation sendMeVerificationLink {
    sendMeVerificationLink
  }
`)

const checkForgotPasswordToken = graphql(`
  mutation checkForgotPasswordToken($token: String!) {
    checkForgotPasswordToken(token: $token)
  }
`)

const sendForgotPasswordLink = graphql(`
  mutation sendForgotPasswordLink($email: String!) {
    sendForgotPasswordLink(email: $email)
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
      const { isProductRecommendationsActivated: wantedProducts } = store.getState()
      const inputData = { ...flags, measurement_metric: measurement_metric || undefined, lang: lang || undefined }
      const settings = (await request(updatePreferencesSettingsV3, { inputData })).updatePreferencesSettingsV3
      noteSettingsChange()
      StateHelper.setAll(settingsOf(settings))
      takeOverLanguage(settings.lang)
      if (settings.isProductRecommendationsActivated !== wantedProducts) {
        refreshMailbox()
        loadRecommendations()
      }
      return settings
    } catch {
      return false
    }
  },

  async updatePushNotificationSettings(inputData: PushNotificationSettings) {
    try {
      const answer = await request(updatePushNotificationSettingsV3, { inputData })
      noteSettingsChange()
      StateHelper.setAll({ pushNotificationSettings: inputData })
      return answer.updatePushNotificationSettingsV3
    } catch {
      return false
    }
  },

  async updateUserProfile(updateUserProfile: { email: string; nickname: string }) {
    try {
      return (await request(updateUserProfileV2, { updateUserProfile })).updateUserProfileV2
    } catch {
      return false
    }
  },

  /** True also for an account that is gone already: an earlier answer may have got lost. */
  async deleteAccount() {
    // Afterwards only the address can tell whether the account is there, and another phone may have changed it.
    const email = await refreshEmailState()
    if (email === undefined) return false
    try {
      return (await request(deleteAccount)).deleteAccount || undefined
    } catch {
      const answer = email && (await account.checkEmailExist({ email }))
      return !!answer && !answer.data.checkIfUserExistsByEmail
    }
  },

  /** Whether a confirmation link was the user's own and still good. Nothing when no answer came. */
  async checkEmailVerificationToken({ token }: { token: string }) {
    try {
      return (await request(checkEmailVerificationToken, { token })).checkEmailVerificationToken
    } catch (error) {
      return isUnanswered(error) ? undefined : false
    }
  },

  /** Gives whether the mail was sent. */
  async sendMeVerificationLink() {
    try {
      return (await request(sendMeVerificationLink)).sendMeVerificationLink
    } catch {
      return false
    }
  },

  /** Whether the link of a mail is still good. Nothing when no answer came. */
  async checkForgotPasswordToken({ token }: { token: string }) {
    try {
      return (await request(checkForgotPasswordToken, { token }, visitor)).checkForgotPasswordToken
    } catch (error) {
      return isUnanswered(error) ? undefined : false
    }
  },

  /** False for an address that no account has, and nothing when no answer came. */
  async sendForgotPasswordLink({ email }: { email: string }) {
    try {
      return (await request(sendForgotPasswordLink, { email }, visitor)).sendForgotPasswordLink
    } catch (error) {
      return isUnanswered(error) ? undefined : false
    }
  },
}
