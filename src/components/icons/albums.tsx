/*
 * Holds the line icons for albums, each a path on LineDrawing. Where a drawing isn't square it
 * gives its own viewBox, which LineDrawing spreads after the one made from its grid, so it
 * replaces that one.
 */
import { Path, type SvgProps } from '@/platform/views/svg'
import { txtIcnDefault, white } from '../tokens/colors'
import { LineDrawing } from './LineDrawing'

/** Two cherries. */
export const CherryIcon = (surface: SvgProps) => (
  <LineDrawing width={28} height={29} viewBox="0 0 28 29" {...surface}>
    <Path d="M13 20.5a4.5 4.5 0 1 1-9 0 4.5 4.5 0 0 1 9 0ZM24 22.5a4.5 4.5 0 1 1-9 0 4.5 4.5 0 0 1 9 0ZM9.5 16.2C10 11.5 12 7.5 16.5 4.5c1 4.5 2 9 2.7 13.5M16.5 4.5c3-1.7 6-1.3 8 1-2.6 1.9-5.6 1.7-8-1Z" />
  </LineDrawing>
)

/**
 * `fill` is taken out of the rest and becomes the stroke; left in, it would also reach the Svg as
 * a real fill. A `stroke` from the caller is spread later and wins over it.
 */
export const PlusFolderIcon = ({ fill = txtIcnDefault, ...surface }: SvgProps) => (
  <LineDrawing width={29} height={28} viewBox="0 0 29 28" stroke={fill} {...surface}>
    <Path d="M14.5 6v16M6.5 14h16" />
  </LineDrawing>
)

/** Takes something away. `fill` is its colour, in each of these. */
export const RemoveIcon = ({ fill = white, ...surface }: SvgProps) => (
  <LineDrawing width={27} height={28} viewBox="0 0 27 28" strokeWidth={2.5} stroke={fill} {...surface}>
    <Path d="m8.5 9 10 10m0-10-10 10" />
  </LineDrawing>
)

/**
 * Like RemoveIcon, but with shorter and thinner bars, in ink by default.
 */
export const LittleCross = ({ fill = txtIcnDefault, ...surface }: SvgProps) => (
  <LineDrawing width={27} height={27} viewBox="0 0 27 27" stroke={fill} {...surface}>
    <Path d="m9.5 9.5 8 8m0-8-8 8" />
  </LineDrawing>
)

/** More than one thing lies in a card. */
export const CountCards = ({ stroke = white, ...surface }: SvgProps) => (
  <LineDrawing grid={24} stroke={stroke} {...surface}>
    <Path d="M6.5 9.5h8a2.5 2.5 0 0 1 2.5 2.5v6a2.5 2.5 0 0 1-2.5 2.5h-8A2.5 2.5 0 0 1 4 18v-6a2.5 2.5 0 0 1 2.5-2.5ZM7 6.5h10a3 3 0 0 1 3 3v8M10 3.5h8.5a4 4 0 0 1 4 4V14" />
  </LineDrawing>
)
