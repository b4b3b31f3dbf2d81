/*
 * Gathers icons for one import: three are passed on under shorter names, three are drawn here with
 * LineDrawing.
 */
import { Circle, Path, Rect, type SvgProps } from '@/platform/views/svg'
import { LineDrawing } from './LineDrawing'

export { EyeOpennedIcon as Eye } from './drawings/EyeOpennedIcon'
export { NewComment as Comment } from './viewer/NewComment'
export { NewHeart as Like } from './viewer/NewHeart'

/**
 * Pairing 5 and 16 for x and y gives four squares; at 7 wide, they leave 4 units between them.
 */
export const MomentsIcon = (surface: SvgProps) => (
  <LineDrawing {...surface}>
    {[5, 16].flatMap((x) => [5, 16].map((y) => <Rect key={`${x} ${y}`} x={x} y={y} width={7} height={7} rx={2} />))}
  </LineDrawing>
)

export const AddContent = (surface: SvgProps) => (
  <LineDrawing {...surface}>
    <Circle cx={14} cy={14} r={9.5} />
    <Path d="M14 9.75v8.5M9.75 14h8.5" />
  </LineDrawing>
)

/**
 * The last stroke, only 0.05 long, is the dot of the question mark.
 */
export const QuestionIcon = (surface: SvgProps) => (
  <LineDrawing {...surface}>
    <Circle cx={14} cy={14} r={9.5} />
    <Path d="M11.25 11.75c0-1.6 1.2-2.75 2.8-2.75s2.8 1.1 2.8 2.6c0 2-2.85 2.2-2.85 4.15M14 18.75v.05" />
  </LineDrawing>
)
