import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Preloader } from '../widgets/Preloader'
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
  /** The main button is at work, and shows it. The question rests until then. */
  isBusy?: boolean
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
  isBusy = false,
  isResting = isBusy,
  extraButton,
  ...dialog
}: ConfirmModalProps) {
  const { t } = useTranslation()
  const title = buttonTitle ?? t('Confirm')
  return (
    <Dialog share={0.9} descriptionStyles={[styles.description, descriptionStyles]} isResting={isResting} {...dialog}>
      {confirmInput}
      {!hideButton && (
        <DialogButton
          aria-label={title}
          title={isBusy ? '' : title}
          disabled={disableButton || isResting}
          buttonStyle={buttonStyles}
          titleStyle={buttonTitleStyles}
          onPress={onConfirmPress}
        >
          <Preloader showPreloader={isBusy} isConfined />
        </DialogButton>
      )}
      {extraButton}
    </Dialog>
  )
}

const styles = StyleSheet.create({ description: { fontSize: 14 } })
