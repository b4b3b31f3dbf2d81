/*
 * Lists the offered languages as a radio group in a modal and marks the stored one. A tap goes
 * through `choose`, which closes the modal and passes the locale on if it differs from the present
 * one. Changing the language is left to the caller.
 */
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import { black10, DeviceMetrics, foldersDefault, white } from '@/components/tokens'
import { useStoredLanguage } from '@/localization/languagesStorage'
import { useTranslation } from '@/localization/translate'
import { useOfferedLanguages } from './languages'

interface LanguagePickerModalProps {
  isShown: boolean
  close: () => void
  /** Told only of another language than the present one. */
  onChoose: (locale: string) => void
}

export function LanguagePickerModal({ isShown, close, onChoose }: LanguagePickerModalProps) {
  const { t } = useTranslation()
  const offered = useOfferedLanguages()
  const current = useStoredLanguage()

  const choose = (locale: string) => {
    // Comes first and in both cases, so tapping the present language just dismisses the list, and
    // another one is reported after the modal was asked to close.
    close()
    if (locale !== current) onChoose(locale)
  }

  return (
    <Modal isShown={isShown} closesByTapOutside label={t('Language')} onClose={close}>
      <View role="radiogroup" aria-label={t('Language')} style={styles.card}>
        {offered.map(({ title, locale }, position) => {
          // If the stored language is not among those offered, no row is marked.
          const isCurrent = locale === current
          return (
            <CustomPressable
              key={locale}
              role="radio"
              aria-checked={isCurrent}
              buttonStyle={[styles.row, position > 0 && styles.below, isCurrent && styles.current]}
              onPress={() => choose(locale)}
            >
              <Text variant={isCurrent ? 'bold16' : 'medium16'}>{title}</Text>
            </CustomPressable>
          )
        })}
      </View>
    </Modal>
  )
}

const styles = StyleSheet.create({
  card: { width: DeviceMetrics.window.width / 2, borderRadius: 20, overflow: 'hidden', backgroundColor: white },
  row: { minHeight: 54, paddingHorizontal: 10 },
  below: { borderTopWidth: 1, borderColor: black10 },
  current: { backgroundColor: foldersDefault },
})
