import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'
import { useRetry } from './useRetry'

export interface PictureProps {
  address: string
  /** It covers its parent unless it is to be seen whole. */
  fit?: 'cover' | 'contain'
  onError?: () => void
}

/** Fills its parent with a picture, and draws nothing until it is there. For lists of thousands. */
export function Picture({ address, fit = 'cover', onError }: PictureProps) {
  const [attempt, fail] = useRetry(onError)
  return (
    <Image
      key={attempt}
      source={address}
      recyclingKey={address}
      priority="high"
      contentFit={fit}
      accessibilityLabel=""
      onError={fail}
      style={StyleSheet.absoluteFill}
    />
  )
}
