import type { AccountSettingsFragment } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import type { RootState, UnitSystem, UploadReminderFrequency } from '@/store'

/** What somebody has chosen for their account. */
export const accountSettings = graphql(`
  fragment AccountSettings on Account {
    lang
    measurement_metric
    isBrisvaleIndicationActivated
    isProductRecommendationsActivated
    on_album_upload
    on_comments
    on_likes
    on_timeline_upload
    upload_reminders
  }
`)

/** The settings as the app keeps them, but for the language, which `takeOverLanguage` applies. */
export const settingsOf = (account: AccountSettingsFragment) =>
  ({
    unitSystem: account.measurement_metric as UnitSystem,
    isBrisvaleIndicationActivated: account.isBrisvaleIndicationActivated,
    isProductRecommendationsActivated: account.isProductRecommendationsActivated,
    pushNotificationSettings: {
      on_album_upload: account.on_album_upload,
      on_comments: account.on_comments,
      on_likes: account.on_likes,
      on_timeline_upload: account.on_timeline_upload,
      upload_reminders: account.upload_reminders as UploadReminderFrequency,
    },
  }) satisfies Partial<RootState>

let changes = 0

/** The user has changed a setting, and the server knows. */
export function noteSettingsChange() {
  changes++
}

/** Remembers the settings of now. What it gives tells whether they are still the same, and not out of date. */
export function settingsUnchangedFromNow() {
  const before = changes
  return () => changes === before
}
