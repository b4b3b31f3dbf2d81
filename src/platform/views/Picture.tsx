import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'
import { useRetry } from './useRetry'

export interface PictureProps {
  address: string
  onError?: () => void
}

/** Covers its parent with a picture, and draws nothing until it is there. For lists of thousands. */
export function Picture({ address, onError }: PictureProps) {
  const [attempt, fail] = useRetry(onError)
  return (
    <Image
      key={attempt}
      source={address}
      recyclingKey={address}
      priority="high"
      accessibilityLabel=""
      onError={fail}
      style={StyleSheet.absoluteFill}
    />
  )
}
