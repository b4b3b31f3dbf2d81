import fs from 'node:fs'
import { join } from 'node:path'
import { camera, File, Paths } from './fileSystem'

/** The photos of the phone, and what else its libraries answer where that surprises. */

const jpeg = fs.readFileSync('src/assets/images/icon.png') // whatever the service can read
const heic = Buffer.concat([Buffer.from('\0\0\0\x18ftypheic'), Buffer.alloc(500)])

const now = Date.now()

function photo(id: string, name: string, content: Buffer, about: object) {
  const path = join(camera, name)
  fs.writeFileSync(path, content)
  // Addresses are not encoded: `"file://$path"` in AssetUtils.kt.
  const asset = { id, uri: `file://${path}`, mediaType: 'photo', width: 4, height: 3, duration: 0, ...about }
  return { creationTime: now - 1e5, modificationTime: now - 1e5, ...asset }
}

const assets = [
  photo('beach', 'beach.jpg', heic, { location: { latitude: 48, longitude: 2 } }),
  // What was received has no date of its own: DATE_TAKEN is null, which getLong gives as 0.
  photo('received', 'Tea #1 50%.jpg', jpeg, { creationTime: 0, modificationTime: now }),
]

interface Wanted {
  sortBy: [['creationTime' | 'modificationTime', boolean]]
  first: number
  after?: string
}

export const mediaLibrary = {
  MediaType: { photo: 'photo', video: 'video' },
  SortBy: { creationTime: 'creationTime', modificationTime: 'modificationTime' } as const,
  getAlbumsAsync: async () => [],
  async getAssetsAsync({ sortBy: [[key]] }: Wanted) {
    return { assets: [...assets].sort((a, b) => b[key] - a[key]), hasNextPage: false }
  },
  getAssetInfoAsync: async (id: string) => assets.find((asset) => asset.id === id),
  addListener: (_: () => void) => ({ remove() {} }),
}

/** Reads HEIC, too, as the phone itself does. */
export const ImageManipulator = {
  manipulate(source: string) {
    const rendering = {
      rotate: () => rendering,
      crop: () => rendering,
      resize: () => rendering,
      async renderAsync() {
        if (!new File(source).exists) throw new Error('Could not load the image')
        return { width: 4, height: 3, saveAsync, release() {} }
      },
      release() {},
    }
    return rendering
  },
}

async function saveAsync() {
  const result = new File(Paths.cache, 'ImageManipulator', `${Math.random()}.jpg`)
  result.parentDirectory.create()
  await result.write(jpeg)
  return { uri: result.uri }
}

const taken: string[] = []

/** Has Android close the app while the camera is open. */
export function loseApp() {
  const photo = new File(Paths.cache, 'ImagePicker.jpg')
  fs.writeFileSync(photo.path, jpeg)
  taken.push(photo.uri)
}

/** Kept for the next start, and given once: ImagePickerModule.kt. */
export async function pendingPhoto() {
  const uri = taken.pop()
  return uri ? { canceled: false, assets: [{ uri }] } : null
}

/** What was handed to other apps. */
export const shared: string[] = []

export const share = {
  /** Its provider covers the cache folder: share_download_paths.xml. For any other file, RNSharePathUtil has no address. */
  async open({ url }: { url?: string }) {
    if (url && !new File(url).path.startsWith(Paths.cache.path)) throw new Error('null')
    if (url) shared.push(url)
    // Android never tells that somebody has chosen an app: TargetChosenReceiver.java names a receiver that isn't there.
    return { success: false, dismissedAction: true }
  },
}

let tellOfTap = (_response: object) => {}
let latestTap: object | null = null

/** The latest is known until somebody clears it, also to an app that is shown anew: NotificationsEmitter.kt. */
export const notificationResponses = {
  getLastNotificationResponse: () => latestTap,
  clearLastNotificationResponse() {
    latestTap = null
  },
  addNotificationResponseReceivedListener(listener: typeof tellOfTap) {
    tellOfTap = listener
    return { remove() {} }
  },
}

/** As an iPhone tells it, where `data` is only what Expo's service has sent: NotificationRecords.swift. */
export function tapOnNotification(data: object) {
  const trigger = { type: 'push', payload: { aps: { alert: {} }, ...data } }
  latestTap = { notification: { request: { content: { data: null }, trigger } } }
  tellOfTap(latestTap)
}
