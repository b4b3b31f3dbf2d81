import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'
import { useRetry } from './useRetry'

export interface PictureProps {
  address: string
  /** The id of what it shows. The picture before stays until another one of the same thing has arrived. */
  of?: string
  /** It covers its parent unless it is to be seen whole. */
  fit?: 'cover' | 'contain'
  onError?: () => void
}

/** Fills its parent with a picture, and draws nothing until it is there. For lists of thousands. */
export function Picture({ address, of = address, fit = 'cover', onError }: PictureProps) {
  const [attempt, fail] = useRetry(address, onError)
  return (
    <Image
      key={attempt}
      source={address}
      recyclingKey={of}
      priority="high"
      contentFit={fit}
      accessibilityLabel=""
      onError={fail}
      style={StyleSheet.absoluteFill}
    />
  )
}
