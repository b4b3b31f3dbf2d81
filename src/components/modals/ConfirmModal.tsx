import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Dialog, type DialogProps } from './Dialog'
import { DialogButton } from './DialogButton'

interface ConfirmModalProps extends Omit<DialogProps, 'share' | 'children'> {
  /** Stands between the text and the main button. */
  confirmInput?: ReactNode
  onConfirmPress?: () => void
  buttonTitle?: string
  buttonStyles?: StyleProp<ViewStyle>
  buttonTitleStyles?: StyleProp<TextStyle>
  hideButton?: boolean
  disableButton?: boolean
  /** Stands below the main button. */
  extraButton?: ReactNode
}

/** A question or a notice with one main button. */
export function ConfirmModal({
  descriptionStyles,
  confirmInput,
  onConfirmPress,
  buttonTitle,
  buttonStyles,
  buttonTitleStyles,
  hideButton = false,
  disableButton = false,
  extraButton,
  ...dialog
}: ConfirmModalProps) {
  const { t } = useTranslation()
  return (
    <Dialog share={0.9} descriptionStyles={[styles.description, descriptionStyles]} {...dialog}>
      {confirmInput}
      {!hideButton && (
        <DialogButton
          title={buttonTitle ?? t('Confirm')}
          disabled={disableButton || dialog.isResting}
          buttonStyle={buttonStyles}
          titleStyle={buttonTitleStyles}
          onPress={onConfirmPress}
        />
      )}
      {extraButton}
    </Dialog>
  )
}

const styles = StyleSheet.create({ description: { fontSize: 14 } })
