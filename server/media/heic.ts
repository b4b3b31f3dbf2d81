import { open, readFile, writeFile } from 'node:fs/promises'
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

/** When, where and how a photo was taken. Its pixels stand upright by now, whichever way the phone was held. */
function uprightExif(exif: Buffer): Buffer {
  const tiff = exif.subarray('Exif\0\0'.length)
  const isLittleEndian = tiff.toString('latin1', 0, 2) === 'II'
  const read = (at: number, bytes: number) => (isLittleEndian ? tiff.readUIntLE(at, bytes) : tiff.readUIntBE(at, bytes))
  const list = read(4, 4)
  for (let entry = list + 2; entry < list + 2 + 12 * read(list, 2); entry += 12) {
    const isOrientation = read(entry, 2) === 0x0112
    if (isOrientation) tiff.set(isLittleEndian ? [1, 0] : [0, 1], entry + 8)
  }
  return exif
}

/** A part of a JPEG before its pixels. */
function segment(marker: number, content: Buffer): Buffer {
  const head = Buffer.from([0xff, marker, 0, 0])
  head.writeUInt16BE(content.length + 2, 2)
  return Buffer.concat([head, content])
}

/** Writes the JPEG with the photo's date, place and colours, which pixels alone have lost. */
export async function heicToJpeg(from: string, to: string) {
  const photo = await readFile(from)
  const { width, height, data } = await decode({ buffer: photo })
  const pixels = sharp(data, { raw: { width, height, channels: 4 } })
  const jpeg = await pixels.jpeg({ quality: 95 }).toBuffer()
  const { exif, icc } = await sharp(photo).metadata()
  const about: Buffer[] = []
  try {
    if (exif) about.push(segment(0xe1, uprightExif(exif)))
    if (icc) about.push(segment(0xe2, Buffer.concat([Buffer.from('ICC_PROFILE\0\x01\x01'), icc])))
  } catch (error) {
    console.error(error) // broken, or more than a JPEG can hold: the picture matters
  }
  await writeFile(to, Buffer.concat([jpeg.subarray(0, 2), ...about, jpeg.subarray(2)]))
}
