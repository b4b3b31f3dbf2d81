import { readFileSync } from 'node:fs'
import { createRequire } from 'node:module'
import { brotliDecompressSync } from 'node:zlib'
import emojiRegex from 'emoji-regex'

const require = createRequire(import.meta.url)

/** The fonts of the films. The first one that has all letters of a text writes it. */
const fonts = [
  'rubik',
  'noto-sans',
  'noto-sans-sc',
  'noto-sans-kr',
  'noto-sans-thai',
  'noto-sans-georgian',
  'noto-sans-armenian',
] as const
type Font = (typeof fonts)[number]

/** Some words, and the files of the font that has all of their letters. */
interface Run {
  text: string
  font: Font
  files: string[]
}

/** Stands for a drawing in a text. Fonts have no letter for it. */
export const placeholder = '\uFFFC'

const fileOf = (font: Font, part: string) =>
  require.resolve(`@fontsource-variable/${font}/files/${font}-${part}-wght-normal.woff2`)

/** Each font comes in many files. This tells where a letter can be, though not every font has all that is named. */
const parts = new Map<Font, { file: string; ranges: number[][] }[]>()

function partsOf(font: Font) {
  const known = parts.get(font)
  if (known) return known
  const named: Record<string, string> = require(`@fontsource-variable/${font}/unicode.json`)
  const found = Object.entries(named).map(([part, ranges]) => ({
    file: fileOf(font, part.replace(/[[\]]/g, '')),
    ranges: ranges.split(',').map((range) =>
      range
        .slice(2)
        .split('-')
        .map((code) => Number.parseInt(code, 16)),
    ),
  }))
  parts.set(font, found)
  return found
}

const isWithin = (code: number, ranges: readonly number[][]) =>
  ranges.some(([first = 0, last = first]) => code >= first && code <= last)

const contents = new Map<string, ReadonlySet<number>>()

/** The letters that a file really has. */
function lettersIn(file: string) {
  const letters = contents.get(file) ?? readLetters(readFileSync(file))
  contents.set(file, letters)
  return letters
}

/** Reads the table `cmap` of a font in the format WOFF2: the letters it has, by their codes. */
function readLetters(font: Buffer): Set<number> {
  let at = 48
  const readLength = () => {
    let length = 0
    let byte: number
    do {
      byte = font.readUInt8(at++)
      length = length * 128 + (byte & 127)
    } while (byte & 128)
    return length
  }
  let start = 0
  let cmap = -1
  for (let count = font.readUInt16BE(12); count > 0; count--) {
    const flags = font.readUInt8(at++)
    const [tag, version] = [flags & 63, flags >> 6]
    if (tag === 63) at += 4 // a table with a name of its own
    const length = readLength()
    const isOutline = tag === 10 || tag === 11 // `glyf` and `loca`, which are packed unless they say otherwise
    const isPacked = isOutline ? version !== 3 : version !== 0
    if (tag === 0) cmap = start
    start += isPacked ? readLength() : length
  }
  const table = brotliDecompressSync(font.subarray(at, at + font.readUInt32BE(20))).subarray(cmap)

  const letters = new Set<number>()
  const add = (first: number, last: number) => {
    for (let code = first; code <= last; code++) letters.add(code)
  }
  for (let i = 0; i < table.readUInt16BE(2); i++) {
    const map = table.subarray(table.readUInt32BE(8 + 8 * i))
    const format = map.readUInt16BE(0)
    if (format === 4) {
      const size = map.readUInt16BE(6)
      for (let j = 0; j < size; j += 2) {
        const last = map.readUInt16BE(14 + j)
        if (last !== 0xffff) add(map.readUInt16BE(16 + size + j), last)
      }
    } else if (format === 12) {
      for (let j = 0; j < map.readUInt32BE(12); j++) {
        add(map.readUInt32BE(16 + 12 * j), map.readUInt32BE(20 + 12 * j))
      }
    }
  }
  return letters
}

/** Nobody sees them: joiners, and marks of direction. */
const isSeen = (letter: string) => !/[\n\uFFFC\p{Default_Ignorable_Code_Point}]/u.test(letter)

/** The file of a font that has a letter with all of its marks. */
function fileWith(font: Font, letter: string) {
  const codes = [...letter].filter(isSeen).map((each) => each.codePointAt(0) ?? 0)
  const isThere = ({ file, ranges }: { file: string; ranges: number[][] }) =>
    codes.every((code) => isWithin(code, ranges)) && codes.every((code) => lettersIn(file).has(code))
  return codes.length ? partsOf(font).find(isThere)?.file : ''
}

const segmenter = new Intl.Segmenter()
const lettersOf = (text: string) => [...segmenter.segment(text)].map(({ segment }) => segment)

function inOneFont(text: string): Run[] | undefined {
  const letters = [...new Set(lettersOf(text))]
  for (const font of fonts) {
    const files = letters.map((letter) => fileWith(font, letter))
    if (files.every((file) => file !== undefined)) return [{ text, font, files: [...new Set(files)].filter(Boolean) }]
  }
  return undefined
}

/** A word of several scripts. One that lacks a letter is none: a name without it would be another name. */
function inManyFonts(word: string): Run[] {
  const runs = lettersOf(word).map(inOneFont)
  return runs.every((run) => !!run) ? runs.flat() : []
}

/** What can be written of a text, in one font if there is one for all of it, else word by word. */
export const runsOf = (text: string): Run[] =>
  inOneFont(text) ?? text.split(/(\s+|\uFFFC)/).flatMap((word) => inOneFont(word) ?? inManyFonts(word))

/** As films write it: accents are a part of their letters, and the only spaces are common ones. */
export const simplified = (text: string) =>
  text
    .normalize('NFC')
    .replaceAll(placeholder, '')
    .replace(/[^\S\n]/g, ' ')

/** Whether films have all letters of a text. What there is no drawing for is left out of them. */
export function canBeWritten(text: string) {
  const words = simplified(text).replace(emojiRegex(), '')
  return runsOf(words).reduce((length, run) => length + run.text.length, 0) === words.length
}
