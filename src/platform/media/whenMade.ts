import { FileMode } from 'expo-file-system'
import { ALL_FORMATS, CustomSource, Input } from 'mediabunny'
import { localFile } from '../localFile'
import { exifTime } from './exifTime'
import { recordingTime } from './recordingTime'

/** A photo says it near its beginning, but HEIC may have smaller pictures before that. */
const longestSearch = 8 * 1024 * 1024

/** When a photo or film of this device was made, in milliseconds, as far as it says so itself. */
export async function whenMade(address: string, isFilm: boolean): Promise<number | undefined> {
  const file = localFile(address)
  const content = file.open(FileMode.ReadOnly)
  const read = (from: number, to: number) => {
    content.offset = from
    return content.readBytesSync(to - from)
  }
  try {
    if (!isFilm) return Date.parse(exifTime(read(0, Math.min(file.size, longestSearch))) ?? '') || undefined
    const input = new Input({ source: new CustomSource({ getSize: () => file.size, read }), formats: ALL_FORMATS })
    return await recordingTime(input)
  } finally {
    content.close()
  }
}
