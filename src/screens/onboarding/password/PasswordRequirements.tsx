/*
 * Shows a row for each requirement and colours its badge by whether the given password meets it.
 * It keeps no state and relies on the parent to pass the text again after each change. Nothing
 * here holds back a submit; that is up to the rules of the fields.
 */
import { type ColorValue, StyleSheet, View } from 'react-native'
import { patternLowerAndUpperCase, patternNumber } from '@/components/forms/rules'
import { Icon } from '@/components/icons/Icon'
import { Text } from '@/components/Text'
import { white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/**
 * Rows appear in this order, and the translation key serves as React key too, so it must be
 * unique. "Panda27" has seven characters and fails the first test, "Panda2027" has nine and
 * passes.
 */
const requirements = [
  ['passwordRequirement4', (password: string) => password.length >= 8],
  ['passwordRequirement1', (password: string) => patternLowerAndUpperCase.test(password)],
  ['passwordRequirement2', (password: string) => patternNumber.test(password)],
] as const

interface PasswordRequirementsProps {
  password: string
  metColor: ColorValue
  unmetColor: ColorValue
}

/** What a new password needs, ticked off while it is typed. */
export function PasswordRequirements({ password, metColor, unmetColor }: PasswordRequirementsProps) {
  const { t } = useTranslation()
  // Each test runs twice per row, so the patterns must do without the g flag, with which a RegExp
  // remembers its position between calls.
  return (
    <View style={styles.list}>
      {requirements.map(([text, isMet]) => (
        <View
          key={text}
          role="checkbox"
          aria-checked={isMet(password)}
          aria-label={t(text)}
          aria-disabled
          style={styles.row}
        >
          <View style={[styles.badge, { backgroundColor: isMet(password) ? metColor : unmetColor }]}>
            <Icon name="checkmark" fill={white} stroke={white} />
          </View>
          <Text variant="medium14" style={styles.text}>
            {t(text)}
          </Text>
        </View>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  list: { gap: 10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  badge: { width: 24, height: 24, borderRadius: 12, alignItems: 'center', justifyContent: 'center' },
  text: { flexShrink: 1 },
})
