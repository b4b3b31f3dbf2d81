import { Image, type ImageStyle } from 'expo-image'
import { useState } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { files } from '@/platform/files'
import { Text } from '../Text'
import { albm3, FONT_MONTSERRAT, txtIcnDefault } from '../tokens'

interface AvatarProps {
  user: { nickname?: string | null; file_path?: string | null; media?: { file_path?: string | null } | null }
  size?: number
  /** Behind the letter that stands for a picture. */
  oneBackgroundColor?: ColorValue
  textColor?: ColorValue
  customStyles?: StyleProp<ViewStyle>
}

/** A person's picture, else the first letter of their name. */
export function Avatar({
  user,
  size = 30,
  oneBackgroundColor = albm3,
  textColor = txtIcnDefault,
  customStyles,
}: AvatarProps) {
  const path = user.file_path || user.media?.file_path
  /** The picture whose square form is not there, or not yet. */
  const [withoutSquare, setWithoutSquare] = useState<string>()
  const circle = { width: size, height: size, borderRadius: size / 2 }

  if (path) {
    const isLocal = files.isOnDevice(path)
    const whole = isLocal ? path : getCachedUrl(path)
    return (
      <Image
        source={isLocal || withoutSquare === path ? whole : whole.replace('.jpg', '_squared.jpg')}
        alt=""
        onError={() => setWithoutSquare(path)}
        style={[styles.place, circle, customStyles as StyleProp<ImageStyle>]}
      />
    )
  }

  const { nickname } = user
  const [letter = ''] = nickname ?? 'A'
  return (
    <View style={[styles.place, circle, { backgroundColor: oneBackgroundColor }, customStyles]}>
      <Text style={[styles.letter, { fontSize: size / 2, lineHeight: size, color: textColor }]}>
        {letter.toUpperCase()}
      </Text>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { marginLeft: 15, marginRight: 10 },
  letter: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, textAlign: 'center' },
})
