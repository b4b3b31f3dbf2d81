import { StyleSheet, View } from 'react-native'
import { white } from '../tokens'

export const SheetBackground = () => <View style={[StyleSheet.absoluteFill, styles.white]} />

const styles = StyleSheet.create({
  white: { backgroundColor: white, borderTopLeftRadius: 25, borderTopRightRadius: 25 },
})
