import { StyleSheet } from 'react-native'
import { Text } from '../Text'
import { ELEMENTS_DIMENSIONS, FONT_MONTSERRAT } from '../tokens'

/** Names a detail of an entry. All of them stand in one column. */
export const DetailLabel = ({ children }: { children: string }) => (
  <Text style={styles.label}>{children.toUpperCase()}</Text>
)

const { labelWidth, labelMargin } = ELEMENTS_DIMENSIONS

const styles = StyleSheet.create({
  label: { flexShrink: 0, width: labelWidth, marginEnd: labelMargin, fontFamily: FONT_MONTSERRAT.BOLD, fontSize: 11 },
})
