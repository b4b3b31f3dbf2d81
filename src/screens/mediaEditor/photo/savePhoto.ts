import type { Size } from '@/components/crop/geometry'
import { files } from '@/platform/files'
import { FilterMode, ImageFormat, MipmapMode, type SkImage, Skia } from '@/platform/media/skia'
import { pictureOfText, textSize } from '@/platform/media/textPicture'
import { drawPhoto } from './drawPhoto'
import { type Edits, frameOf } from './edits'

/** Fetches a picture, from this device or elsewhere. Throws when it is none. */
export async function openPicture(address: string): Promise<SkImage> {
  const data = await Skia.Data.fromURI(address)
  const picture = Skia.Image.MakeImageFromEncoded(data)
  data.dispose()
  if (!picture) throw new Error('Not a picture')
  return picture
}

export interface OpenPhoto {
  size: Size
  /** Small enough to be drawn anew with every move of a finger. */
  preview: SkImage
}

const longestOfPreview = 1600

export async function openPhoto(source: string): Promise<OpenPhoto> {
  const photo = await openPicture(source)
  const size = { width: photo.width(), height: photo.height() }
  const scale = Math.min(1, longestOfPreview / Math.max(size.width, size.height))
  const [width, height] = [Math.round(size.width * scale), Math.round(size.height * scale)]
  const surface = surfaceOf({ width, height })
  surface
    .getCanvas()
    .drawImageRectOptions(
      photo,
      Skia.XYWHRect(0, 0, size.width, size.height),
      Skia.XYWHRect(0, 0, width, height),
      FilterMode.Linear,
      MipmapMode.Linear,
      Skia.Paint(),
    )
  const preview = surface.makeImageSnapshot()
  photo.dispose()
  surface.dispose()
  return { size, preview }
}

/** Writes the edited photo to a new file, as large as it was but for what was cut off. Gives its address. */
export async function savePhoto(source: string, edits: Edits, name: string): Promise<string> {
  const photo = await openPicture(source)
  const size = { width: photo.width(), height: photo.height() }
  const surface = surfaceOf(frameOf(edits, size))
  drawPhoto(surface.getCanvas(), photo, size, { ...edits, layers: edits.layers.map(inFullSize) })
  surface.flush()
  const picture = surface.makeImageSnapshot()
  const content = picture.encodeToBytes(ImageFormat.JPEG, 92)
  for (const used of [photo, picture, surface]) used.dispose()
  return files.keepBytes(content, name)
}

/** A text is written anew as large as it is there, so that it stays sharp. */
function inFullSize(layer: Edits['layers'][number]) {
  if (layer.kind !== 'text') return layer
  const size = (textSize * layer.width) / layer.picture.width()
  return { ...layer, picture: pictureOfText(layer.text, layer.color, size) }
}

/** Not the graphics processor's: that one has no room for the largest photos. */
function surfaceOf({ width, height }: Size) {
  const surface = Skia.Surface.Make(width, height)
  if (!surface) throw new Error(`No room for ${width} × ${height} pixels`)
  return surface
}
