import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import { files } from './files'

export interface Crop {
  /** Quarter turns to the left, made before the rest. */
  turns: number
  /** The part that stays, in shares of the turned picture. */
  x: number
  y: number
  width: number
  height: number
}

/** Writes the chosen part of a picture to a new file of the given name. Gives its address. */
export async function cropPhoto(source: string, { turns, x, y, width, height }: Crop, name: string): Promise<string> {
  const turned = await ImageManipulator.manipulate(source)
    .rotate(-90 * turns)
    .renderAsync()
  const cropped = await ImageManipulator.manipulate(turned)
    .crop({
      originX: Math.round(x * turned.width),
      originY: Math.round(y * turned.height),
      width: Math.round(width * turned.width),
      height: Math.round(height * turned.height),
    })
    .renderAsync()
  const { uri } = await cropped.saveAsync({ format: SaveFormat.JPEG, compress: 0.92 })
  const kept = await files.keep(uri, name)
  await files.remove(uri)
  return kept
}
