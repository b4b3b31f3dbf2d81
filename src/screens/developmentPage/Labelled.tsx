/*
 * Centres a small item above its name, on a background of its own. The name is held to one line,
 * so a long one is cut instead of making the item taller.
 */
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { Text } from '@/components/Text'
import { bgDefault, txtMute } from '@/components/tokens'

/** One of many small things, with its name below it. */
export const Labelled = ({ name, children }: PropsWithChildren<{ name: string }>) => (
  <View style={styles.labelled}>
    {children}
    <Text numberOfLines={1} style={styles.label}>
      {name}
    </Text>
  </View>
)

/**
 * The small muted label leaves the attention to the item above it.
 */
const styles = StyleSheet.create({
  labelled: { alignItems: 'center', gap: 5, backgroundColor: bgDefault },
  label: { fontSize: 10, color: txtMute },
})
