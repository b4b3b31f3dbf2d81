/*
 * Draws a text on a browser canvas and hands the raw pixels to Skia as an image. The canvas begins
 * at one pixel, just to measure the lines, and gets its real size before anything is drawn.
 */
import { AlphaType, ColorType, Skia } from '@shopify/react-native-skia'
import { isRightToLeft } from './textDirection'
import type { pictureOfText as onPhone } from './textPicture'

export const textSize = 96
const lineHeight = 1.2

/** The browser writes it: the engine has no letters of its own there. */
export const pictureOfText: typeof onPhone = (text, color, size = textSize) => {
  const lines = text.split('\n')
  const canvas = new OffscreenCanvas(1, 1)
  const drawing = canvas.getContext('2d', { willReadFrequently: true }) as OffscreenCanvasRenderingContext2D
  const prepare = () => {
    drawing.font = `${size}px MontserratBold, sans-serif`
    drawing.direction = isRightToLeft(text) ? 'rtl' : 'ltr'
    drawing.textAlign = 'center'
    drawing.textBaseline = 'middle'
    drawing.fillStyle = color
  }
  prepare()
  const longest = Math.max(...lines.map((line) => drawing.measureText(line).width))
  // The margin of a tenth of the size leaves an empty text 10 pixels wide at size 96, not 0.
  canvas.width = Math.ceil(longest + 0.1 * size)
  canvas.height = Math.ceil(lines.length * lineHeight * size)
  prepare() // a canvas forgets all with its size
  // Two lines at size 96 have their middles at 57.6 and 172.8, in a height of 231.
  for (const [i, line] of lines.entries()) drawing.fillText(line, canvas.width / 2, (i + 0.5) * lineHeight * size)

  const { width, height } = canvas
  const pixels = new Uint8Array(drawing.getImageData(0, 0, width, height).data.buffer)
  // Must match what `getImageData` gives: four bytes a pixel, colours not multiplied by alpha.
  const info = { width, height, colorType: ColorType.RGBA_8888, alphaType: AlphaType.Unpremul }
  const picture = Skia.Image.MakeImage(info, Skia.Data.fromBytes(pixels), width * 4)
  if (!picture) throw new Error('No room for the text')
  return picture
}
