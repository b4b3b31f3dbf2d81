import { useRoute } from '@react-navigation/native'
import { Image } from 'expo-image'
import { StyleSheet, View } from 'react-native'
import { postById, useCustomSelector } from '@/store'

/** A photo on a screen of its own, and nothing else: what the viewer is measured against. */
export function BarePicture() {
  const { id } = useRoute().params as { id: string }
  const address = useCustomSelector(postById(id))?.media[0]?.file_path?.replace('.jpg', '_middle.jpg')
  return (
    <View testID="page" style={StyleSheet.absoluteFill}>
      <Image source={address} contentFit="contain" style={StyleSheet.absoluteFill} />
    </View>
  )
}
