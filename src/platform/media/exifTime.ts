/** Where its letters stand for numbers, "Exif" begins what a photo says of itself. */
const beginning = 0x45786966
const [details, original, originalZone] = [0x8769, 0x9003, 0x9011]

/**
 * When a photo was taken, by the clock of the place: "2026-05-01T09:30:00+09:00", or without the time zone where it
 * names none. JPEG and HEIC say it in the same way.
 */
export function exifTime(photo: Uint8Array): string | undefined {
  const view = new DataView(photo.buffer, photo.byteOffset, photo.byteLength)
  const letter = beginning >>> 24
  for (let at = photo.indexOf(letter); at >= 0 && at + 14 < photo.length; at = photo.indexOf(letter, at + 1)) {
    const order = view.getUint16(at + 6)
    if (view.getUint32(at) !== beginning || view.getUint16(at + 4) || ![0x4949, 0x4d4d].includes(order)) continue
    try {
      return readTime(photo.subarray(at + 6), order === 0x4949)
    } catch {
      return undefined // it breaks off
    }
  }
  return undefined
}

function readTime(tags: Uint8Array, isLittleEndian: boolean) {
  const view = new DataView(tags.buffer, tags.byteOffset, tags.byteLength)
  const find = (tag: number, directory: number) => {
    const count = view.getUint16(directory, isLittleEndian)
    for (let i = 0; i < count; i++) {
      const entry = directory + 2 + 12 * i
      if (view.getUint16(entry, isLittleEndian) === tag) return view.getUint32(entry + 8, isLittleEndian)
    }
    return undefined
  }
  const inner = find(details, view.getUint32(4, isLittleEndian))
  const read = (tag: number, length: number) => {
    const place = inner && find(tag, inner)
    return place ? String.fromCharCode(...tags.subarray(place, place + length)) : undefined
  }
  return timeOf(read(original, 19), read(originalZone, 6))
}

/** From how a photo writes it: "2026:05:01 09:30:00" and "+09:00". Where a camera knows no time zone, it leaves blanks. */
export function timeOf(written = '', zone = ''): string | undefined {
  const [, year, month, day, time] = /^(\d{4})\D(\d\d)\D(\d\d) (\d\d:\d\d:\d\d)/.exec(written) ?? []
  return year && `${year}-${month}-${day}T${time}${/^[+-][01]\d:[0-5]\d$/.test(zone) ? zone : ''}`
}
