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
export function settingsOf(account: AccountSettingsFragment) {
  const { lang: _, measurement_metric, on_album_upload, on_timeline_upload, on_comments, on_likes, ...others } = account
  const { upload_reminders, isBrisvaleIndicationActivated, isProductRecommendationsActivated, ...forgotten } = others
  forgotten satisfies Record<string, never> // a setting that is not kept below does not compile
  return {
    unitSystem: measurement_metric as UnitSystem,
    isBrisvaleIndicationActivated,
    isProductRecommendationsActivated,
    pushNotificationSettings: {
      on_album_upload,
      on_comments,
      on_likes,
      on_timeline_upload,
      upload_reminders: upload_reminders as UploadReminderFrequency,
    },
  } satisfies Partial<RootState>
}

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
