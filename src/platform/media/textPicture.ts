import { type SkImage, Skia, TextAlign, TextDirection } from '@shopify/react-native-skia'
import { isRightToLeft } from './textDirection'

/** The size of a text that is looked at, not yet saved. */
export const textSize = 96

/** A text as a picture just large enough for it, in the system's own type, which knows every script and emoji. */
export function pictureOfText(text: string, color: string, size = textSize): SkImage {
  const style = { color: Skia.Color(color), fontSize: size, fontStyle: { weight: 700 } }
  const textDirection = isRightToLeft(text) ? TextDirection.RTL : TextDirection.LTR
  const paragraph = Skia.ParagraphBuilder.Make({ textAlign: TextAlign.Center, textDirection })
    .pushStyle(style)
    .addText(text)
    .build()
  paragraph.layout(1_000_000)
  const width = Math.ceil(paragraph.getLongestLine()) + 1
  paragraph.layout(width)
  const surface = Skia.Surface.Make(width, Math.ceil(paragraph.getHeight()))
  if (!surface) throw new Error('No room for the text')
  paragraph.paint(surface.getCanvas(), 0, 0)
  return surface.makeImageSnapshot()
}
