/*
 * Keeps the colors of albums and finds one by its id, refusing ids it does not know.
 */
import { Refusal } from '../api/refusal.ts'

/**
 * The keys are stored as colorId in albums, so renaming one leaves stored ids that colorOf
 * refuses. Their order is the order in which getColors pages through them.
 */
const palette = {
  lilac: ['#B99AF0', '#E6D9FC'],
  rose: ['#F49DB6', '#FCDAE3'],
  peach: ['#FAB48B', '#FDE1CE'],
  honey: ['#F3C566', '#FBEABF'],
  leaf: ['#A6CC7C', '#DFF0CD'],
  mint: ['#84D0B6', '#CFF0E4'],
  lagoon: ['#72C5CE', '#CAECEF'],
  sky: ['#8BBCF0', '#D3E6FB'],
  berry: ['#D28DD3', '#F2D7F2'],
  sand: ['#D6B697', '#F1E4D6'],
}

export type ColorName = keyof typeof palette

/** What an album can be painted in. The second shade of each is for its cards. */
export const colors = Object.entries(palette).map(([id, [album = '', card = '']]) => {
  const shades = [
    { id: `${id}-album`, colorCode: album },
    { id: `${id}-card`, colorCode: card },
  ]
  return { id, colorCode: album, children: shades, childColors: shades }
})

export function colorOf(id: string) {
  const color = colors.find((each) => each.id === id)
  if (!color) throw new Refusal('There is no such color')
  return color
}
