import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { loadLanguageFromStorage, saveLanguageToStorage } from '@/localization/languagesStorage'
import { type PushNotificationSettings, type RootState, StateHelper, store, type UnitSystem } from '@/store'

const accountSettings = graphql(`
  query MeV4Account {
    meV4 {
      account {
        gems
        givenMemory
        total_taken_memory
        on_album_upload
        on_comments
        upload_reminders
        on_likes
        on_timeline_upload
        isBrisvaleIndicationActivated
        isProductRecommendationsActivated
        measurement_metric
        lang
        maxReferralRewardGems
        rewardForReferralGems
      }
      allowBookPrinting
      limitations {
        videoSec
        audioSec
      }
      countryCode
      createdInviteesCounter
      hasVisitedAdsTab
    }
  }
`)

const setCountryCode = graphql(`
  mutation setCountryCode($countryCode: String!) {
    setCountryCode(countryCode: $countryCode)
  }
`)

/** The account as the server knows it. */
export const iap = {
  /** Takes over settings and counters. True when all of it went well. */
  async updateMe() {
    try {
      const { account, ...user } = (await request(accountSettings)).meV4
      const { on_album_upload, on_comments, upload_reminders, on_likes, on_timeline_upload } = account
      const notifications = { on_album_upload, on_comments, upload_reminders, on_likes, on_timeline_upload }
      setChanged({
        pushNotificationSettings: notifications as PushNotificationSettings,
        allowBookPrinting: user.allowBookPrinting,
        isBrisvaleIndicationActivated: account.isBrisvaleIndicationActivated,
        unitSystem: account.measurement_metric as UnitSystem,
        isProductRecommendationsActivated: account.isProductRecommendationsActivated,
        storageAllMemory: account.givenMemory,
        storageUsedMemory: account.total_taken_memory,
        gems: account.gems,
        userLimitations: user.limitations,
        createdInviteesCounter: user.createdInviteesCounter,
        maxReferralRewardGems: account.maxReferralRewardGems,
        rewardForReferralGems: account.rewardForReferralGems,
        isDiscoverTabBadged: !user.hasVisitedAdsTab,
      })
      if (account.lang && account.lang !== loadLanguageFromStorage()) saveLanguageToStorage(account.lang)
      const { storeCountryCode } = store.getState()
      if (storeCountryCode && !user.countryCode) await iap.setCountryCode({ countryCode: storeCountryCode })
      return true
    } catch {
      return false
    }
  },

  async setCountryCode({ countryCode }: { countryCode: string }) {
    await request(setCountryCode, { countryCode }).catch(() => {})
  },
}

/** Writes what differs, so that nothing is drawn again for an answer without news. */
function setChanged(values: Partial<RootState>) {
  const state = store.getState()
  const changes = Object.entries(values).filter(([key, value]) => !isEqual(state[key as keyof RootState], value))
  if (changes.length) StateHelper.setAll(Object.fromEntries(changes))
}
