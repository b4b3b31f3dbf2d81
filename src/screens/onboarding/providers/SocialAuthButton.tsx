/*
 * Draws a wide white button with a title and an icon on the left; what a tap does and when it is
 * disabled is up to the caller.
 */
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { ELEMENTS_DIMENSIONS, white } from '@/components/tokens'

interface SocialAuthButtonProps {
  title: string
  icon: ReactNode
  disabled: boolean
  testID?: string
  func: () => void
}

/** One of the ways to have an account. */
export const SocialAuthButton = ({ title, icon, disabled, testID, func }: SocialAuthButtonProps) => (
  <CustomPressable
    title={title}
    disabled={disabled}
    pressedOpacity={0.6}
    buttonStyle={styles.button}
    titleStyle={styles.title}
    testID={testID}
    onPress={func}
  >
    <View style={styles.icon}>{icon}</View>
  </CustomPressable>
)

/**
 * The icon is taken out of the layout, so its size cannot shift the title. It starts at 30 and the
 * title's area at 60, which leaves room for an icon 30 wide.
 */
const styles = StyleSheet.create({
  button: {
    width: ELEMENTS_DIMENSIONS.buttonAndInputWidth,
    height: ELEMENTS_DIMENSIONS.buttonHeight,
    paddingLeft: 60,
    paddingRight: 30,
    borderRadius: 55,
    backgroundColor: white,
  },
  title: { fontSize: 16, textAlign: 'center' },
  icon: { position: 'absolute', left: 30 },
})
