import type { ReactNode } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { dialogButton } from '../modals/ConfirmModal'
import { DialogCard } from '../modals/DialogCard'
import { Modal } from '../modals/Modal'
import { bgDefault } from '../tokens'

interface SuccessModalProps {
  stateModal: boolean
  closeModal: (isShown: false) => void
  bgColor?: ColorValue
  title?: string
  description?: string
  onConfirmPress?: () => void
  buttonTitle?: string
  buttonStyles?: StyleProp<ViewStyle>
  buttonTitleStyles?: StyleProp<TextStyle>
  icon?: ReactNode
  iconStyles?: StyleProp<ViewStyle>
  hideCross?: boolean
  hideButton?: boolean
}

/** Tells that something has worked out. */
export function SuccessModal({
  stateModal,
  closeModal,
  bgColor,
  title,
  description,
  onConfirmPress,
  buttonTitle,
  buttonStyles,
  buttonTitleStyles,
  icon,
  iconStyles,
  hideCross = false,
  hideButton = false,
}: SuccessModalProps) {
  const { t } = useTranslation()
  const close = () => closeModal(false)

  return (
    <Modal isShown={stateModal} onClose={close} label={title}>
      <DialogCard
        share={0.95}
        color={bgColor}
        onClose={hideCross ? undefined : close}
        icon={icon}
        iconStyle={iconStyles}
        title={title}
        description={description}
        descriptionStyle={styles.description}
      >
        {!hideButton && (
          <CustomPressable
            title={buttonTitle ?? t('Confirm')}
            buttonStyle={[dialogButton.button, styles.button, buttonStyles]}
            titleStyle={[styles.buttonTitle, buttonTitleStyles]}
            onPress={onConfirmPress}
          />
        )}
      </DialogCard>
    </Modal>
  )
}

const styles = StyleSheet.create({
  description: { fontSize: 15 },
  button: { backgroundColor: bgDefault },
  buttonTitle: { fontSize: 14 },
})
