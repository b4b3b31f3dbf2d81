import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import sharp from 'sharp'

interface Drawings {
  icons: Record<string, { body: string }>
  aliases: Record<string, { parent: string }>
}

let drawings: Drawings | undefined

function drawing(name: string) {
  const file = fileURLToPath(import.meta.resolve('@iconify-json/fluent-emoji/icons.json'))
  drawings ??= JSON.parse(readFileSync(file, 'utf8')) as Drawings
  const icon = drawings.icons[name] ?? drawings.icons[drawings.aliases[name]?.parent ?? '']
  if (!icon) throw new Error(`There is no drawing called ${name}`)
  return icon.body
}

/** A drawing on its own, as a PNG with a clear ground. */
export const spriteOf = async (name: string, side: number) =>
  sharp(
    Buffer.from(
      `<svg xmlns="http://www.w3.org/2000/svg" width="${side}" height="${side}" viewBox="0 0 32 32">${drawing(name)}</svg>`,
    ),
  )
    .png({ compressionLevel: 1 })
    .toBuffer()

interface Placing {
  /** Degrees, around its own middle. */
  turn?: number
  flip?: boolean
  opacity?: number
}

/** One of the drawings with its middle at x, y. `withSprites` puts it in. */
export function emoji(name: string, x: number, y: number, size: number, { turn, flip, opacity }: Placing = {}) {
  const transform = `translate(${x} ${y})${turn ? ` rotate(${turn})` : ''}${flip ? ' scale(-1 1)' : ''}`
  const veil = opacity === undefined ? '' : ` opacity="${opacity}"`
  return `<image href="${name}" transform="${transform}" x="${-size / 2}" y="${-size / 2}" width="${size}" height="${size}"${veil}/>`
}

const steps = [32, 64, 128, 192, 288, 432]
const sprites = new Map<string, Promise<string>>()

const sprite = (name: string, side: number) => {
  const id = `${name} ${side}`
  const ready = sprites.get(id) ?? spriteOf(name, side).then((png) => `data:image/png;base64,${png.toString('base64')}`)
  sprites.set(id, ready)
  return ready
}

/**
 * Puts the drawings into a picture that names them. Each is rendered once for all pictures, in the resolution in which
 * it appears: the drawings are so full of filters that they would take most of the time.
 */
export async function withSprites(svg: string, pixelsPerUnit = 1) {
  const scales = [pixelsPerUnit]
  const scale = () => scales.at(-1) as number
  const parts = svg.split(/(<g\b[^>]*>|<\/g>|<image href="[\w-]+")/)
  const finished = parts.map((part, i) => {
    if (part === '</g>') scales.pop()
    else if (part.startsWith('<g')) scales.push(scale() * Math.abs(Number(/scale\((-?[\d.]+)/.exec(part)?.[1] ?? 1)))
    else if (part.startsWith('<image')) {
      const size = Number(/ width="([\d.]+)"/.exec(parts[i + 1] ?? '')?.[1]) * scale()
      const side = steps.find((step) => step >= size * 0.85) ?? 640
      return sprite(part.slice(13, -1), side).then((address) => `<image href="${address}"`)
    }
    return part
  })
  return (await Promise.all(finished)).join('')
}
