import type { ReactNode } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { bgDefault, btnDefault, txtDisabled } from '../tokens'
import { DialogCard } from './DialogCard'
import { Modal } from './Modal'

interface ConfirmModalProps {
  stateModal: boolean
  /** Called with false by whatever asks to close. */
  closeModal: (isShown: false) => void
  bgColor?: ColorValue
  title?: string
  /** Can hold spans in <bold>. */
  description?: string
  titleStyles?: StyleProp<TextStyle>
  descriptionStyles?: StyleProp<TextStyle>
  icon?: ReactNode
  iconStyles?: StyleProp<ViewStyle>
  hideCross?: boolean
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
  closeByTapOnOverlay?: boolean
}

/** A question or a notice with one main button. */
export function ConfirmModal({
  stateModal,
  closeModal,
  bgColor,
  title,
  description,
  titleStyles,
  descriptionStyles,
  icon,
  iconStyles,
  hideCross = false,
  confirmInput,
  onConfirmPress,
  buttonTitle,
  buttonStyles,
  buttonTitleStyles,
  hideButton = false,
  disableButton = false,
  extraButton,
  closeByTapOnOverlay,
}: ConfirmModalProps) {
  const { t } = useTranslation()
  const close = () => closeModal(false)

  return (
    <Modal isShown={stateModal} onClose={close} closesByTapOutside={closeByTapOnOverlay} label={title}>
      <DialogCard
        color={bgColor}
        onClose={hideCross ? undefined : close}
        icon={icon}
        iconStyle={iconStyles}
        title={title}
        titleStyle={titleStyles}
        description={description}
        descriptionStyle={descriptionStyles}
      >
        {confirmInput}
        {!hideButton && (
          <CustomPressable
            title={buttonTitle ?? t('Confirm')}
            disabled={disableButton}
            buttonStyle={[dialogButton.button, disableButton && styles.disabled, buttonStyles]}
            titleStyle={[dialogButton.title, disableButton && styles.disabledTitle, buttonTitleStyles]}
            onPress={onConfirmPress}
          />
        )}
        {extraButton}
      </DialogCard>
    </Modal>
  )
}

/** The main button of a dialog. */
export const dialogButton = StyleSheet.create({
  button: { width: '100%', height: 51, marginTop: 24, borderRadius: 46, backgroundColor: btnDefault },
  title: { fontSize: 18 },
})

const styles = StyleSheet.create({
  disabled: { backgroundColor: bgDefault },
  disabledTitle: { color: txtDisabled },
})
