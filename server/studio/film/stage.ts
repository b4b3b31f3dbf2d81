import sharp, { type Sharp } from 'sharp'
import { withSprites } from '../../drawing/emoji.ts'
import { develop, type Picture as Painting } from '../../drawing/picture.ts'
import { randomOf } from '../../drawing/random.ts'
import { sharedLight } from '../../drawing/shapes.ts'
import { draw, type Frame, type Picture, type Placing, pictureOf } from './frame.ts'

export const width = 720
export const height = 1280
export const framesASecond = 30

/** One picture among others, and where it is at a moment of its scene. */
export interface Layer {
  picture: Picture
  at(time: number): Placing
}

export interface Scene {
  seconds: number
  /** The fields whose content can be seen in it. */
  shows: readonly string[]
  /** Its photo fills the frame. */
  isFilled?: boolean
  /** Where the middle of its photo lies, if that is above the middle of the frame. */
  photoAt?: number
  /** From the back to the front. The first one fills the frame. */
  layers: readonly Layer[]
}

export function show(frame: Frame, { layers }: Scene, time: number) {
  for (const { picture, at } of layers) draw(frame, picture, at(time))
}

export async function load(image: Sharp): Promise<Picture> {
  const { data, info } = await image.ensureAlpha().raw().toBuffer({ resolveWithObject: true })
  return pictureOf(data, info.width, info.height)
}

/** Grounds are painted a little larger than the frame, so that the camera can move over them. */
const margin = 1.08

/** A painted ground, from a drawing that is 1000 wide and 1778 high. */
export async function ground(
  name: string,
  paint: (frame: {
    width: number
    height: number
    random: ReturnType<typeof randomOf>
  }) => Omit<Painting, 'width' | 'height'>,
): Promise<Layer> {
  const size = { width: 1000, height: 1778 }
  const painting = { ...size, ...paint({ ...size, random: randomOf(name) }), pixels: Math.round(width * margin) }
  return wandering(await load(await develop(painting)))
}

/** Something that is larger than the frame, and over which the camera moves slowly. */
export function wandering(picture: Picture): Layer {
  const scale = Math.max((width * margin) / picture.width, (height * margin) / picture.height)
  const [spareX, spareY] = [picture.width * scale - width, picture.height * scale - height]
  return {
    picture,
    at: (time) => ({
      scale,
      x: -spareX * (0.5 + 0.5 * Math.sin(time * 0.13)),
      y: -spareY * (0.5 + 0.5 * Math.cos(time * 0.17)),
    }),
  }
}

/** A thing cut out of a drawing whose units are pixels of the film. */
export async function cutOut(art: string, wide: number, high = wide): Promise<Picture> {
  const room = 2 // what has no clear edge would jerk along it
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${wide + 2 * room}" height="${high + 2 * room}" viewBox="${-room} ${-room} ${wide + 2 * room} ${high + 2 * room}">${sharedLight}${art}</svg>`
  return load(sharp(Buffer.from(await withSprites(svg)), { unlimited: true }))
}

/** Comes softly, and rests. */
export const ease = (part: number) => {
  const p = Math.min(1, Math.max(0, part))
  return p * p * (3 - 2 * p)
}

/** Puts the middle of a picture somewhere. */
export const middle = ({ width, height }: Picture, x: number, y: number, scale = 1) => ({
  x: x - (width * scale) / 2,
  y: y - (height * scale) / 2,
  scale,
})

/** Rocks around its place like something that hangs or floats. */
export const floating = (picture: Picture, x: number, y: number, { reach = 8, scale = 1 } = {}): Layer => ({
  picture,
  at: (time) => middle(picture, x + reach * 0.6 * Math.sin(time * 0.7), y + reach * Math.sin(time * 0.9), scale),
})

/** Many small things that pass through the frame without an end, upwards or, with a speed below zero, down. */
export function drifting(pictures: readonly Picture[], count: number, speed: number, seed: string): Layer[] {
  const random = randomOf(seed)
  return Array.from({ length: count }, (_, i) => {
    const picture = pictures[i % pictures.length] as Picture
    const scale = random.between(0.45, 1)
    const [x, start, phase] = [random.between(0, width), random() * (height + 200), random.between(0, 6)]
    const round = height + 200
    return {
      picture,
      at: (time: number) => {
        const way = (((start - time * speed * scale) % round) + round) % round
        return { ...middle(picture, x + 22 * Math.sin(time * 0.6 + phase), way - 100, scale), opacity: 0.9 }
      },
    }
  })
}
