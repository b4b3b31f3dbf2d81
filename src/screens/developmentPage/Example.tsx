/*
 * Frames a group of samples: a small heading, then the children, closed by a line at the bottom.
 * Children stack in a column unless row is set, which puts them side by side.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { btnDisabled, txtMute } from '@/components/tokens'

/** Some states of one component under its name. */
export function Example({ name, row = false, children }: PropsWithChildren<{ name: string; row?: boolean }>) {
  return (
    <View style={styles.example}>
      <Text variant="semiBold12" style={styles.name}>
        {name}
      </Text>
      <View style={row ? styles.row : styles.column}>{children}</View>
    </View>
  )
}

/**
 * A row wraps onto further lines, so many small children still fit a narrow window.
 */
const styles = StyleSheet.create({
  example: { padding: 15, borderBottomWidth: 1, borderColor: btnDisabled, gap: 15 },
  name: { color: txtMute },
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 15 },
  column: { gap: 15 },
})
