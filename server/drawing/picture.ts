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

const whole = 'width="100%" height="100%"'

const veils: Record<Mood, string> = {
  plain: '',
  warm: `<rect ${whole} fill="#ff9a3d" opacity=".1"/>`,
  cool: `<rect ${whole} fill="#4f8dff" opacity=".08"/>`,
  faded: `<rect ${whole} fill="#f4d9b8" opacity=".24"/>`,
  dark: `<rect ${whole} fill="#140b3d" opacity=".26"/>`,
  flash: `<rect ${whole} fill="#fff" opacity=".07"/>`,
  grey: '',
}

/** What the lens and the film add to every picture: darker corners and a little grain. */
const finish = async () => {
  const side = 256
  const random = randomOf('grain')
  const pixels = Buffer.alloc(side * side * 4)
  for (let i = 0; i < pixels.length; i += 4) {
    pixels.fill(random() < 0.5 ? 0 : 255, i, i + 3)
    pixels[i + 3] = random() * 9
  }
  const grain = await sharp(pixels, { raw: { width: side, height: side, channels: 4 } })
    .png()
    .toBuffer()
  return `<defs><radialGradient id="edge" r=".78"><stop offset=".62" stop-color="#1a0a2e" stop-opacity="0"/>
    <stop offset="1" stop-color="#1a0a2e" stop-opacity=".26"/></radialGradient>
    <pattern id="grain" width="${side}" height="${side}" patternUnits="userSpaceOnUse">${embed(grain, side, side)}</pattern></defs>
    <rect ${whole} fill="url(#edge)"/><rect ${whole} fill="url(#grain)"/>`
}

const embed = (png: Buffer, width: number, height: number) =>
  `<image href="data:image/png;base64,${png.toString('base64')}" width="${width}" height="${height}" preserveAspectRatio="none"/>`

let finishing: Promise<string> | undefined

/** The finished photo. */
export async function develop(picture: Picture): Promise<Sharp> {
  const { width, height, back, front, mood = 'plain', depth = 5, tilt = 0, pixels = 960 } = picture
  const scale = pixels / Math.min(width, height)
  const middle = `${width / 2} ${height / 2}`
  const held = tilt
    ? `rotate(${tilt} ${middle}) translate(${middle}) scale(${1 + Math.abs(tilt) * 0.022}) translate(${-width / 2} ${-height / 2})`
    : ''
  const draw = async (part: number, content: string, before = '', after = '') => {
    const size = `width="${Math.round(width * part)}" height="${Math.round(height * part)}"`
    const scene = await withSprites(`<g transform="${held}">${content}</g>`, part)
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" ${size} viewBox="0 0 ${width} ${height}">${sharedLight}${before}${scene}${after}</svg>`
    return sharp(Buffer.from(svg), { unlimited: true }).removeAlpha()
  }

  // What is out of focus needs few pixels.
  const far = await draw(scale * 0.4, back)
  const blurred = await (depth ? far.blur(Math.max(0.3, depth * scale * 0.4)) : far)
    .png({ compressionLevel: 0 })
    .toBuffer()
  finishing ??= finish()
  const print = await draw(scale, front, embed(blurred, width, height), veils[mood] + (await finishing))

  if (mood === 'grey') return print.grayscale().linear(1.05, 4)
  if (mood === 'faded') return print.modulate({ saturation: 0.78 }).linear(0.9, 18)
  if (mood === 'flash') return print.linear(1.1, -8)
  return print
}

export type Orientation = 1 | 3 | 6 | 8

const sensorTurns = { 1: 0, 3: 180, 6: 270, 8: 90 }

/** The photo as a phone stores it: as its sensor lay, with a note of the turn that makes it upright. */
export const asHeld = (print: Sharp, orientation: Orientation) =>
  print.rotate(sensorTurns[orientation]).withMetadata({ orientation })
