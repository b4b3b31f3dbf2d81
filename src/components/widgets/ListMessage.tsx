/*
 * Draws one centred text in a rounded box. It takes a plain string and translates nothing, so the
 * caller hands in the finished words.
 */
import { StyleSheet, View } from 'react-native'
import { Text } from '../Text'
import { btnDisabled } from '../tokens'

/** Stands where a list has nothing to show. */
export const ListMessage = ({ children }: { children: string }) => (
  <View style={styles.box}>
    <Text variant="semiBold14" style={styles.text}>
      {children}
    </Text>
  </View>
)

const styles = StyleSheet.create({
  box: { marginHorizontal: 15, marginTop: 35, padding: 15, borderRadius: 8, backgroundColor: btnDisabled },
  text: { textAlign: 'center' },
})
