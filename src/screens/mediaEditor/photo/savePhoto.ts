import type { Size } from '@/components/crop/geometry'
import { white } from '@/components/tokens'
import { answerWithin } from '@/platform/answerWithin'
import { files } from '@/platform/files'
import { openSurface } from '@/platform/media/photoSurface'
import { FilterMode, MipmapMode, type SkImage, Skia } from '@/platform/media/skia'
import { pictureOfText, textSize } from '@/platform/media/textPicture'
import { drawPhoto } from './drawPhoto'
import { type Edits, frameOf } from './edits'

/** Android never tells that a picture could not be fetched: JniPlatformContext.cpp. */
const patience = 10_000

/** Fetches a picture, from this device or elsewhere. Throws when it is none. */
export async function openPicture(address: string): Promise<SkImage> {
  const { uri, release } = await files.readable(address)
  const data = await answerWithin(patience, Skia.Data.fromURI(uri)).finally(release)
  const picture = Skia.Image.MakeImageFromEncoded(data)
  data.dispose()
  if (!picture) throw new Error('Not a picture')
  return picture
}

export interface OpenPhoto {
  size: Size
  full: SkImage
  /** Small enough to be drawn anew with every move of a finger. */
  preview: SkImage
}

const longestOfPreview = 1600

export async function openPhoto(source: string): Promise<OpenPhoto> {
  const full = await openPicture(source)
  const size = { width: full.width(), height: full.height() }
  const scale = Math.min(1, longestOfPreview / Math.max(size.width, size.height))
  const [width, height] = [Math.round(size.width * scale), Math.round(size.height * scale)]
  const surface = Skia.Surface.Make(width, height)
  if (!surface) throw new Error('No room for the preview')
  surface
    .getCanvas()
    .drawImageRectOptions(
      full,
      Skia.XYWHRect(0, 0, size.width, size.height),
      Skia.XYWHRect(0, 0, width, height),
      FilterMode.Linear,
      MipmapMode.Linear,
      Skia.Paint(),
    )
  const preview = surface.makeImageSnapshot()
  surface.dispose()
  return { size, full, preview }
}

export function closePhoto({ full, preview }: OpenPhoto) {
  full.dispose()
  preview.dispose()
}

/** Writes the edited photo to a new file, as large as it was but for what was cut off. Gives its address. */
export async function savePhoto({ size, full }: OpenPhoto, edits: Edits, name: string): Promise<string> {
  const { width, height } = frameOf(edits, size)
  const { canvas, recolour, save, close } = openSurface(width, height)
  try {
    canvas.clear(Skia.Color(white)) // the file can't hold what shows through
    drawPhoto(canvas, full, size, { ...edits, layers: edits.layers.map(inFullSize) }, { recolour })
    return await save(name)
  } finally {
    close()
  }
}

/** A text is written anew as large as it is there, so that it stays sharp. */
function inFullSize(layer: Edits['layers'][number]) {
  if (layer.kind !== 'text') return layer
  const size = (textSize * layer.width) / layer.picture.width()
  return { ...layer, picture: pictureOfText(layer.text, layer.color, size) }
}
