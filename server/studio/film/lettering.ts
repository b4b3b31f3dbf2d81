import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { CanvasKit, EmbindEnumEntity, FontCollection, Paragraph } from 'canvaskit-wasm'
import emojiRegex from 'emoji-regex'
import { spriteOf } from '../../seed/painting/emoji.ts'
import { type Picture, pictureOf } from './frame.ts'

const require = createRequire(import.meta.url)

/** What each of the font's files writes. Together they cover every language of the app, and some more. */
const scripts = ['latin', 'latin-ext', 'cyrillic', 'cyrillic-ext', 'hebrew', 'arabic']

interface Writer {
  kit: CanvasKit
  fonts: FontCollection
}

let opening: Promise<Writer> | undefined

async function open(): Promise<Writer> {
  const folder = require.resolve('canvaskit-wasm/bin/full/canvaskit.js').replace(/canvaskit\.js$/, '')
  const kit: CanvasKit = await require('canvaskit-wasm/bin/full/canvaskit.js')({
    locateFile: (name: string) => folder + name,
  })
  const provider = kit.TypefaceFontProvider.Make()
  for (const script of scripts) {
    const file = require.resolve(`@fontsource-variable/rubik/files/rubik-${script}-wght-normal.woff2`)
    provider.registerFont(new Uint8Array(readFileSync(file)), script)
  }
  const fonts = kit.FontCollection.Make()
  fonts.setDefaultFontManager(provider)
  return { kit, fonts }
}

interface Lettering {
  colour: string
  /** The height of the letters, which shrink until everything fits. */
  size: number
  width: number
  height: number
  weight?: number
}

const names: Record<string, { slug: string }> = require('unicode-emoji-json/data-by-emoji.json')
const tones = { '🏻': 'light', '🏼': 'medium-light', '🏽': 'medium', '🏾': 'medium-dark', '🏿': 'dark' }

/** The drawing of an emoji, which no font writes. There is none of some flags and people. */
async function drawingOf(emoji: string, side: number) {
  const [sign, tone] = Object.entries(tones).find(([sign]) => emoji.includes(sign)) ?? []
  const plain = sign ? emoji.replace(sign, '') : emoji
  const slug = (names[plain] ?? names[`${plain}\uFE0F`])?.slug.replaceAll('_', '-')
  if (!slug) return undefined
  return spriteOf(tone ? `${slug}-${tone}` : slug, side).catch(() => undefined)
}

const isRightToLeft = (text: string) => /^[^\p{L}]*[\u0590-\u08FF]/u.test(text)

/** A written text, with the height that its lines take. */
interface Writing {
  picture: Picture
  lines: number
}

/** Writes a text in the middle of a box, in as many lines as it takes. */
export async function write(text: string, given: Lettering): Promise<Writing> {
  const { colour, size, width, height, weight = 600 } = given
  opening ??= open()
  const { kit, fonts } = await opening
  const emojis = [...text.matchAll(emojiRegex())].map(([emoji]) => emoji)
  const drawings = await Promise.all(emojis.map((emoji) => drawingOf(emoji, Math.round(size * 1.2))))

  const layOut = (letters: number, room = width): Paragraph => {
    const textStyle = {
      color: kit.parseColorString(colour),
      fontFamilies: scripts,
      fontSize: letters,
      fontVariations: [{ axis: 'wght', value: weight }],
      heightMultiplier: 1.22,
    }
    const textDirection: EmbindEnumEntity = isRightToLeft(text) ? kit.TextDirection.RTL : kit.TextDirection.LTR
    const style = new kit.ParagraphStyle({ textStyle, textAlign: kit.TextAlign.Center, textDirection })
    const builder = kit.ParagraphBuilder.MakeFromFontCollection(style, fonts)
    for (const [i, part] of text.split(emojiRegex()).entries()) {
      if (i && drawings[i - 1]) {
        builder.addPlaceholder(
          letters * 1.1,
          letters * 1.1,
          kit.PlaceholderAlignment.Middle,
          kit.TextBaseline.Alphabetic,
          0,
        )
      }
      builder.addText(part)
    }
    const paragraph = builder.build()
    builder.delete()
    paragraph.layout(room)
    return paragraph
  }

  const fits = (paragraph: Paragraph) =>
    paragraph.getHeight() <= height && Math.max(...paragraph.getLineMetrics().map((line) => line.width)) <= width + 1
  let letters = size
  let paragraph = layOut(letters)
  while (!fits(paragraph) && letters > 12) {
    paragraph.delete()
    letters *= 0.93
    paragraph = layOut(letters)
  }

  // No word stands alone in the last line.
  const count = paragraph.getNumberOfLines()
  let room = width
  while (count > 1 && room > width / 2) {
    const narrower = layOut(letters, room * 0.95)
    if (narrower.getNumberOfLines() > count || !fits(narrower)) {
      narrower.delete()
      break
    }
    paragraph.delete()
    paragraph = narrower
    room *= 0.95
  }

  const surface = kit.MakeSurface(width, height)
  if (!surface) throw new Error('There is no room to write')
  const canvas = surface.getCanvas()
  const taken = paragraph.getHeight()
  canvas.translate((width - room) / 2, (height - taken) / 2)
  canvas.drawParagraph(paragraph, 0, 0)
  const placed = paragraph.getRectsForPlaceholders()
  for (const [i, drawing] of drawings.filter((each) => !!each).entries()) {
    const image = kit.MakeImageFromEncoded(drawing)
    const [left = 0, upper = 0, right = 0, lower = 0] = placed[i]?.rect ?? []
    if (!image) continue
    const whole = kit.XYWHRect(0, 0, image.width(), image.height())
    const place = kit.LTRBRect(left, upper, right, lower)
    canvas.drawImageRectOptions(image, whole, place, kit.FilterMode.Linear, kit.MipmapMode.None, new kit.Paint())
    image.delete()
  }
  const pixels = canvas.readPixels(0, 0, {
    width,
    height,
    alphaType: kit.AlphaType.Unpremul,
    colorType: kit.ColorType.RGBA_8888,
    colorSpace: kit.ColorSpace.SRGB,
  }) as Uint8Array
  paragraph.delete()
  surface.delete()
  return { picture: pictureOf(pixels, width, height), lines: taken }
}
