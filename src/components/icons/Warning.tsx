/*
 * Draws a warning triangle in layers: colour, shade, highlight, outline and exclamation mark.
 */
import { memo } from 'react'
import { Path, Svg, type SvgProps } from '@/platform/views/svg'
import { albm2, txtIcnDefault, white } from '../tokens'

/**
 * Shared by the fill and the outline, which therefore keep the same edge.
 */
const triangle = 'M21.4 4.1 3.6 36.4c-1.6 2.9.5 6.3 3.7 6.3h35.4c3.2 0 5.3-3.4 3.7-6.3L28.6 4.1c-1.6-2.8-5.6-2.8-7.2 0Z'

/**
 * The outline follows the shade and covers its border. The dot of the exclamation mark is a line
 * of .2 that its round ends make visible.
 */
export const Warning = memo(function Warning(surface: SvgProps) {
  return (
    <Svg width={50} height={45} viewBox="0 0 50 45" fill="none" strokeLinecap="round" aria-hidden {...surface}>
      <Path d={triangle} fill={albm2} />
      <Path
        d="M28.6 4.1 46.4 36.4c1.6 2.9-.5 6.3-3.7 6.3h-9.2c5-1.5 6-5.5 3.9-9.7L25 2c1.4 0 2.8.7 3.6 2.1Z"
        fill={txtIcnDefault}
        opacity={0.15}
      />
      <Path d="M8.5 34.5 19.5 14.5" stroke={white} strokeOpacity={0.68} strokeWidth={2.5} />
      <Path d={triangle} stroke={txtIcnDefault} strokeWidth={2} />
      <Path d="M25 15.5v12M25 34v.2" stroke={txtIcnDefault} strokeWidth={4} />
    </Svg>
  )
})
