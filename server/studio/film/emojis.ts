import { createRequire } from 'node:module'
import { spriteOf } from '../../drawing/emoji.ts'

const require = createRequire(import.meta.url)

const names: Record<string, { slug: string }> = require('unicode-emoji-json/data-by-emoji.json')
const tones = { '🏻': 'light', '🏼': 'medium-light', '🏽': 'medium', '🏾': 'medium-dark', '🏿': 'dark' }

/** Drawings that have other names than their emoji. */
const renamed: Record<string, string> = {
  'smiling-face-with-open-hands': 'hugging-face',
  'enraged-face': 'pouting-face',
  'face-with-crossed-out-eyes': 'knocked-out-face',
}

/** The drawing of an emoji, which no font writes. There is none of most flags and families. */
export async function drawingOf(emoji: string, side: number) {
  const [sign, tone] = Object.entries(tones).find(([sign]) => emoji.includes(sign)) ?? []
  const plain = sign ? emoji.replace(sign, '') : emoji
  const slug = (names[plain] ?? names[`${plain}\uFE0F`])?.slug.replaceAll('_', '-')
  if (!slug) return undefined
  const name = renamed[slug] ?? slug
  const draw = (drawing: string) => spriteOf(tone ? `${drawing}-${tone}` : drawing, side)
  return draw(name)
    .catch(() => draw(`person-${name}`)) // "fairy" is one of them
    .catch(() => undefined)
}
