import { createURL } from 'expo-linking'
import { openAuthSessionAsync } from 'expo-web-browser'
import { Platform } from 'react-native'
import { settings } from '../settings'

export interface GoogleAccount {
  idToken: string
  serverAuthCode: string | null
  user: { id: string; email: string; name: string | null }
}

export interface AppleCredential {
  identityToken: string
  authorizationCode: string | null
  user: string
  /** Told the first time only; the identity token always has it. */
  email: string | null
  fullName: { givenName?: string | null; familyName?: string | null; nickname?: string | null } | null
}

async function choose(provider: 'google' | 'apple') {
  const back = createURL('accounts')
  const page = `${settings.apiUrl}/accounts/${provider}?return=${encodeURIComponent(back)}`
  const result = await openAuthSessionAsync(page, back)
  return result.type === 'success' ? JSON.parse(decodeURIComponent(result.url.split('#')[1] ?? '')) : null
}

/**
 * Lets the person choose one of their accounts, each time anew. Gives null when they leave without one, and throws
 * when the provider cannot be reached.
 */
export const signInProvider = {
  /** Apple's own devices only. */
  hasApple: Platform.OS === 'ios',
  google: (): Promise<GoogleAccount | null> => choose('google'),
  apple: (): Promise<AppleCredential | null> => choose('apple'),
}
