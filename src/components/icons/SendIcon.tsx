/*
 * Draws a white upward arrow on an accent disc that touches all four sides of its grid of 40.
 */
import { Circle, Path, type SvgProps } from '@/platform/views/svg'
import { accentDefault, white } from '../tokens/colors'
import { LineDrawing } from './LineDrawing'

/**
 * The disc turns off the inherited stroke, which would otherwise stick out past the edge and be
 * cut.
 */
export const SendIcon = (surface: SvgProps) => (
  <LineDrawing grid={40} stroke={white} {...surface}>
    <Circle cx={20} cy={20} r={20} fill={accentDefault} stroke="none" />
    <Path d="M20 28V12m-6.5 6.5L20 12l6.5 6.5" />
  </LineDrawing>
)
