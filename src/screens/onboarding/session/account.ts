import type { AccountSettingsFragment } from '@/api/generated/graphql'
import { endSessionOnServer } from '@/api/session/logout'
import { momentOfLatestAnswer } from '@/formats/serverClock'
import { saveLanguageToStorage } from '@/localization/languagesStorage'
import { data, type LoginMethod, type RootState, rootStateKeys, StateHelper, type UserMedia } from '@/store'
import { settingsOf } from '@/workflows/account/settings'

/** What belongs to the device or to its visitor, whoever signs in. */
const visitorsKeys: (keyof RootState)[] = [
  'apiVersion',
  'isPushTokenObsolete',
  'unsentSignOuts',
  'deepLinksQueue',
  'laterInvites',
  'currentDeepLinkData',
  'popUpQueue',
  'sessionId',
  'sessionCount',
  'sessionData',
  'appsflyerId',
  'updateInProgressSession',
  'leftBehind',
]
const accountsKeys = rootStateKeys.filter((key) => !visitorsKeys.includes(key))
const nobody: Partial<RootState> = Object.fromEntries(accountsKeys.map((key) => [key, data[key]]))

export interface Session {
  access_token: string
  refresh_token: string
  referredBy?: string | null
}

/** What the server tells of who signs in. Some of it comes on some ways only. */
export interface SignedInUser {
  uid: string
  email: string | null
  is_confirmed: number
  nickname: string
  isDefaultNickname?: number
  countryCode?: string | null
  media?: Partial<UserMedia> | null
  account: AccountSettingsFragment & { uid: string; gems?: number }
}

/** Begins with a clean state: an attempt that was broken off must not lend anybody its pictures. */
export function storeSession({ access_token, refresh_token, referredBy }: Session, loginMethod: LoginMethod) {
  StateHelper.setAll({ ...nobody, access_token, refresh_token, referredBy: referredBy ?? '', loginMethod })
}

export function storeUser({ account, ...user }: SignedInUser) {
  const now = momentOfLatestAnswer()
  StateHelper.setAll({
    userId: user.uid,
    accountId: account.uid || user.uid,
    email: user.email ?? '',
    isEmailConfirmed: !!user.is_confirmed,
    nicknameData: { nickname: user.nickname, isDefaultNickname: user.isDefaultNickname ?? 0 },
    avatarUser: user.media ?? {},
    storeCountryCode: user.countryCode ?? null,
    gems: account.gems ?? null,
    ...settingsOf(account),
    contentLanguage: account.lang ?? '',
    // What is loaded from here on is whole; later changes are all that syncs have to ask for.
    lastModifiedTimestamp: now,
    lastModifiedAlbumsDate: now,
  })
  if (account.lang) saveLanguageToStorage(account.lang)
}

/** Leaves nothing of an account behind whose set-up failed. An invitation goes on waiting. */
export function forgetAccount() {
  endSessionOnServer()
  StateHelper.reset(...accountsKeys)
}
