import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'

export interface PictureProps {
  address: string
  onError?: () => void
}

/** Covers its parent with a picture, and draws nothing until it is there. For lists of thousands. */
export const Picture = ({ address, onError }: PictureProps) => (
  <Image
    source={address}
    recyclingKey={address}
    priority="high"
    alt=""
    onError={onError}
    style={StyleSheet.absoluteFill}
  />
)
