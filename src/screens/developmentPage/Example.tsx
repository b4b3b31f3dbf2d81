import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { btnDisabled, FONT_MONTSERRAT, txtMute } from '@/components/tokens'

/** Some states of one component under its name. */
export function Example({ name, row = false, children }: PropsWithChildren<{ name: string; row?: boolean }>) {
  return (
    <View style={styles.example}>
      <Text style={styles.name}>{name}</Text>
      <View style={row ? styles.row : styles.column}>{children}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  example: { padding: 15, borderBottomWidth: 1, borderColor: btnDisabled, gap: 15 },
  name: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: 12, color: txtMute },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 15 },
  column: { gap: 15 },
})
