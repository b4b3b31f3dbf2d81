import { Paths } from 'expo-file-system'
import { Asset } from 'expo-media-library'
import {
  addListener,
  getAlbumsAsync,
  getAssetInfoAsync,
  getAssetsAsync,
  MediaType,
  SortBy,
} from 'expo-media-library/legacy'
import { Platform } from 'react-native'
import { permissions } from '../device/permissions'
import { files } from '../files'
import { keepNew, localFile } from '../localFile'
import { passingName } from '../passingFiles'
import { isForFewDevices, toJpeg } from './toJpeg'

const isAndroid = Platform.OS === 'android'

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
  /** The file itself, for as long as the app runs. */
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

/** Android writes addresses as they come: a "#" or "%" in a name would lead elsewhere. */
const addressOf = (uri: string) =>
  isAndroid ? encodeURI(uri).replace(/[?#]/g, encodeURIComponent) : uri.replace(/#.*/, '') // iOS adds data after "#"

/** Whoever has less room than that on their phone needs it themselves, in bytes. */
const spareRoom = 1_000_000_000

const isOfApp = (address: string) => [Paths.document, Paths.cache].some(({ uri }) => address.startsWith(uri))

const endingOf = (address: string) => /\.\w+$/.exec(address)?.[0] ?? ''

/** What was received or is a screenshot has no date of its own on Android, and would stand behind everything else. */
const newest = isAndroid ? SortBy.modificationTime : SortBy.creationTime

/**
 * The older call, which Android has, would bring films from the cloud in less than their full size, and write the film
 * within each live photo to the disk.
 */
async function detailsOfApple(id: string): Promise<AssetDetails> {
  const address = `ph://${id}`
  const asset = new Asset(address)
  const location = (await asset.getLocation()) ?? undefined // fails for what the device does not have any more
  return { localUri: await asset.getUri().then(addressOf, () => address), location }
}

/**
 * The photos and videos on the device. Who has allowed the app to see only some of them finds only those here.
 * Everything waits for a permission that was given before.
 */
export const photoLibrary = {
  /** Fails where an iPhone lets the app see only some photos. */
  albums: (): Promise<DeviceAlbum[]> => getAlbumsAsync({ includeSmartAlbums: true }),

  /** The latest first. `next` leads on, if there is more. */
  async page({ album, mediaTypes, count, after }: Wanted): Promise<{ assets: DeviceAsset[]; next?: string }> {
    const { assets, endCursor, hasNextPage } = await getAssetsAsync({
      album: album?.id,
      mediaType: mediaTypes.map((type) => MediaType[type]),
      sortBy: [[album ? SortBy.modificationTime : newest, false]],
      first: count,
      after,
    })
    return {
      assets: assets.map(({ id, uri, mediaType, width, height, duration, creationTime, modificationTime }) => ({
        id,
        uri,
        thumbnail: addressOf(uri),
        width,
        height,
        duration,
        mediaType: mediaType === MediaType.video ? 'video' : 'photo',
        timestamp: (creationTime || modificationTime) / 1000,
        modificationTimestamp: modificationTime / 1000,
      })),
      next: hasNextPage ? endCursor : undefined,
    }
  },

  async details({ id, uri = '' }: Pick<DeviceAsset, 'id'> & { uri?: string }): Promise<AssetDetails> {
    if (!isAndroid) return detailsOfApple(id)
    try {
      const found = await getAssetInfoAsync(id)
      return { localUri: addressOf(found.localUri ?? found.uri), location: found.location }
    } catch (error) {
      // Who may see only some photos on Android may not learn where they were taken, and gets no answer at all.
      const localUri = addressOf(uri)
      if (uri && localFile(localUri).exists) return { localUri }
      throw error
    }
  },

  /**
   * Where a photo or video can be sent from, also after a restart. A photo is JPEG there, so that everybody can see it.
   * An iPhone opens its own files only until the app ends, so they are copied, which takes no room there.
   */
  async fileToSend(localUri: string, mediaType: DeviceAsset['mediaType']): Promise<string> {
    const isElsewhere = localUri.startsWith('ph:') // not brought from the cloud yet
    if (mediaType === 'photo' && (isElsewhere || isForFewDevices(localUri))) {
      return keepNew(await toJpeg(localUri), `${passingName('library')}.jpg`)
    }
    return isAndroid ? localUri : files.keep(localUri, passingName('library') + endingOf(localUri))
  },

  /**
   * Copies a photo or film that waits to be sent from where people can delete it. There is no copy of what is the app's
   * own, such as all that an iPhone sends, and none where little room is left.
   */
  async copyOfOriginal(address: string): Promise<string | undefined> {
    if (!isAndroid || isOfApp(address)) return undefined
    if (Paths.availableDiskSpace - localFile(address).size < spareRoom) return undefined
    return files.keep(address, passingName('library') + endingOf(address))
  },

  /**
   * Whether a file that can't be read now may be there again later: who has taken back the right to see their photos can
   * give it again. Gives nothing where that isn't known: who lets the app see only some photos may have deleted this one,
   * or only taken it from those. A file of the app's own, such as all that an iPhone sends, does not come back.
   */
  async mayReappear(address: string): Promise<boolean | undefined> {
    if (!isAndroid || isOfApp(address)) return false
    const { accessPrivileges } = await permissions.check('photos')
    return accessPrivileges === 'limited' ? undefined : accessPrivileges !== 'all'
  },

  /** Gives up what the app itself has brought into the library. The photos of a phone are not the app's. */
  async forgetImported(): Promise<void> {},

  /** Tells when photos come or go, also because the person has selected others for the app. */
  listen(onChange: () => void): () => void {
    const subscription = addListener(onChange)
    return () => subscription.remove()
  },
}
