import { open } from 'node:fs/promises'
import sharp from 'sharp'
import type { Picture } from './frame.ts'
import { height, type Layer, load, middle, type Scene, wandering, width } from './stage.ts'

/** A photo as it was sent, read once. */
export interface Photo {
  pixels: Buffer
  width: number
  height: number
}

/** Large enough for every way in which a film shows it. */
const longest = 1600

/** How the files of photos begin, whatever their names say. A drawing of a few lines can take hours to draw. */
const beginnings = /^(\xff\xd8\xff|\x89PNG|GIF8|RIFF....WEBP|....ftyp|II\*\0|MM\0\*)/s

async function isPhoto(file: string) {
  const handle = await open(file)
  try {
    const { buffer } = await handle.read(Buffer.alloc(12), 0, 12, 0)
    return beginnings.test(buffer.toString('latin1'))
  } finally {
    await handle.close()
  }
}

export async function readPhoto(file: string): Promise<Photo> {
  if (!(await isPhoto(file))) throw new Error('The file is no photo')
  const { data, info } = await sharp(file, { failOn: 'none' })
    .autoOrient()
    .resize({ width: longest, height: longest, fit: 'inside', withoutEnlargement: true })
    .flatten({ background: 'white' })
    .toColourspace('srgb')
    .png({ compressionLevel: 0 })
    .toBuffer({ resolveWithObject: true })
  return { pixels: data, width: info.width, height: info.height }
}

const isUpright = (photo: Photo) => photo.height >= photo.width * 1.2
const isPanorama = (photo: Photo) => photo.width > photo.height * 2.1

/**
 * The photo alone. An upright one fills the frame, and the camera passes over all of it, since somebody may stand at its
 * edge. Any other stands whole on its own blurred ground, where a panorama passes by.
 */
export async function photoScene(
  photos: (field: string) => Promise<Photo>,
  field: string,
  seconds: number,
  isForward = true,
): Promise<Scene> {
  const photo = await photos(field)
  const shows = [field]
  /** The way from one end to the other, also while the next scene is coming. */
  const part = (time: number) => (isForward ? time / (seconds + 1) : 1 - time / (seconds + 1))

  if (isUpright(photo)) {
    const picture = await load(sharp(photo.pixels).resize({ width: 792, height: 1408, fit: 'outside' }))
    const smallest = Math.max(width / picture.width, height / picture.height)
    const at = (time: number) => {
      const scale = smallest * (1 + 0.05 * part(time))
      return { scale, x: (width - picture.width * scale) * part(time), y: (height - picture.height * scale) * 0.4 }
    }
    return { seconds, shows, isFilled: true, layers: [{ picture, at }] }
  }
  const blurred = await load(
    sharp(photo.pixels)
      .resize({ width: 180, height: 320, fit: 'cover' })
      .blur(26) // so much that no enlarged face shows behind the photo
      .modulate({ brightness: 0.82, saturation: 1.1 }),
  )
  if (isPanorama(photo)) {
    const strip = await printOf(photo, 2 * width, 700, { border: 0 })
    const way = strip.width - 2 * room - width
    const at = (time: number) => ({ x: -room - way * part(time), y: (height - strip.height) / 2 })
    return { seconds, shows, layers: [wandering(blurred), { picture: strip, at }] }
  }
  const whole = await printOf(photo, width, 1180, { border: 0 })
  return {
    seconds,
    shows,
    layers: [wandering(blurred), { picture: whole, at: (time) => middle(whole, 360, 640, 0.93 + 0.06 * part(time)) }],
  }
}

/** How a photo lies there: turned by some degrees, and with a border of paper or without. */
interface Print {
  turn?: number
  border?: number
}

/** Around a print, for its shadow. */
const room = 44

/** The photo on paper, as large as fits into a box, with the shadow that it throws. */
export async function printOf(photo: Photo, wide: number, high: number, { turn = 0, border = 18 }: Print = {}) {
  const scale = Math.min((wide - 2 * border) / photo.width, (high - 2 * border) / photo.height)
  const [w, h] = [Math.round(photo.width * scale), Math.round(photo.height * scale)]
  const picture = await sharp(photo.pixels).resize(w, h).png({ compressionLevel: 0 }).toBuffer()
  const [paperWide, paperHigh] = [w + 2 * border, h + 2 * border]
  const [allWide, allHigh] = [paperWide + 2 * room, paperHigh + 2 * room]
  const paper = (more: string) =>
    `<rect x="${room}" y="${room}" width="${paperWide}" height="${paperHigh}" rx="9" ${more}/>`
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${allWide}" height="${allHigh}">
    <filter id="soft" x="-20%" y="-20%" width="140%" height="140%"><feGaussianBlur stdDeviation="12"/></filter>
    <clipPath id="paper">${paper('')}</clipPath>
    <g transform="rotate(${turn} ${allWide / 2} ${allHigh / 2})">
      ${paper('fill="#2a1140" opacity=".38" filter="url(#soft)" transform="translate(4 12)"')}${paper('fill="#fffdf9"')}
      <g clip-path="url(#paper)"><image href="data:image/png;base64,${picture.toString('base64')}" x="${room + border}" y="${room + border}" width="${w}" height="${h}"/></g>
    </g></svg>`
  return load(sharp(Buffer.from(svg), { unlimited: true }))
}

/** A print that comes to rest while one looks at it. */
export const laid = (picture: Picture, x: number, y: number, seconds: number): Layer => ({
  picture,
  at: (time) => {
    const scale = 0.96 + (0.04 * time) / (seconds + 1)
    return { scale, x: x - (picture.width * scale) / 2, y: y - (picture.height * scale) / 2 }
  },
})
