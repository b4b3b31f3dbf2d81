import { execFile } from 'node:child_process'
import { open, readFile, writeFile } from 'node:fs/promises'
import { promisify } from 'node:util'
import decode from 'heic-decode'
import sharp from 'sharp'

/*
 * iPhones keep photos as HEIC, and browsers send them so, often under the name of a JPEG. `sharp` does not read them.
 */

const brands = ['heic', 'heix', 'heim', 'heis', 'hevc', 'hevx', 'mif1', 'msf1']

/** Looks into the file, since its name may be wrong. */
export async function isHeic(file: string) {
  const handle = await open(file)
  try {
    const { buffer } = await handle.read(Buffer.alloc(12), 0, 12, 0)
    return buffer.toString('latin1', 4, 8) === 'ftyp' && brands.includes(buffer.toString('latin1', 8, 12))
  } finally {
    await handle.close()
  }
}

/** Writes the photo as a JPEG, in a process of its own: a large one takes seconds, and a broken one may take it down. */
export const heicToJpeg = (from: string, to: string) =>
  promisify(execFile)(process.execPath, [import.meta.filename, from, to], { timeout: 120_000 })

if (import.meta.main) {
  const [from, to] = process.argv.slice(2) as [string, string]
  const { width, height, data } = await decode({ buffer: await readFile(from) })
  await writeFile(
    to,
    await sharp(data, { raw: { width, height, channels: 4 } })
      .jpeg({ quality: 92 })
      .toBuffer(),
  )
}
