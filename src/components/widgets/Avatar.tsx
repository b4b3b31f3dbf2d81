import { Image, type ImageStyle } from 'expo-image'
import { useState } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { files } from '@/platform/files'
import { useRetry } from '@/platform/views/useRetry'
import { Text } from '../Text'
import { albm3, FONT_MONTSERRAT, txtIcnDefault } from '../tokens'

interface AvatarProps {
  user: { nickname?: string | null; file_path?: string | null; media?: { file_path?: string | null } | null }
  size?: number
  /** Behind the letter that stands for a picture. */
  oneBackgroundColor?: ColorValue
  textColor?: ColorValue
  letterSize?: number
  customStyles?: StyleProp<ViewStyle>
}

/** A person's picture, else the first letter of their name. */
export function Avatar({
  user,
  size = 30,
  oneBackgroundColor = albm3,
  textColor = txtIcnDefault,
  letterSize = size / 2,
  customStyles,
}: AvatarProps) {
  const path = user.file_path || user.media?.file_path
  /** A square form is not there at once, and a file of another device never. */
  const [missing, setMissing] = useState<readonly string[]>([])
  const address = path && sourcesOf(path).find((source) => !missing.includes(source))
  const [attempt, retry] = useRetry(address, () => address && setMissing((others) => [...others, address]))
  /** The path whose picture comes later than it should. */
  const [late, setLate] = useState<string>()
  const circle = { width: size, height: size, borderRadius: size / 2 }

  const draw = (style: StyleProp<ViewStyle>) =>
    address && (
      <Image
        key={attempt}
        source={address}
        recyclingKey={user.nickname} // or the former person's picture would stay beside this name until theirs has come
        accessibilityLabel=""
        onError={async () => (await retry()) && setLate(path)}
        style={style as StyleProp<ImageStyle>}
      />
    )
  if (address && late !== path) return draw([circle, customStyles])

  const { nickname } = user
  const [letter = ''] = nickname ?? 'A'
  return (
    <View aria-hidden style={[circle, { backgroundColor: oneBackgroundColor }, customStyles]}>
      <Text style={[styles.letter, { fontSize: letterSize, lineHeight: size, color: textColor }]}>
        {letter.toUpperCase()}
      </Text>
      {draw([circle, styles.picture])}
    </View>
  )
}

function sourcesOf(path: string) {
  if (files.isOnDevice(path)) return [path]
  const whole = getCachedUrl(path)
  return [whole.replace('.jpg', '_squared.jpg'), whole]
}

const styles = StyleSheet.create({
  letter: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, textAlign: 'center' },
  /** Covers the letter once it has come. */
  picture: { position: 'absolute', top: 0, left: 0 },
})
