import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import type { CanvasKit, EmbindEnumEntity, FontCollection, Paragraph, TypefaceFontProvider } from 'canvaskit-wasm'
import emojiRegex from 'emoji-regex'
import { drawingOf } from './emojis.ts'
import { type Picture, pictureOf } from './frame.ts'
import { placeholder, runsOf, simplified } from './letters.ts'

const require = createRequire(import.meta.url)

interface Writer {
  kit: CanvasKit
  fonts: FontCollection
  provider: TypefaceFontProvider
}

let opening: Promise<Writer> | undefined

async function open(): Promise<Writer> {
  const folder = require.resolve('canvaskit-wasm/bin/full/canvaskit.js').replace(/canvaskit\.js$/, '')
  const kit: CanvasKit = await require('canvaskit-wasm/bin/full/canvaskit.js')({
    locateFile: (name: string) => folder + name,
  })
  const provider = kit.TypefaceFontProvider.Make()
  const fonts = kit.FontCollection.Make()
  fonts.setDefaultFontManager(provider)
  return { kit, fonts, provider }
}

const loaded = new Set<string>()

/** A font is known by the name of its file. */
function load(provider: TypefaceFontProvider, file: string) {
  if (!loaded.has(file)) provider.registerFont(new Uint8Array(readFileSync(file)), file)
  loaded.add(file)
}

interface Lettering {
  colour: string
  /** The height of the letters, which shrink until everything fits. */
  size: number
  width: number
  height: number
  weight?: number
}

/** Whether the first letter that has a direction is a Hebrew or an Arabic one. */
const isRightToLeft = (text: string) => /^\P{L}*[\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC]/u.test(text)

/** Letters that can still be read on a phone. A word that needs smaller ones is broken. */
const smallest = 26

/** Two signs between which a line may end. Some scripts have no spaces. */
const mayBreak = /^[\s\p{Pd}\p{Po}]|[\uFFFC\p{sc=Han}\p{sc=Hira}\p{sc=Kana}\p{sc=Hang}\p{sc=Thai}]/u

/** A written text, with the height that its lines take: none without anything that can be written. */
interface Writing {
  picture: Picture
  lines: number
}

/** Writes a text in the middle of a box, in as many lines as it takes. What there is no letter for is left out. */
export async function write(given: string, { colour, size, width, height, weight = 600 }: Lettering): Promise<Writing> {
  opening ??= open()
  const { kit, fonts, provider } = await opening
  const whole = simplified(given)
  const emojis = [...whole.matchAll(emojiRegex())].map(([emoji]) => emoji)
  const found = await Promise.all(emojis.map((emoji) => drawingOf(emoji, Math.round(size * 1.2))))
  const drawings = found.filter((drawing) => !!drawing)
  let next = 0
  const text = whole.replace(emojiRegex(), () => (found[next++] ? placeholder : ''))
  const runs = runsOf(text.replace(/ +/g, ' ').trim())
  const written = runs.map((run) => run.text).join('')

  const isBackwards = isRightToLeft(written)

  const layOut = (letters: number, room = width): Paragraph => {
    const styleWith = (fontFamilies: string[], wght = weight) => ({
      color: kit.parseColorString(colour),
      fontFamilies,
      fontSize: letters,
      fontVariations: [{ axis: 'wght', value: wght }],
      heightMultiplier: 1.22,
    })
    const textDirection: EmbindEnumEntity = isBackwards ? kit.TextDirection.RTL : kit.TextDirection.LTR
    const style = new kit.ParagraphStyle({ textStyle: styleWith([]), textAlign: kit.TextAlign.Center, textDirection })
    const builder = kit.ParagraphBuilder.MakeFromFontCollection(style, fonts)
    for (const { text, font, files } of runs) {
      for (const file of files) load(provider, file)
      // The others are lighter at the same weight.
      builder.pushStyle(new kit.TextStyle(styleWith(files, font === 'rubik' ? weight : weight + 100)))
      for (const [i, part] of text.split(placeholder).entries()) {
        const { Middle } = kit.PlaceholderAlignment
        if (i) builder.addPlaceholder(letters * 1.1, letters * 1.1, Middle, kit.TextBaseline.Alphabetic, 0)
        builder.addText(part)
      }
      builder.pop()
    }
    const paragraph = builder.build()
    builder.delete()
    paragraph.layout(room)
    return paragraph
  }

  const isWordBroken = (paragraph: Paragraph) =>
    paragraph.getLineMetrics().some(({ startIndex: at }) => at && !mayBreak.test(written.slice(at - 1, at + 1)))
  const fits = (paragraph: Paragraph, letters: number) =>
    paragraph.getHeight() <= height &&
    Math.max(...paragraph.getLineMetrics().map((line) => line.width)) <= width + 1 &&
    (letters < smallest || !isWordBroken(paragraph))
  let letters = size
  let paragraph = layOut(letters)
  while (!fits(paragraph, letters) && letters > 12) {
    paragraph.delete()
    letters *= 0.93
    paragraph = layOut(letters)
  }

  // No word stands alone in the last line.
  const count = paragraph.getNumberOfLines()
  let room = width
  while (count > 1 && room > width / 2) {
    const narrower = layOut(letters, room * 0.95)
    if (narrower.getNumberOfLines() > count || !fits(narrower, letters)) {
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
  // They come from the left to the right, in every script.
  const places = paragraph.getRectsForPlaceholders().map(({ rect }) => rect)
  const inOrder = (one: Float32Array, other: Float32Array) => {
    const [[left = 0, upper = 0], [otherLeft = 0, otherUpper = 0]] = [one, other]
    return upper - otherUpper || (isBackwards ? otherLeft - left : left - otherLeft)
  }
  places.sort(inOrder)
  for (const [i, drawing] of drawings.entries()) {
    const image = kit.MakeImageFromEncoded(drawing)
    const [left = 0, upper = 0, right = 0, lower = 0] = places[i] ?? []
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
  return { picture: pictureOf(pixels, width, height), lines: written.trim() ? taken : 0 }
}
