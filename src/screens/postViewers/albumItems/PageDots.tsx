import { StyleSheet, View } from 'react-native'
import { black10, txtIcnDefault, white45 } from '@/components/tokens'

/** One dot for each item of a card; that of the item in view is a bar. */
export const PageDots = ({ count, index }: { count: number; index: number }) => (
  <View style={styles.row}>
    {Array.from({ length: count }, (_, at) => (
      <View key={at} style={[styles.dot, at === index && styles.current]} />
    ))}
  </View>
)

/** Above the name of the card and the caption, which are 35 high each. */
const bottom = 78

const styles = StyleSheet.create({
  row: {
    position: 'absolute',
    start: 15,
    bottom,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 5,
    padding: 5,
    borderRadius: 9,
    backgroundColor: white45,
    pointerEvents: 'none',
  },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: black10 },
  current: { width: 16, backgroundColor: txtIcnDefault },
})
