/** Where everything comes from, unless a setting says otherwise. `npm run android` leads a phone's port 8080 here. */
const service = process.env.EXPO_PUBLIC_API_URL ?? 'http://localhost:8080'
const storage = process.env.EXPO_PUBLIC_STORAGE_URL ?? `${service}/storage`

/** The build settings. Their values belong to whoever builds the app. */
export const settings = {
  /** The service's address, without a path. */
  apiUrl: service,
  /** The web site with the terms and the like. */
  siteUrl: process.env.EXPO_PUBLIC_SITE_URL ?? service,
  /** What links to the app begin with. */
  linkUrl: process.env.EXPO_PUBLIC_LINK_URL ?? service,
  /** Where stored files lie, and the CDN they are read from, if there is one. Both hold them under the same paths. */
  nonCachedUrl: storage,
  cachedUrl: process.env.EXPO_PUBLIC_CDN_URL ?? storage,
  /** Shown for an album card without a cover. */
  cardCoverUrl: process.env.EXPO_PUBLIC_CARD_COVER_URL ?? `${service}/storage/samples/cover-teddy-bear.png`,
  translationsUrl: process.env.EXPO_PUBLIC_TRANSLATIONS_URL ?? `${service}/translations`,
  /** Suggests places while somebody types, for whoever holds the key. */
  placesUrl: process.env.EXPO_PUBLIC_PLACES_URL ?? `${service}/places`,
  placesKey: process.env.EXPO_PUBLIC_PLACES_KEY ?? '',
  /** Encrypts what the app keeps on the device. Only a development build does without: no other is made then. */
  storeKey: process.env.EXPO_PUBLIC_STORE_KEY ?? '',
  isProdEnv: process.env.EXPO_PUBLIC_PROD === '1',
}
