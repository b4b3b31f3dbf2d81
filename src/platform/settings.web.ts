import type { settings as phoneSettings } from './settings'

const origin = location.origin

/** In the browser everything comes from where the page came from. */
export const settings: typeof phoneSettings = {
  apiUrl: origin,
  nonCachedUrl: `${origin}/storage`,
  cachedUrl: `${origin}/cdn`,
  translationsUrl: `${origin}/translations`,
  storeKey: '',
  isProdEnv: process.env.EXPO_PUBLIC_PROD === '1',
}
