/*
 * Wraps the common dialog and adds one optional button below its content. Whatever the button does
 * not use goes to the dialog unchanged.
 */
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Dialog, type DialogProps } from '../modals/Dialog'
import { DialogButton } from '../modals/DialogButton'
import { bgDefault } from '../tokens'

/**
 * `children` is left out because the button takes that place, and `share` so that callers cannot
 * pass it.
 */
interface SuccessModalProps extends Omit<DialogProps, 'share' | 'children'> {
  onConfirmPress?: () => void
  buttonTitle?: string
  buttonStyles?: StyleProp<ViewStyle>
  buttonTitleStyles?: StyleProp<TextStyle>
  hideButton?: boolean
}

/** Tells that something has worked out. */
export function SuccessModal({
  onConfirmPress,
  buttonTitle,
  buttonStyles,
  buttonTitleStyles,
  hideButton = false,
  ...dialog
}: SuccessModalProps) {
  const { t } = useTranslation()
  // Only a missing title falls back to "Confirm". The caller's styles come after the defaults and
  // win. The button runs `onConfirmPress` alone, so closing is up to that handler.
  return (
    <Dialog {...dialog}>
      {!hideButton && (
        <DialogButton
          title={buttonTitle ?? t('Confirm')}
          buttonStyle={[styles.button, buttonStyles]}
          titleStyle={[styles.buttonTitle, buttonTitleStyles]}
          onPress={onConfirmPress}
        />
      )}
    </Dialog>
  )
}

const styles = StyleSheet.create({ button: { backgroundColor: bgDefault }, buttonTitle: { fontSize: 14 } })
