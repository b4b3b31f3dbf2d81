import { Image } from 'expo-image'
import { StyleSheet } from 'react-native'

interface TilePictureProps {
  address: string
  onError?: () => void
}

/** Fills its tile. Until it has arrived, and in its stead, the tile's own colour shows. */
export const TilePicture = ({ address, onError }: TilePictureProps) => (
  <Image source={address} recyclingKey={address} priority="high" alt="" onError={onError} style={styles.picture} />
)

const styles = StyleSheet.create({ picture: StyleSheet.absoluteFill })
