/*
 * Decodes a HEIC photo away from the page's thread, and answers a message with a JPEG, or with
 * `undefined` on failure.
 */
import decoder from 'heic-decode/lib.js'
import startEngine from 'libheif-js/libheif-wasm/libheif.js'

const engine = startEngine({ locateFile: () => require('libheif-js/libheif-wasm/libheif.wasm') })

/** Makes a JPEG of an iPhone's photo. Gives nothing of one that can't be read. */
async function toJpeg(photo: Blob) {
  const buffer = new Uint8Array(await photo.arrayBuffer())
  const { width, height, data } = await decoder(engine).one({ buffer })
  // Looks for the profile's name as text. It may be UTF-16, with a zero byte beside each letter,
  // so zeros go first.
  const profile = new TextDecoder('latin1').decode(buffer.subarray(0, 50_000)).replaceAll('\0', '')
  const colorSpace = profile.includes('Display P3') ? 'display-p3' : 'srgb'
  const canvas = new OffscreenCanvas(width, height)
  canvas.getContext('2d')?.putImageData(new ImageData(data, width, height, { colorSpace }), 0, 0)
  return canvas.convertToBlob({ type: 'image/jpeg', quality: 0.92 })
}

addEventListener('message', async ({ data }) => postMessage(await toJpeg(data).catch(() => undefined)))
