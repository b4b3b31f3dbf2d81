import {
  addListener,
  getAlbumsAsync,
  getAssetInfoAsync,
  getAssetsAsync,
  MediaType,
  SortBy,
} from 'expo-media-library/legacy'

export interface DeviceAlbum {
  id: string
  title: string
}

/** A photo or a video of the device. */
export interface DeviceAsset {
  id: string
  /** Stays the same as long as the device has the file. */
  uri: string
  /** What a grid shows of it. */
  thumbnail: string
  mediaType: 'photo' | 'video'
  width: number
  height: number
  /** Seconds; 0 for a photo. */
  duration: number
  /** When it was taken, in seconds since 1970. */
  timestamp: number
  modificationTimestamp: number
}

export interface AssetDetails {
  /** The file itself, as editors and uploads need it. */
  localUri: string
  location?: { latitude: number; longitude: number }
}

interface Wanted {
  /** Without it, the whole library. */
  album?: DeviceAlbum
  mediaTypes: DeviceAsset['mediaType'][]
  count: number
  /** Where the page before has ended. */
  after?: string
}

/**
 * The photos and videos on the device. Who has allowed the app to see only some of them finds only those here.
 * Everything waits for a permission that was given before.
 */
export const photoLibrary = {
  albums: (): Promise<DeviceAlbum[]> => getAlbumsAsync({ includeSmartAlbums: true }),

  /** The latest first. `next` leads on, if there is more. */
  async page({ album, mediaTypes, count, after }: Wanted): Promise<{ assets: DeviceAsset[]; next?: string }> {
    const { assets, endCursor, hasNextPage } = await getAssetsAsync({
      album: album?.id,
      mediaType: mediaTypes.map((type) => MediaType[type]),
      sortBy: [[album ? SortBy.modificationTime : SortBy.creationTime, false]],
      first: count,
      after,
    })
    return {
      assets: assets.map(({ id, uri, mediaType, width, height, duration, creationTime, modificationTime }) => ({
        id,
        uri,
        thumbnail: uri,
        width,
        height,
        duration,
        mediaType: mediaType === MediaType.video ? 'video' : 'photo',
        timestamp: creationTime / 1000,
        modificationTimestamp: modificationTime / 1000,
      })),
      next: hasNextPage ? endCursor : undefined,
    }
  },

  async details(id: string): Promise<AssetDetails> {
    const { localUri, uri, location } = await getAssetInfoAsync(id)
    return { localUri: localUri ?? uri, location }
  },

  /** Gives up what the app itself has brought into the library. The photos of a phone are not the app's. */
  async forgetImported(): Promise<void> {},

  /** Tells when photos come or go, also because the person has selected others for the app. */
  listen(onChange: () => void): () => void {
    const subscription = addListener(onChange)
    return () => subscription.remove()
  },
}
