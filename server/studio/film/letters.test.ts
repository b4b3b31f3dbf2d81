/*
 * Checks which font files a text is given, whether all of it can be written, and what remains of a
 * text when only a part can be. The first two tables ask `runsOf` and `canBeWritten` directly. The
 * last test draws through `write` and compares sums of ink, so it needs no stored pictures.
 */
import { basename } from 'node:path'
import { expect, test } from 'vitest'
import { write } from './lettering.ts'
import { canBeWritten, runsOf } from './letters.ts'

/**
 * Files come in the order in which the letters first need them: the Ł of "Łucja" puts latin-ext
 * before latin.
 */
const fontsOf = (text: string) =>
  runsOf(text).flatMap(({ files }) => files.map((file) => basename(file, '-wght-normal.woff2')))

test.each([
  ['Łucja', 'rubik-latin-ext rubik-latin'],
  ['Nguyễn Minh', 'noto-sans-latin noto-sans-vietnamese'], // one name, one font
  ['Əli', 'noto-sans-latin-ext noto-sans-latin'],
  ['שָׁלוֹם', 'rubik-hebrew'],
  ['Νίκος', 'noto-sans-greek'],
  ['अद्वैत', 'noto-sans-devanagari'],
  ['ნინო', 'noto-sans-georgian-georgian'],
  ['Անի', 'noto-sans-armenian-armenian'],
  ['น้องมะลิ', 'noto-sans-thai-thai'],
])('%s is written with the letters of %s', (text, fonts) => {
  expect(fontsOf(text).join(' ')).toBe(fonts)
})

test.each([
  ['Mia 🤗 🇺🇦', true],
  ['山田さくら, 김미아, Mia & מיה\n👨‍👩‍👧', true],
  ['মিয়া', false],
  ['فاطمہ', false], // the font names its last letter, and has none
])('whether %j can be written: %s', (text, isPossible) => {
  expect(canBeWritten(text)).toBe(isPossible)
})

test('what has no letters or drawings is left out, and the rest is written', async () => {
  const box = { colour: '#000000', size: 60, width: 400, height: 100 }
  const inkOf = async (text: string) => {
    const { picture, lines } = await write(text, box)
    return lines && picture.cover?.[0].values.reduce((sum, value) => sum + value, 0)
  }
  expect(await inkOf('🇺🇦 মিয়া')).toBe(0)
  expect(await inkOf('Mia 👨‍👩‍👧 মিয়া')).toBe(await inkOf('Mia'))
  expect(await inkOf('Mia 🤗')).toBeGreaterThan((await inkOf('Mia')) ?? 0)
})
