/** Where its letters stand for numbers, "Exif" begins what a photo says of itself. */
const beginning = 0x45786966
const [details, original] = [0x8769, 0x9003]

/** When a photo was taken, by the clock of the place: "2026-05-01T09:30:00". JPEG and HEIC say it in the same way. */
export function exifTime(photo: Uint8Array): string | undefined {
  const view = new DataView(photo.buffer, photo.byteOffset, photo.byteLength)
  const letter = beginning >>> 24
  for (let at = photo.indexOf(letter); at >= 0 && at + 14 < photo.length; at = photo.indexOf(letter, at + 1)) {
    const order = view.getUint16(at + 6)
    if (view.getUint32(at) !== beginning || view.getUint16(at + 4) || ![0x4949, 0x4d4d].includes(order)) continue
    try {
      return readTime(view, at + 6, order === 0x4949)
    } catch {
      return undefined // it breaks off
    }
  }
  return undefined
}

function readTime(view: DataView, start: number, isLittleEndian: boolean) {
  const find = (tag: number, directory: number) => {
    const count = view.getUint16(start + directory, isLittleEndian)
    for (let i = 0; i < count; i++) {
      const entry = start + directory + 2 + 12 * i
      if (view.getUint16(entry, isLittleEndian) === tag) return view.getUint32(entry + 8, isLittleEndian)
    }
    return undefined
  }
  const inner = find(details, view.getUint32(start + 4, isLittleEndian))
  const place = inner && find(original, inner)
  if (!place) return undefined
  const text = String.fromCharCode(...new Uint8Array(view.buffer, view.byteOffset + start + place, 19))
  const [, date, time] = /^(\d{4}:\d\d:\d\d) (\d\d:\d\d:\d\d)$/.exec(text) ?? []
  return date && `${date.replaceAll(':', '-')}T${time}`
}
