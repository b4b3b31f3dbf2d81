/*
 * Brings the store in line with the account on the server and sends back what the server still
 * lacks. `updateMe` snapshots the store, the settings counter and the stored language, asks for
 * the account, and lets `setChanged` write the differences. It then reads the store again to see
 * whether a country code or a new nickname has yet to be sent. The snapshots have to be taken
 * before the request, because they are what shows that something changed while the answer was on
 * its way.
 */
import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { graphql, withFragments } from '@/api/graphql'
import { newestAnswer } from '@/api/newestAnswer'
import { loadLanguageFromStorage } from '@/localization/languagesStorage'
import { type RootState, StateHelper, store, WorkflowRunner } from '@/store'
import { takeOverLanguage } from './contentLanguage'
import { accountSettings, settingsOf, settingsUnchangedFromNow } from './settings'

const accountDocument = withFragments(
  graphql(`
    query MeV4Account {
      meV4 {
        nickname
        isDefaultNickname
        email
        is_confirmed
        media {
          file_path
        }
        account {
          ...AccountSettings
          gems
          givenMemory
          total_taken_memory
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
  `),
  accountSettings,
)

const setCountryCode = graphql(`
  mutation setCountryCode($countryCode: String!) {
    setCountryCode(countryCode: $countryCode)
  }
`)

const keepNewest = newestAnswer()

/** The account as the server knows it. */
export const iap = {
  /** Takes over name, address, settings and counters, as other phones left them. True when all of it went well. */
  async updateMe() {
    const before = store.getState()
    // Settings changed during the request make the answer out of date; they are then left out
    // below, while name and counters are still taken over.
    const areSettingsUnchanged = settingsUnchangedFromNow()
    const language = loadLanguageFromStorage()
    try {
      const ask = async () => (await request(accountDocument)).meV4
      const { countryCode, nickname } = await keepNewest(ask, ({ account, ...user }) => {
        const counters = {
          allowBookPrinting: user.allowBookPrinting,
          storageAllMemory: account.givenMemory,
          storageUsedMemory: account.total_taken_memory,
          gems: account.gems,
          userLimitations: user.limitations,
          createdInviteesCounter: user.createdInviteesCounter,
          maxReferralRewardGems: account.maxReferralRewardGems,
          rewardForReferralGems: account.rewardForReferralGems,
          isDiscoverTabBadged: !user.hasVisitedAdsTab,
        }
        const { nickname, isDefaultNickname, email, media } = user
        // With 'Ann' to replace by 'Anna', an answer of 'Ann' leaves the local name alone, and an
        // answer of 'Anna' is taken over and clears the marker. An answer without a picture keeps
        // the present avatar.
        const person = {
          ...(nickname !== before.nicknameToReplace && {
            nicknameData: { nickname, isDefaultNickname },
            nicknameToReplace: null, // it has arrived, or another phone has changed it since
          }),
          email: email ?? '',
          isEmailConfirmed: !!user.is_confirmed,
          ...(media?.file_path && { avatarUser: { ...before.avatarUser, file_path: media.file_path } }),
        }
        setChanged({ ...person, ...counters, ...(areSettingsUnchanged() && settingsOf(account)) }, before)
        // The counter moves only once the server has answered a change, so the stored language is
        // compared as well: one chosen meanwhile is not overwritten.
        const isLanguageUnchanged = areSettingsUnchanged() && language === loadLanguageFromStorage()
        if (account.lang && isLanguageUnchanged) takeOverLanguage(account.lang)
      })
      const { storeCountryCode, nicknameToReplace, nicknameData, email } = store.getState()
      if (storeCountryCode && !countryCode) await iap.setCountryCode({ countryCode: storeCountryCode })
      // The server still has the old name, so the new one is sent once more.
      if (nicknameData && nickname === nicknameToReplace) {
        await WorkflowRunner.run(['media', 'updateUserProfile'], { email, nickname: nicknameData.nickname })
      }
      return true
    } catch {
      return false
    }
  },

  // A failure is swallowed so that `updateMe` goes on to the nickname. The next run tries again as
  // long as the server has no code.
  async setCountryCode({ countryCode }: { countryCode: string }) {
    await request(setCountryCode, { countryCode }).catch(() => {})
  },
}

/** Writes what differs, so that nothing is drawn again for an answer without news. What has changed since stays. */
function setChanged(values: Partial<RootState>, before: RootState) {
  const state = store.getState()
  const keys = Object.keys(values) as (keyof RootState)[]
  // A key is written only if it still holds the very value of the snapshot and the answer differs
  // in content.
  const changed = keys.filter((key) => state[key] === before[key] && !isEqual(state[key], values[key]))
  if (changed.length) StateHelper.setAll(Object.fromEntries(changed.map((key) => [key, values[key]])))
}
