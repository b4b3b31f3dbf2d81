import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import { keepNew } from '../localFile'
import { mayBeTransparent } from './toJpeg'

interface Crop {
  /** Quarter turns to the left, made before the rest. */
  turns: number
  /** The part that stays, in shares of the turned picture. */
  x: number
  y: number
  width: number
  height: number
}

/** Writes the chosen part of a picture to a new file of the given name, and size if there is one. Gives its address. */
export async function cropPhoto(
  source: string,
  { turns, ...part }: Crop,
  name: string,
  size?: { width: number; height: number },
): Promise<string> {
  const turned = await ImageManipulator.manipulate(source)
    .rotate(-90 * turns)
    .renderAsync()
  const across = stretch(part.x, part.width, turned.width)
  const down = stretch(part.y, part.height, turned.height)
  const cutting = ImageManipulator.manipulate(turned).crop({
    originX: across.start,
    originY: down.start,
    width: across.length,
    height: down.length,
  })
  const cut = await (size ? cutting.resize(size) : cutting).renderAsync()
  const format = mayBeTransparent(source) ? SaveFormat.PNG : SaveFormat.JPEG // the service knows it by its content
  const { uri } = await cut.saveAsync({ format, compress: 0.92 })
  return keepNew(uri, name)
}

/** Whole pixels, none of them beyond the picture. */
function stretch(from: number, share: number, all: number) {
  const start = Math.round(from * all)
  return { start, length: Math.min(Math.round(share * all), all - start) }
}
