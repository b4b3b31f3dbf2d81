import { StyleSheet } from 'react-native'
import { white } from '@/assets/palette'
import { Path, Svg } from '@/platform/views/svg'

/** Light that falls across a badge, 80 by 104. */
export const BadgeShine = () => (
  <Svg viewBox="0 0 80 104" preserveAspectRatio="none" style={StyleSheet.absoluteFill} aria-hidden>
    <Path d="M-10 58L58 -10H80L-10 80Z" fill={white} opacity={0.22} />
    <Path d="M-10 92L92 -10H100L-10 100Z" fill={white} opacity={0.14} />
  </Svg>
)
