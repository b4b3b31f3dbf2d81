/*
 * Turns a described scene into a photo. The back is drawn small, blurred and enlarged; the sharp
 * front is laid over it with a tint, darkened edges and grain, and the mood corrects the tones
 * last. Each stage is written out to raw pixels before the next begins, since sharp orders the
 * steps within one pipeline itself and would resize before it blurs.
 */
import sharp, { type Sharp } from 'sharp'
import { withSprites } from './emoji.ts'
import { randomOf } from './random.ts'
import { sharedLight } from './shapes.ts'

/** The light and the film a picture was taken with. */
export type Mood = 'plain' | 'warm' | 'cool' | 'faded' | 'dark' | 'flash' | 'grey'

export interface Picture {
  width: number
  height: number
  /** What lies behind, out of focus. */
  back: string
  front: string
  mood?: Mood
  /** How far behind the back lies. */
  depth?: number
  /** How crooked the camera was held, in degrees. */
  tilt?: number
  /** The shorter side of the finished photo. */
  pixels?: number
}

const svg = ({ width, height, tilt }: Picture, scale: number, content: string) => {
  // Turning alone would bare the corners, so the content is also enlarged about its middle, by 2.2
  // % for each degree: a tilt of 5 gives 1.11.
  const turned = tilt
    ? `<g transform="rotate(${tilt} ${width / 2} ${height / 2}) translate(${width / 2} ${height / 2}) scale(${1 + Math.abs(tilt) * 0.022}) translate(${-width / 2} ${-height / 2})">${content}</g>`
    : content
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.round(width * scale)}" height="${Math.round(height * scale)}" viewBox="0 0 ${width} ${height}">${sharedLight}${turned}</svg>`
}

const draw = async (picture: Picture, scale: number, content: string) =>
  sharp(Buffer.from(await withSprites(svg(picture, scale, content), scale)), { unlimited: true })

const veils: Record<Mood, string> = {
  plain: '',
  warm: '<rect width="100%" height="100%" fill="#ff9a3d" opacity=".1"/>',
  cool: '<rect width="100%" height="100%" fill="#4f8dff" opacity=".08"/>',
  faded: '<rect width="100%" height="100%" fill="#f4d9b8" opacity=".24"/>',
  dark: '<rect width="100%" height="100%" fill="#140b3d" opacity=".34"/>',
  flash: '<rect width="100%" height="100%" fill="#fff" opacity=".07"/>',
  grey: '',
}

const vignette = `<defs><radialGradient id="edge" r=".78"><stop offset=".62" stop-color="#1a0a2e" stop-opacity="0"/>
  <stop offset="1" stop-color="#1a0a2e" stop-opacity=".26"/></radialGradient></defs><rect width="100%" height="100%" fill="url(#edge)"/>`

/**
 * An overlay must not be larger than the picture beneath it, so both sides of a photo need at
 * least this many pixels.
 */
const grainSide = 256
const grain = (() => {
  const random = randomOf('grain')
  const pixels = Buffer.alloc(grainSide * grainSide * 4)
  for (let i = 0; i < pixels.length; i += 4) {
    pixels.fill(random() < 0.5 ? 0 : 255, i, i + 3)
    // The buffer cuts off the fraction, which leaves an opacity of 0 to 8 out of 255.
    pixels[i + 3] = random() * 9
  }
  return { input: pixels, raw: { width: grainSide, height: grainSide, channels: 4 as const }, tile: true }
})()

/** The finished photo. */
export async function develop(picture: Picture): Promise<Sharp> {
  const { width, height, back, front, mood = 'plain', depth = 5, pixels = 960 } = picture
  // A scene of 300 by 400 at 960 pixels gets 3.2 and becomes 960 by 1280.
  const scale = pixels / Math.min(width, height)
  const size = { width: Math.round(width * scale), height: Math.round(height * scale) }
  // Closes the group of the front and opens another; the outer pair is added where `near` is
  // drawn.
  const overlays = `${front}</g><g>${veils[mood]}${vignette}`

  const far = await (await draw(picture, scale * 0.4, back)).removeAlpha().raw().toBuffer({ resolveWithObject: true })
  const soft = sharp(far.data, { raw: far.info })
  // The blur shrinks with the layer: depth 5 at scale 3.2 is 6.4 here, and 16 once enlarged. sharp
  // accepts no less than 0.3, and a depth of 0 skips the step.
  const blurred = await (depth ? soft.blur(Math.max(0.3, depth * scale * 0.4)) : soft)
    .raw()
    .toBuffer({ resolveWithObject: true })
  // Rounding at the smaller scale can shift the proportions a little, so `fill` forces the exact
  // size of the front.
  const behind = await sharp(blurred.data, { raw: blurred.info })
    .resize({ ...size, fit: 'fill', kernel: 'cubic' })
    .raw()
    .toBuffer({ resolveWithObject: true })
  const near = await (await draw(picture, scale, `<g>${overlays}</g>`)).raw().toBuffer({ resolveWithObject: true })

  const laid = await sharp(behind.data, { raw: behind.info })
    .composite([{ input: near.data, raw: near.info }, grain])
    .raw()
    .toBuffer({ resolveWithObject: true })
  const print = sharp(laid.data, { raw: laid.info })
  if (mood === 'grey') return print.grayscale().linear(1.05, 4)
  // `linear` multiplies and then adds: black rises to 18 and white sinks to about 247.
  if (mood === 'faded') return print.modulate({ saturation: 0.78 }).linear(0.9, 18)
  if (mood === 'flash') return print.linear(1.1, -8)
  return print
}
