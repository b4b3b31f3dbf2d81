import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Image } from '@/platform/views/Image'

/** The name of a brand as it writes it, at the left. */
export const BrandLogo = ({
  address,
  name,
  style,
}: {
  address: string
  name: string
  style?: StyleProp<ViewStyle>
}) => (
  <View style={[styles.place, style]}>
    <Image source={address} accessibilityLabel={name} contentFit="contain" contentPosition="left" style={styles.logo} />
  </View>
)

const styles = StyleSheet.create({ place: { width: 119, maxWidth: '80%', height: 28 }, logo: { flex: 1 } })
