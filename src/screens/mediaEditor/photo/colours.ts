/** Five columns for red, green, blue, opacity and a constant, in four rows. */
export type ColourMatrix = readonly number[]

const unchanged: ColourMatrix = [1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0, 0, 0, 0, 0, 1, 0]

/** How bright each colour looks. */
const [red, green, blue] = [0.2126, 0.7152, 0.0722]

/** First the one, then the other. */
function followedBy(first: ColourMatrix, second: ColourMatrix): ColourMatrix {
  const at = (matrix: ColourMatrix, row: number, column: number) => matrix[row * 5 + column] ?? 0
  return unchanged.map((_, i) => {
    const [row, column] = [Math.floor(i / 5), i % 5]
    const sum = [0, 1, 2, 3].reduce((sum, k) => sum + at(second, row, k) * at(first, k, column), 0)
    return column === 4 ? sum + at(second, row, 4) : sum
  })
}

function saturated(by: number): ColourMatrix {
  const [r, g, b] = [red * (1 - by), green * (1 - by), blue * (1 - by)]
  return [r + by, g, b, 0, 0, r, g + by, b, 0, 0, r, g, b + by, 0, 0, 0, 0, 0, 1, 0]
}

/** Each colour times a factor, plus a constant. */
const scaled = (factors: readonly [number, number, number], plus: readonly [number, number, number] = [0, 0, 0]) =>
  [factors[0], 0, 0, 0, plus[0], 0, factors[1], 0, 0, plus[1], 0, 0, factors[2], 0, plus[2], 0, 0, 0, 1, 0] as const

function contrasted(by: number): ColourMatrix {
  const rest = (1 - by) / 2
  return scaled([by, by, by], [rest, rest, rest])
}

/** What can be changed by degrees, each from -1 to 1, in the order in which it is applied. */
const adjustments = {
  brightness: (by: number) => scaled([1 + 0.25 * by, 1 + 0.25 * by, 1 + 0.25 * by], [0.06 * by, 0.06 * by, 0.06 * by]),
  contrast: (by: number) => contrasted(1 + 0.5 * by),
  saturation: (by: number) => saturated(1 + by),
  warmth: (by: number) => scaled([1 + 0.15 * by, 1 + 0.02 * by, 1 - 0.15 * by]),
} satisfies Record<string, (by: number) => ColourMatrix>

export type Adjustment = keyof typeof adjustments
export const adjustmentNames = Object.keys(adjustments) as Adjustment[]

/** Moods that change all colours at once. */
export const filters = {
  morning: followedBy(saturated(0.9), scaled([1.08, 1.03, 0.94], [0.03, 0.02, 0.02])),
  honey: followedBy(saturated(1.1), scaled([1.12, 1.02, 0.8], [0.02, 0.01, 0.02])),
  meadow: followedBy(saturated(1.35), scaled([0.98, 1.05, 0.96])),
  seaside: followedBy(saturated(1.05), scaled([0.9, 1.01, 1.12], [0, 0.01, 0.02])),
  blossom: followedBy(contrasted(0.9), scaled([1.08, 0.96, 1.03], [0.03, 0.01, 0.03])),
  attic: followedBy(saturated(0.55), scaled([0.92, 0.86, 0.76], [0.11, 0.09, 0.08])),
  sepia: followedBy(saturated(0), scaled([1.07, 0.94, 0.76], [0.03, 0.01, 0])),
  newsprint: followedBy(saturated(0), contrasted(1.2)),
} satisfies Record<string, ColourMatrix>

export type FilterName = keyof typeof filters
export const filterNames = Object.keys(filters) as FilterName[]

interface Colours {
  adjustments: Partial<Record<Adjustment, number>>
  filter?: FilterName
}

/** All changes of colour as one. Nothing when there are none. */
export function colourMatrix({ adjustments: chosen, filter }: Colours): ColourMatrix | undefined {
  const steps = adjustmentNames.flatMap((name) => (chosen[name] ? [adjustments[name](chosen[name])] : []))
  if (filter) steps.push(filters[filter])
  return steps.length ? steps.reduce(followedBy) : undefined
}
