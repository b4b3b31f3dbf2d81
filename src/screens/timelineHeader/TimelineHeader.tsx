import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Text } from '@/components/Text'
import { bgDefault, ELEMENTS_DIMENSIONS } from '@/components/tokens'
import { useCustomSelector } from '@/store'

/** Says whose Timeline or albums are on the screen. */
export function TimelineHeader() {
  const name = useCustomSelector((state) => state.baby_name)
  const { top } = useSafeAreaInsets()
  return (
    <View style={[styles.header, { paddingTop: top }]}>
      <Text variant="bold18">{name}</Text>
    </View>
  )
}

const styles = StyleSheet.create({
  header: {
    minHeight: ELEMENTS_DIMENSIONS.headerHeight,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: bgDefault,
  },
})
