/*
 * Turns one book into a JPEG by way of an SVG. The photo is cropped first and put into the drawing
 * as base64, so that the SVG holds it by itself when sharp turns it into pixels. The book's parts
 * are placed relative to one corner and turned together, while the plant and the cup stay outside
 * that group.
 */
import sharp from 'sharp'
import { emoji, withSprites } from '../../drawing/emoji.ts'
import { shadow, sharedLight } from '../../drawing/shapes.ts'
import type { Book } from './catalogue.ts'

const [width, height] = [725, 500]

/** The book as it lies on a table, with a photo of the sample family on its cloth. */
export async function paintBook({ cloth, photo, psp }: Book, family: string, file: string) {
  const isWide = psp.startsWith('wide')
  // A wide book leaves 320 by 216 for its photo, a square one 210 by 236: the sides less 110 and
  // 84.
  const [wide, high] = isWide ? [430, 300] : [320, 320]
  const [left, top] = [(width - wide) / 2, (height - high) / 2 - 6]
  // Twice the size of its place in the drawing, so that it stays sharp when turned. "attention"
  // chooses which part the crop keeps.
  const picture = await sharp(`${family}/${photo}_middle.jpg`)
    .resize({ width: (wide - 110) * 2, height: (high - 84) * 2, fit: 'cover', position: 'attention' })
    .jpeg({ quality: 92 })
    .toBuffer()
  // Later shapes cover earlier ones: blurred shadow, pages, cloth, light, fold, white mount,
  // photo. The mount stands out 6 beyond the photo on each side.
  const drawn = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}" viewBox="0 0 ${width} ${height}">${sharedLight}
    <defs><linearGradient id="table" y2="1" x2=".4"><stop stop-color="#fbf3ea"/><stop offset="1" stop-color="#eeddcb"/></linearGradient>
      <filter id="far"><feGaussianBlur stdDeviation="16"/></filter></defs>
    <rect width="100%" height="100%" fill="url(#table)"/>
    ${emoji('potted-plant', 70, 84, 170, { turn: -8 })}${emoji('teacup-without-handle', 654, 410, 130)}
    <g transform="rotate(-5 ${width / 2} ${height / 2})">
      <rect x="${left + 8}" y="${top + 22}" width="${wide}" height="${high}" rx="10" fill="#2a1140" opacity=".42" filter="url(#far)"/>
      <rect x="${left + 7}" y="${top + 9}" width="${wide}" height="${high}" rx="7" fill="#fffaf2"/>
      <path d="M${left + 14} ${top + high + 6}H${left + wide + 4}" stroke="#d9cbb8" stroke-width="1.500"/>
      <rect x="${left}" y="${top}" width="${wide}" height="${high}" rx="9" fill="${cloth}"/>
      <rect x="${left}" y="${top}" width="${wide}" height="${high}" rx="9" fill="url(#lit)" opacity=".7"/>
      <rect x="${left + 24}" y="${top}" width="5" height="${high}" fill="#2a1140" opacity=".2"/>
      <rect x="${left + 59}" y="${top + 36}" width="${wide - 98}" height="${high - 72}" rx="5" fill="#fffdf9"/>
      <image href="data:image/jpeg;base64,${picture.toString('base64')}" x="${left + 65}" y="${top + 42}" width="${wide - 110}" height="${high - 84}"/>
    </g>${shadow(654, 470, 70, 9)}</svg>`
  // The built-in photo makes the SVG long, and `unlimited` lifts the size limits for reading it.
  await sharp(Buffer.from(await withSprites(drawn)), { unlimited: true })
    .flatten()
    .jpeg({ quality: 88 })
    .toFile(file)
}
