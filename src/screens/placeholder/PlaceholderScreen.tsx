import { useNavigation, useRoute } from '@react-navigation/native'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault, FONT_MONTSERRAT, txtMute, white } from '@/components/tokens'

/** Stands where a screen is still to be built, and says so. */
export function PlaceholderScreen({ children }: PropsWithChildren) {
  const { name } = useRoute()
  const navigation = useNavigation()
  const isAboveAnother = (navigation.getState()?.routes.length ?? 0) > 1

  return (
    <View style={styles.screen}>
      <Text style={styles.name}>{name}</Text>
      <Text style={styles.note}>This screen is still to be built.</Text>
      {children}
      {isAboveAnother && <PlaceholderButton title="Back" onPress={navigation.goBack} />}
    </View>
  )
}

export const PlaceholderButton = ({ title, onPress }: { title: string; onPress: () => void }) => (
  <CustomPressable title={title} buttonStyle={styles.button} titleStyle={styles.buttonTitle} onPress={onPress} />
)

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 12, backgroundColor: bgDefault },
  name: { fontFamily: FONT_MONTSERRAT.BOLD, fontSize: 22, textAlign: 'center' },
  note: { fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: 14, color: txtMute, marginBottom: 12, textAlign: 'center' },
  button: { borderRadius: 28, paddingHorizontal: 28, paddingVertical: 16, backgroundColor: accentDefault },
  buttonTitle: { fontSize: 15, color: white },
})
