import { soft } from '../../drawing/shapes.ts'
import { write } from './lettering.ts'
import { cutOut, ease, type Layer, middle } from './stage.ts'

interface Label {
  x: number
  y: number
  width: number
  /** What it may take at most. */
  height: number
  size?: number
  /** The paper's colour. */
  paper?: string
  ink?: string
  /** When it comes. */
  from?: number
  weight?: number
}

/** For how many seconds a text stays: somebody who reads slowly comes to its end, and has a moment to be moved. */
export const readingTime = (text: string) => 2.6 + 0.045 * text.length

/** A text on its own piece of paper, so that it can be read before anything. There is none without a text. */
export async function label(text: string, given: Label): Promise<Layer[]> {
  const { x, y, width, size = 88, paper = '#fffdf8', ink = '#251934', from = 0.4, weight } = given
  const border = 44
  const inside = { width: width - 2 * border, height: given.height - 2 * border }
  const { picture: words, lines } = await write(text, { ...inside, colour: ink, size, weight })
  if (!lines) return []
  const height = Math.round(lines + 2 * border)
  const round = Math.min(46, height / 2)
  const shape = `M${round} 0H${width - round}Q${width} 0 ${width} ${round}V${height - round}Q${width} ${height} ${width - round} ${height}H${round}Q0 ${height} 0 ${height - round}V${round}Q0 0 ${round} 0z`
  const sheet = await cutOut(
    `<path d="${shape}" transform="translate(14 24)" fill="#2a1140" opacity=".16"/>
     <g transform="translate(14 14)"><path d="${shape}" fill="${paper}"/></g>`,
    width + 28,
    height + 40,
  )
  const come = (time: number) => {
    const part = ease((time - from) / 0.9)
    return { opacity: part, rise: (1 - part) * 26 }
  }
  const layer = (picture: typeof sheet, down: number): Layer => ({
    picture,
    at: (time) => {
      const { opacity, rise } = come(time)
      return { ...middle(picture, x, y + down + rise), opacity }
    },
  })
  return [layer(sheet, 6), layer(words, 0)]
}

/** A ribbon of one colour, as it hangs from a badge. */
export const ribbon = (colour: string) => soft('M-26 0L26 0L30 120L0 92L-30 120z', colour)
