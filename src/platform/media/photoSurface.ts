import { ImageFormat, type SkCanvas, Skia } from '@shopify/react-native-skia'
import { files } from '../files'

interface PhotoSurface {
  canvas: SkCanvas
  /** Changes the colours of all that was drawn so far, where that is quicker than a filter of the engine. */
  recolour?: (matrix: readonly number[]) => void
  /** Writes what was drawn to a new file. Gives its address. */
  save(name: string): Promise<string>
  close(): void
}

/** Room to draw a photo in full size. Not the graphics processor's: that one has none for the largest. */
export function openSurface(width: number, height: number): PhotoSurface {
  const surface = Skia.Surface.Make(width, height)
  if (!surface) throw new Error(`No room for ${width} × ${height} pixels`)
  return {
    canvas: surface.getCanvas(),
    save(name) {
      const picture = surface.makeImageSnapshot()
      const content = picture.encodeToBytes(ImageFormat.JPEG, 92)
      picture.dispose()
      return files.keepBytes(content, name)
    },
    close: () => surface.dispose(),
  }
}
