/*
 * Cuts the chosen part out of a picture by drawing the whole of it, turned and shifted, on a
 * canvas just as large as the result.
 */
import { whiteCanvas } from '../browser/whiteCanvas'
import { files, keepContent } from '../files.web'
import type { cropPhoto as cropOnPhone } from './photoCrop'

/** The browser of a phone draws no larger pictures. */
const longest = 4096

export const cropPhoto: typeof cropOnPhone = async (source, { turns, x, y, width, height }, name, size) => {
  const picture = await createImageBitmap(await files.read(source))
  const isTurned = turns % 2 === 1
  const [fullWidth, fullHeight] = isTurned ? [picture.height, picture.width] : [picture.width, picture.height]
  const part = { width: width * fullWidth, height: height * fullHeight }
  // Without a wanted size nothing is enlarged: a part of 6000 × 3000 shrinks to 4096 × 2048.
  const scale = size ? size.width / part.width : Math.min(1, longest / Math.max(part.width, part.height))
  const whole = (length: number) => Math.round(length * scale)
  const { canvas, drawing } = whiteCanvas(size?.width ?? whole(part.width), size?.height ?? whole(part.height))
  drawing.scale(scale, scale)
  // These steps act on the picture from last to first: it is centred on the origin, turned, then
  // moved. With x 0.25 and a width of 4000, its centre lands 1000 from the left edge.
  drawing.translate((0.5 - x) * fullWidth, (0.5 - y) * fullHeight)
  drawing.rotate((-Math.PI / 2) * turns)
  drawing.drawImage(picture, -picture.width / 2, -picture.height / 2)
  picture.close()
  return keepContent(await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.92 }), name)
}
