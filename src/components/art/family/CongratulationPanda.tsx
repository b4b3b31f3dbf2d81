/*
 * Stacks three layers: a drawing with the panda and a white disc, the avatar on that disc, and a
 * second drawing whose two thick strokes lie over the avatar's edges like paws. Both drawings use
 * the same 224 by 212 canvas, which keeps the paws in line with the panda. The style goes to the
 * outer view, while the other props reach only the first drawing.
 */
import { StyleSheet, View } from 'react-native'
import { heart } from '@/assets/outlines'
import { ink, lilac, white } from '@/assets/palette'
import { Circle, Path, Svg, type SvgProps } from '@/platform/views/svg'
import { Avatar } from '../../widgets/Avatar'
import { Panda } from '../characters/Panda'

interface CongratulationPandaProps extends SvgProps {
  imageUri?: string | null
  nickname?: string | null
  removeHeart?: boolean
}

/** The panda shows the picture of a child, 224 by 212. */
export const CongratulationPanda = ({
  imageUri,
  nickname,
  removeHeart = false,
  style,
  ...surface
}: CongratulationPandaProps) => (
  <View style={[styles.place, style]}>
    <Svg width={224} height={212} viewBox="0 0 224 212" aria-hidden {...surface}>
      <Panda transform="translate(90.5 79) scale(1.36)" mood="joyful" />
      <Circle cx={90.5} cy={164.5} r={39.5} fill={white} stroke={ink} strokeWidth={3} />
      <Circle cx={90.5} cy={164.5} r={37} fill="none" stroke={lilac} strokeWidth={3} />
      {!removeHeart && <Path d={heart} fill="#FFDED7" transform="translate(192 44) rotate(14) scale(0.5)" />}
    </Svg>
    <View style={styles.avatar}>
      <Avatar user={{ nickname, file_path: imageUri }} size={73} />
    </View>
    <Svg width={224} height={212} viewBox="0 0 224 212" style={StyleSheet.absoluteFill} aria-hidden>
      <Path
        d="M45 146C37 155 38 167 46 171M136 146C144 155 143 167 135 171"
        fill="none"
        stroke={ink}
        strokeWidth={16}
        strokeLinecap="round"
      />
    </Svg>
  </View>
)

/**
 * The avatar of 73 is centred on the disc: 54 + 73 / 2 = 90.5 and 128 + 73 / 2 = 164.5.
 */
const styles = StyleSheet.create({
  place: { width: 224, height: 212 },
  avatar: { position: 'absolute', left: 54, top: 128 },
})
