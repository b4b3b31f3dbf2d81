/*
 * Draws the two states of a checkbox on one surface with one square, so that switching between
 * them moves nothing.
 */
import { memo } from 'react'
import { Path, Rect, Svg, type SvgProps } from '@/platform/views/svg'
import { accentDefault, btnDisabled, white } from '../tokens/colors'

/**
 * Callers' props come last and can replace the size.
 */
const Box = (surface: SvgProps) => (
  <Svg width={28} height={29} viewBox="0 0 28 29" fill="none" aria-hidden {...surface} />
)
/**
 * Centred in the box: 4.667 + 18.667 + 4.667 gives 28 across.
 */
const square = { x: 4.667, y: 5.167, width: 18.667, height: 18.667, rx: 4.667 }

/**
 * The tick sets its own round ends, since Box gives none.
 */
export const CheckboxCheckedIcon = memo(function CheckboxCheckedIcon(surface: SvgProps) {
  return (
    <Box {...surface}>
      <Rect {...square} fill={accentDefault} />
      <Path
        d="m9.5 14.75 3.25 3.25 6-6.5"
        stroke={white}
        strokeWidth={2}
        strokeLinecap="round"
        strokeLinejoin="round"
      />
    </Box>
  )
})

/**
 * Half of the stroke falls outside the square, so this one looks about 1 unit larger on each side.
 */
export const CheckboxUncheckedIcon = memo(function CheckboxUncheckedIcon(surface: SvgProps) {
  return (
    <Box {...surface}>
      <Rect {...square} stroke={btnDisabled} strokeWidth={2} />
    </Box>
  )
})
