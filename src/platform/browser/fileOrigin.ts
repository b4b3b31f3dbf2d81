/*
 * Reads time and place from a file's own data, with readers that are loaded when first needed.
 * Films give only a time, other files both. A reader that doesn't come in time, or data that it
 * can't read, leads to an empty origin instead of an error.
 */
import { timeOf } from '../media/exifTime'
import type { AssetDetails } from '../media/photoLibrary'
import { recordingTime } from '../media/recordingTime'
import { inTime } from './inTime'

interface Origin {
  /** Milliseconds. */
  taken?: number
  location?: AssetDetails['location']
}

/** When and where a photo or film was made, as far as it says so itself. */
export const originOf = (file: File): Promise<Origin> =>
  (file.type.startsWith('video/') ? readFilm(file) : readTags(file)).catch(() => ({}))

async function readFilm(file: File): Promise<Origin> {
  const reader = await inTime(import('mediabunny'))
  if (!reader) return {}
  const { ALL_FORMATS, BlobSource, Input } = reader
  return { taken: await recordingTime(new Input({ source: new BlobSource(file), formats: ALL_FORMATS })) }
}

async function readTags(file: File): Promise<Origin> {
  const reader = await inTime(import('exifreader'))
  if (!reader) return {}
  const { exif, gps } = reader.load(await file.arrayBuffer(), { expanded: true })
  const time = timeOf(exif?.DateTimeOriginal?.description, exif?.OffsetTimeOriginal?.description)
  const { Latitude: latitude, Longitude: longitude } = gps ?? {}
  // Compared with `undefined`, because 0 is a real latitude: the equator.
  const hasPlace = latitude !== undefined && longitude !== undefined
  // Without a time, `Date.parse('')` is NaN, which `||` makes `undefined`.
  return { taken: Date.parse(time ?? '') || undefined, location: hasPlace ? { latitude, longitude } : undefined }
}
