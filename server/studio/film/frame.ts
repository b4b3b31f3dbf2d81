/**
 * Pictures as films hold them: brightness in full size, two colours in half. What is drawn stands between whole pixels,
 * too, since slow movement would jerk otherwise.
 */

interface Plane {
  width: number
  height: number
  values: Uint8Array
}

export interface Frame {
  width: number
  height: number
  /** Everything in one piece, as the encoder reads it. */
  bytes: Uint8Array
  planes: readonly [Plane, Plane, Plane]
}

/** Something to draw. Where it has holes, its values are multiplied by how much they cover. */
export interface Picture {
  width: number
  height: number
  planes: readonly [Plane, Plane, Plane]
  /** How much is covered, from 0 to 255, in full size and in half. */
  cover?: readonly [Plane, Plane]
}

/** Where something is drawn: its upper left corner and its size, compared with its own. */
export interface Placing {
  x: number
  y: number
  scale?: number
  /** From 0 to 1. */
  opacity?: number
}

export function createFrame(width: number, height: number): Frame {
  const size = width * height
  const bytes = new Uint8Array(size * 1.5).fill(128)
  const half = { width: width / 2, height: height / 2 }
  return {
    width,
    height,
    bytes,
    planes: [
      { width, height, values: bytes.subarray(0, size) },
      { ...half, values: bytes.subarray(size, size * 1.25) },
      { ...half, values: bytes.subarray(size * 1.25) },
    ],
  }
}

/** Pixels in red, green, blue and cover, as a picture to draw. Its sides become even. */
export function pictureOf(pixels: Uint8Array, givenWidth: number, givenHeight: number): Picture {
  const width = givenWidth - (givenWidth % 2)
  const height = givenHeight - (givenHeight % 2)
  const plane = (part: number): Plane => ({
    width: width / part,
    height: height / part,
    values: new Uint8Array((width / part) * (height / part)),
  })
  const planes = [plane(1), plane(2), plane(2)] as const
  const cover = [plane(1), plane(2)] as const
  const [light, blue, red] = planes.map(({ values }) => values) as [Uint8Array, Uint8Array, Uint8Array]
  const [whole, half] = cover.map(({ values }) => values) as [Uint8Array, Uint8Array]
  let hasHoles = false

  for (let y = 0; y < height; y += 2) {
    for (let x = 0; x < width; x += 2) {
      let [r, g, b, a] = [0, 0, 0, 0]
      for (let corner = 0; corner < 4; corner++) {
        const at = (y + (corner >> 1)) * givenWidth + x + (corner & 1)
        const here = pixels[at * 4 + 3] as number
        const part = here / 255
        const [red, green, blue] = [pixels[at * 4], pixels[at * 4 + 1], pixels[at * 4 + 2]] as [number, number, number]
        const place = (y + (corner >> 1)) * width + x + (corner & 1)
        light[place] = part * (16 + 0.1826 * red + 0.6142 * green + 0.062 * blue)
        whole[place] = here
        r += red * part
        g += green * part
        b += blue * part
        a += part
      }
      const place = (y / 2) * (width / 2) + x / 2
      blue[place] = (128 * a - 0.1006 * r - 0.3386 * g + 0.4392 * b) / 4
      red[place] = (128 * a + 0.4392 * r - 0.3989 * g - 0.0403 * b) / 4
      half[place] = (a / 4) * 255
      if (a < 4) hasHoles = true
    }
  }
  return { width, height, planes, cover: hasHoles ? cover : undefined }
}

/** Draws a picture over what is there. */
export function draw(frame: Frame, picture: Picture, { x, y, scale = 1, opacity = 1 }: Placing) {
  if (opacity <= 0) return
  const strength = Math.round(Math.min(1, opacity) * 256)
  for (const [i, plane] of picture.planes.entries()) {
    const part = i ? 2 : 1
    const cover = picture.cover?.[i ? 1 : 0]
    lay(frame.planes[i] as Plane, plane, cover, x / part, y / part, scale, strength)
  }
}

/** Which two of the picture's pixels meet in each of the frame's, and how much the second counts, of 256. */
function meeting(from: number, to: number, start: number, scale: number, length: number) {
  const first = new Int32Array(to - from)
  const weight = new Int32Array(to - from)
  for (let i = from; i < to; i++) {
    const place = Math.min(length - 1, Math.max(0, (i + 0.5 - start) / scale - 0.5))
    const whole = Math.min(length - 2, Math.floor(place))
    first[i - from] = whole
    weight[i - from] = Math.round((place - whole) * 256)
  }
  return { first, weight }
}

function lay(
  frame: Plane,
  picture: Plane,
  cover: Plane | undefined,
  x: number,
  y: number,
  scale: number,
  strength: number,
) {
  const left = Math.max(0, Math.round(x))
  const right = Math.min(frame.width, Math.round(x + picture.width * scale))
  const top = Math.max(0, Math.round(y))
  const bottom = Math.min(frame.height, Math.round(y + picture.height * scale))
  if (left >= right || top >= bottom) return

  const columns = meeting(left, right, x, scale, picture.width)
  const rows = meeting(top, bottom, y, scale, picture.height)
  const count = right - left
  const value = rowsOf(picture, columns, count)
  const covered = cover && rowsOf(cover, columns, count)
  const { values, width } = frame

  for (let row = 0; row < bottom - top; row++) {
    const source = rows.first[row] as number
    const lower = rows.weight[row] as number
    const upper = 256 - lower
    const [a, b] = [value(source), value(source + 1)]
    let at = (top + row) * width + left
    if (covered) {
      const [c, d] = [covered(source), covered(source + 1)]
      for (let i = 0; i < count; i++, at++) {
        const hidden = ((c[i] as number) * upper + (d[i] as number) * lower) >> 8
        if (hidden === 0) continue
        const shown = (((a[i] as number) * upper + (b[i] as number) * lower) >> 8) * strength
        const left = 256 - ((((hidden * strength) >> 8) * 257 + 0x8000) >> 16)
        values[at] = (shown + (values[at] as number) * left * 256 + 0x8000) >> 16
      }
    } else if (strength === 256) {
      for (let i = 0; i < count; i++, at++) {
        values[at] = ((a[i] as number) * upper + (b[i] as number) * lower + 0x8000) >> 16
      }
    } else {
      for (let i = 0; i < count; i++, at++) {
        const shown = ((a[i] as number) * upper + (b[i] as number) * lower) >> 16
        values[at] = (shown * strength + (values[at] as number) * (256 - strength) + 128) >> 8
      }
    }
  }
}

/** The rows of a picture, brought to the width of the frame. Each is made once, and the last two are kept. */
function rowsOf({ values, width }: Plane, { first, weight }: ReturnType<typeof meeting>, count: number) {
  const made = [new Int32Array(count), new Int32Array(count)] as const
  const held = [-1, -1]
  return (row: number): Int32Array => {
    const place = row & 1
    const result = made[place] as Int32Array
    if (held[place] === row) return result
    held[place] = row
    const start = row * width
    for (let i = 0; i < count; i++) {
      const at = start + (first[i] as number)
      const one = values[at] as number
      result[i] = one * 256 + ((values[at + 1] as number) - one) * (weight[i] as number)
    }
    return result
  }
}

/** Lets one frame fade into another, which takes it over. */
export function fade(from: Frame, to: Frame, part: number) {
  const strength = Math.round(part * 256)
  const [before, after] = [from.bytes, to.bytes]
  for (let i = 0; i < after.length; i++) {
    const old = before[i] as number
    after[i] = old + ((((after[i] as number) - old) * strength + 128) >> 8)
  }
}
