import { Directory, File, Paths } from 'expo-file-system'
import { Image } from 'expo-image'
import { randomId } from '../randomId'

/** Pictures that are asked for at a time. What lies further down is fetched when somebody goes there. */
const pictures = 200
const videos = 20

const folder = () => new Directory(Paths.cache, 'videos')
const copyOf = (address: string) => new File(folder(), `${address.replace(/\W+/g, '-').slice(-120)}.mp4`)

/** Media of the service that are kept on the device, so that they show and play at once. */
export const mediaCache = {
  /** Whether the line is slow, or paid for by what it brings, as far as that is known: then nothing comes ahead. */
  isLineSlow: () => false,

  prefetchPictures(addresses: string[]) {
    if (addresses.length) Image.prefetch(addresses.slice(0, pictures), 'disk').catch(() => {})
  },

  /** Where a video lies whole on this device, an address to play and to copy from. */
  async heldVideo(address: string): Promise<string | undefined> {
    const file = copyOf(address)
    return file.exists ? file.uri : undefined
  },

  /** Forgets all of them. */
  async clear(): Promise<void> {
    if (folder().exists) folder().delete()
    await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()])
  },

  async fetchVideo(address: string): Promise<void> {
    folder().create({ intermediates: true, idempotent: true })
    const arriving = new File(folder(), `${randomId()}.part`)
    await File.downloadFileAsync(address, arriving)
    await arriving.move(copyOf(address), { overwrite: true })
    const held = folder()
      .list()
      .filter((entry) => entry instanceof File)
    held.sort((a, b) => (b.modificationTime ?? 0) - (a.modificationTime ?? 0))
    for (const file of held.slice(videos)) file.delete()
  },
}
