import { Image, StyleSheet } from 'react-native'
import { deviceSize } from '../device/deviceSize'

interface SplashPictureProps {
  /** It is there, or can't be had. */
  onLoadEnd: () => void
}

/** The picture that the system shows while the app starts. */
export const SplashPicture = ({ onLoadEnd }: SplashPictureProps) => (
  <Image source={require('@/assets/images/splash.png')} onLoadEnd={onLoadEnd} style={styles.picture} />
)

const { width, height } = deviceSize().screen
const styles = StyleSheet.create({ picture: { position: 'absolute', width, height } })
