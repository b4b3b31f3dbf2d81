/*
 * Shows the name of the current route, a note, whatever children are passed in and, where there is
 * somewhere to return to, a Back button. The name comes from navigation and not from a prop, so
 * one component can serve many routes. PlaceholderButton is exported as well, so that screens
 * adding their own actions look the same.
 */
import { useNavigation, useRoute } from '@react-navigation/native'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault, txtMute, white } from '@/components/tokens'

/** Stands where a screen is still to be built, and says so. */
export function PlaceholderScreen({ children }: PropsWithChildren) {
  // Needs a surrounding navigator screen: the hook throws when there is no route.
  const { name } = useRoute()
  const navigation = useNavigation()
  // A missing state counts as 0 routes. One route gives no Back button, two or more do.
  const isAboveAnother = (navigation.getState()?.routes.length ?? 0) > 1

  return (
    <View style={styles.screen}>
      <Text variant="bold22" style={styles.name}>
        {name}
      </Text>
      <Text variant="medium14" style={styles.note}>
        This screen is still to be built.
      </Text>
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
  name: { textAlign: 'center' },
  note: { color: txtMute, marginBottom: 12, textAlign: 'center' },
  button: { borderRadius: 28, paddingHorizontal: 28, paddingVertical: 16, backgroundColor: accentDefault },
  buttonTitle: { fontSize: 15, color: white },
})
