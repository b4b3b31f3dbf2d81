/*
 * Frames a silhouette in a ringed disc and puts a plus sign on top. Children inherit fill and
 * stroke from the colour given and are drawn around an origin near the middle of the disc. The
 * plus comes last and has the colour of the disc, so it looks cut out of the silhouette.
 */
import type { PropsWithChildren } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { Circle, G, Path, Svg } from '@/platform/views/svg'
import { btnDisabled } from '../../tokens/colors'

export const petGrey = '#B8B7C8'

export interface PlaceholderProps {
  style?: StyleProp<ViewStyle>
}

/** A silhouette that asks for a photo. */
export function Placeholder({ color, style, children }: PropsWithChildren<PlaceholderProps & { color: string }>) {
  return (
    <Svg width={90} height={90} viewBox="0 0 90 90" style={style} aria-hidden>
      <Circle cx={45} cy={45} r={44} fill="none" stroke={btnDisabled} strokeWidth={2} />
      <Circle cx={45} cy={45} r={41} fill={btnDisabled} />
      <G transform="translate(45 47) scale(0.56)" fill={color} stroke={color} strokeWidth={3} strokeLinejoin="round">
        {children}
      </G>
      <Path d="M45 43V57M38 50H52" stroke={btnDisabled} strokeWidth={3.4} strokeLinecap="round" />
    </Svg>
  )
}
