/*
 * Gives a drawing surface whose pixels lie in memory set aside here, so that drawing by the engine
 * and recolouring by plain script work on the same bytes. Whoever opens it has to close it, since
 * that memory is freed by hand.
 */
import { ImageFormat } from '@shopify/react-native-skia'
import { JsiSkSurface } from '@shopify/react-native-skia/lib/module/skia/web/JsiSkSurface'
import type { CanvasKit as Engine } from 'canvaskit-wasm'
import { files } from '../files.web'
import type { openSurface as onPhone } from './photoSurface'

declare const CanvasKit: Engine

/**
 * The engine has no vector instructions in a browser. Its pixels lie in the page's memory here, where the page changes
 * their colours six times as fast.
 */
export const openSurface: typeof onPhone = (width, height) => {
  const memory = CanvasKit.Malloc(Uint8Array, 4 * width * height)
  const info = {
    width,
    height,
    colorType: CanvasKit.ColorType.RGBA_8888,
    alphaType: CanvasKit.AlphaType.Premul,
    colorSpace: CanvasKit.ColorSpace.SRGB,
  }
  const drawn = CanvasKit.MakeRasterDirectSurface(info, memory, 4 * width)
  if (!drawn) throw new Error(`No room for ${width} × ${height} pixels`)
  const surface = new JsiSkSurface(CanvasKit, drawn)
  /** They move when the engine takes more memory. */
  const pixels = () => {
    // Asked for anew at each use, because a view kept from before would be cut off from the memory
    // once that grows.
    const { buffer, byteOffset, length } = memory.toTypedArray() as Uint8Array<ArrayBuffer>
    return new Uint8ClampedArray(buffer, byteOffset, length)
  }

  return {
    canvas: surface.getCanvas(),
    recolour: (matrix) => recolour(pixels(), matrix),
    save(name) {
      const picture = surface.makeImageSnapshot()
      const content = picture.encodeToBytes(ImageFormat.JPEG, 92)
      picture.dispose()
      return files.keepBytes(content, name)
    },
    close() {
      // The surface goes first, as it draws into the memory that is freed next.
      drawn.delete()
      CanvasKit.Free(memory)
    },
  }
}

function recolour(pixels: Uint8ClampedArray, matrix: readonly number[]) {
  // Four rows of five: the fourth column, for alpha, is skipped, and the fifth is added as a share
  // of 255. Missing numbers leave a colour as it is.
  const [rr = 1, rg = 0, rb = 0, , r0 = 0, gr = 0, gg = 1, gb = 0, , g0 = 0, br = 0, bg = 0, bb = 1, , b0 = 0] = matrix
  const [redPlus, greenPlus, bluePlus] = [255 * r0, 255 * g0, 255 * b0]
  for (let i = 0; i < pixels.length; i += 4) {
    // All three are read before one is written, since each new colour is mixed from the old ones.
    // The array rounds and limits: 200 × 1.2 + 25.5 is 265.5 and becomes 255. Alpha stays.
    const red = pixels[i] as number
    const green = pixels[i + 1] as number
    const blue = pixels[i + 2] as number
    pixels[i] = rr * red + rg * green + rb * blue + redPlus
    pixels[i + 1] = gr * red + gg * green + gb * blue + greenPlus
    pixels[i + 2] = br * red + bg * green + bb * blue + bluePlus
  }
}
