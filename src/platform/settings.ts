const local = 'http://10.0.2.2:8080' // how an emulated phone reaches the machine it runs on

/** The build settings. Their values belong to whoever builds the app. */
export const settings = {
  /** The service's address, without a path. */
  apiUrl: process.env.EXPO_PUBLIC_API_URL ?? local,
  /** The web site with the terms and the like. */
  siteUrl: process.env.EXPO_PUBLIC_SITE_URL ?? local,
  /** What links to the app begin with. */
  linkUrl: process.env.EXPO_PUBLIC_LINK_URL ?? local,
  /** Where stored files lie, and where they are read from. Both hold the same files under the same paths. */
  nonCachedUrl: process.env.EXPO_PUBLIC_STORAGE_URL ?? `${local}/storage`,
  cachedUrl: process.env.EXPO_PUBLIC_CDN_URL ?? `${local}/cdn`,
  /** Shown for an album card without a cover. */
  cardCoverUrl: process.env.EXPO_PUBLIC_CARD_COVER_URL ?? `${local}/storage/samples/cover-teddy-bear.png`,
  translationsUrl: process.env.EXPO_PUBLIC_TRANSLATIONS_URL ?? `${local}/translations`,
  /** Suggests places while somebody types, for whoever holds the key. */
  placesUrl: process.env.EXPO_PUBLIC_PLACES_URL ?? `${local}/places`,
  placesKey: process.env.EXPO_PUBLIC_PLACES_KEY ?? '',
  /** Encrypts what the app keeps on the device. Only a development build does without. */
  storeKey: process.env.EXPO_PUBLIC_STORE_KEY ?? '',
  isProdEnv: process.env.EXPO_PUBLIC_PROD === '1',
}
