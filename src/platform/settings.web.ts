import type { settings as phoneSettings } from './settings'

/** Everything comes from where the page came from, unless the script is served by its developers' own server. */
const origin = process.env.EXPO_PUBLIC_API_URL ?? location.origin

export const settings: typeof phoneSettings = {
  apiUrl: origin,
  siteUrl: process.env.EXPO_PUBLIC_SITE_URL ?? origin,
  linkUrl: origin,
  nonCachedUrl: `${origin}/storage`,
  cachedUrl: `${origin}/storage`,
  cardCoverUrl: process.env.EXPO_PUBLIC_CARD_COVER_URL ?? `${origin}/storage/samples/cover-teddy-bear.png`,
  translationsUrl: `${origin}/translations`,
  placesUrl: process.env.EXPO_PUBLIC_PLACES_URL ?? `${origin}/places`,
  placesKey: process.env.EXPO_PUBLIC_PLACES_KEY ?? '',
  storeKey: '',
  isProdEnv: process.env.EXPO_PUBLIC_PROD === '1',
}
