import { isValidElement, type ReactElement } from 'react'
import { StyleSheet, View } from 'react-native'
import { white } from '../tokens'
import { CustomBackground, type GradientRecord } from '../widgets/CustomBackground'

/** Or what fills the sheet by itself. */
export type SheetColor = string | GradientRecord | ReactElement

/** Round at its top only: the rest of the corners lie below the screen. */
export const SheetBackground = ({ color = white, isRaised }: { color?: SheetColor; isRaised?: boolean }) => (
  <View style={[styles.sheet, isRaised && styles.raised]}>
    <View style={styles.fill}>{isValidElement(color) ? color : <CustomBackground color={color} />}</View>
  </View>
)

const styles = StyleSheet.create({
  sheet: { ...StyleSheet.absoluteFill, borderTopLeftRadius: 25, borderTopRightRadius: 25, overflow: 'hidden' },
  raised: { boxShadow: '0 0 10px #00000040' },
  fill: { ...StyleSheet.absoluteFill, bottom: -25 },
})
