import { Image, type ImageStyle } from 'expo-image'
import { useEffect, useState } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { useIsConnected } from '@/platform/device/network'
import { files } from '@/platform/files'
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
  const isConnected = useIsConnected()
  useEffect(() => {
    if (isConnected) setMissing((addresses) => (addresses.length ? [] : addresses))
  }, [isConnected])
  const picture = path && sourcesOf(path).find((address) => !missing.includes(address))
  const circle = { width: size, height: size, borderRadius: size / 2 }

  if (picture) {
    return (
      <Image
        source={picture}
        accessibilityLabel=""
        onError={() => setMissing((addresses) => [...addresses, picture])}
        style={[circle, customStyles as StyleProp<ImageStyle>]}
      />
    )
  }

  const { nickname } = user
  const [letter = ''] = nickname ?? 'A'
  return (
    <View aria-hidden style={[circle, { backgroundColor: oneBackgroundColor }, customStyles]}>
      <Text style={[styles.letter, { fontSize: letterSize, lineHeight: size, color: textColor }]}>
        {letter.toUpperCase()}
      </Text>
    </View>
  )
}

function sourcesOf(path: string) {
  if (files.isOnDevice(path)) return [path]
  const whole = getCachedUrl(path)
  return [whole.replace('.jpg', '_squared.jpg'), whole]
}

const styles = StyleSheet.create({ letter: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, textAlign: 'center' } })
