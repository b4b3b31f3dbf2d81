/** Invented makers of invented things: how each is written, and the colour of its letters. */
export const brands = {
  nestalou: { name: 'Nestalou', ink: '#6B5BC4' },
  tooziboo: { name: 'Tooziboo', ink: '#D9663B' },
  quillabee: { name: 'Quillabee', ink: '#A8741A' },
  rainolino: { name: 'Rainolino', ink: '#23867C' },
} as const

export type Brand = keyof typeof brands

/** The name of a brand as it writes it, and its first letter as a round sign. */
export const logoOf = (brand: Brand) => ({ wide: `samples/brand-${brand}.png`, round: `samples/sign-${brand}.png` })
