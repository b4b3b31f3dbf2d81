import { forgetImported, importedAssets } from '../browser/photoImport'
import { standIn } from '../browser/standIn'
import { tryLater } from '../device/tryLater'
import type { AssetDetails, DeviceAsset, photoLibrary as phoneLibrary } from './photoLibrary'

export interface LibraryItem extends DeviceAsset {
  albums: string[]
  location?: AssetDetails['location']
  /** Seconds; when it was imported. */
  added?: number
}

/** One entry of the sample phone's library. Names of files are addresses beside the list. */
interface Sample {
  id: string
  name: string
  thumbnail: string
  type: string
  width: number
  height: number
  duration: number
  takenAt: string
  albums: string[]
  place: AssetDetails['location'] | null
}

const samplesFolder = '/samples/'
let samples: Promise<LibraryItem[]> | undefined

async function loadSamples(): Promise<LibraryItem[]> {
  const response = await fetch(`${samplesFolder}library.json`)
  if (!response.ok) return []
  return ((await response.json()) as Sample[]).map(
    ({ id, name, thumbnail, type, width, height, duration, takenAt, albums, place }) => ({
      id,
      width,
      height,
      duration,
      albums,
      uri: samplesFolder + name,
      thumbnail: samplesFolder + thumbnail,
      mediaType: type.startsWith('video') ? 'video' : 'photo',
      timestamp: Date.parse(takenAt) / 1000,
      modificationTimestamp: Date.parse(takenAt) / 1000,
      location: place ?? undefined,
    }),
  )
}

/** What a lens sees where there is none. */
export const samplePhoto = async () =>
  (await allItems()).find(({ uri, mediaType }) => uri.startsWith(samplesFolder) && mediaType === 'photo')?.uri

/** Everything that the browser's stand-in for a phone has, the latest first: sample photos, and what was imported. */
export async function allItems() {
  samples ??= loadSamples().catch(() => {
    samples = undefined // the next look asks again
    tryLater(0, tellOfChange)
    return []
  })
  const loaded = await samples
  const age = ({ added, timestamp }: LibraryItem) => added ?? timestamp // nobody looks below for what has just come
  return [...(await importedAssets()), ...loaded].sort((a, b) => age(b) - age(a))
}

const [someOfThem, selection] = [6, 'selection']

/** Whoever lets the app see only some photos has selected them, or else means the latest. */
export function selectedIds(items: LibraryItem[]) {
  const selected = standIn(selection)?.split('+')
  return new Set(selected ?? items.slice(0, someOfThem).map(({ id }) => id))
}

async function visibleItems() {
  const answer = standIn('photos')
  if (answer === 'denied') return []
  const items = await allItems()
  if (answer !== 'limited') return items
  const selected = selectedIds(items)
  return items.filter(({ id, uri }) => selected.has(id) || !uri.startsWith(samplesFolder)) // what is imported is meant
}

const changes = new EventTarget()
export const tellOfChange = () => changes.dispatchEvent(new Event('change'))

/** The sample photos and films of the local server, and whatever files of the computer were imported. */
export const photoLibrary: typeof phoneLibrary = {
  async albums() {
    const titles = new Set((await visibleItems()).flatMap(({ albums }) => albums))
    return [...titles].map((title) => ({ id: title, title }))
  },

  async page({ album, mediaTypes, count, after = '0' }) {
    const items = (await visibleItems()).filter(
      ({ albums, mediaType }) => mediaTypes.includes(mediaType) && (!album || albums.includes(album.title)),
    )
    const end = Number(after) + count
    return { assets: items.slice(Number(after), end), next: end < items.length ? String(end) : undefined }
  },

  async details({ id }) {
    const item = (await visibleItems()).find((each) => each.id === id)
    if (!item) throw new Error('The photo is gone')
    return { localUri: item.uri, location: item.location }
  },

  async forgetImported() {
    await forgetImported()
    tellOfChange()
  },

  fileToSend: async (localUri) => localUri,

  copyOfOriginal: async () => undefined,

  /** The sample photos lie on the server, which may be away. */
  mayReappear: async (address) =>
    address.startsWith(samplesFolder) && !(await fetch(address, { method: 'HEAD' }).catch(() => undefined)),

  listen(onChange) {
    changes.addEventListener('change', onChange)
    return () => changes.removeEventListener('change', onChange)
  },
}
