/*
 * A text button that leads to logging in, with part of its label emphasised. The parent decides
 * what a press does, and the whole area reacts, not just the underlined words.
 */
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { RichText } from '@/components/RichText'
import { FONT_MONTSERRAT } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { scaled, scaledText } from './scaled'

/** The way in for those who have an account. */
export function LoginTextButton({ onPress }: { onPress: () => void }) {
  const { t } = useTranslation()
  return (
    <CustomPressable buttonStyle={styles.button} testID="loginTextButton" onPress={onPress}>
      <RichText style={styles.text} tags={tags}>
        {t('placeholderLoginButtonText')}
      </RichText>
    </CustomPressable>
  )
}

/**
 * The key has to match the tag used inside the translated label, in every language.
 */
const tags = { touch: { fontFamily: FONT_MONTSERRAT.BOLD, textDecorationLine: 'underline' } } as const

const styles = StyleSheet.create({
  button: { minHeight: 48, marginTop: scaled(10) },
  text: { fontFamily: FONT_MONTSERRAT.SEMI_BOLD, fontSize: scaledText(16), textAlign: 'center' },
})
