import type { ReactNode } from 'react'
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { transparent, txtMute } from '../tokens'
import { dialogButton } from './ConfirmModal'
import { DialogCard } from './DialogCard'
import { Modal } from './Modal'

interface TwoButtonConfirmModalProps {
  stateModal: boolean
  closeModal: (isShown: false) => void
  bgColor?: ColorValue
  title?: string
  description?: string
  icon?: ReactNode
  iconStyles?: StyleProp<ViewStyle>
  hideCross?: boolean
  /** The upper button. */
  rejectButtonTitle: string
  rejectButtonStyles?: StyleProp<ViewStyle>
  rejectButtonTitleStyles?: StyleProp<TextStyle>
  onRejectPress: (isShown: false) => void
  /** The lower, quieter one. */
  acceptButtonTitle: string
  acceptButtonStyles?: StyleProp<ViewStyle>
  acceptButtonTitleStyles?: StyleProp<TextStyle>
  onConfirmPress?: () => void
}

/** A choice between two ways, such as leaving without saving. */
export function TwoButtonConfirmModal({
  stateModal,
  closeModal,
  bgColor,
  title,
  description,
  icon,
  iconStyles,
  hideCross = false,
  rejectButtonTitle,
  rejectButtonStyles,
  rejectButtonTitleStyles,
  onRejectPress,
  acceptButtonTitle,
  acceptButtonStyles,
  acceptButtonTitleStyles,
  onConfirmPress,
}: TwoButtonConfirmModalProps) {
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
        <CustomPressable
          title={rejectButtonTitle}
          buttonStyle={[dialogButton.button, rejectButtonStyles]}
          titleStyle={[dialogButton.title, rejectButtonTitleStyles]}
          onPress={() => onRejectPress(false)}
        />
        <CustomPressable
          title={acceptButtonTitle}
          buttonStyle={[dialogButton.button, styles.quiet, acceptButtonStyles]}
          titleStyle={[styles.quietTitle, acceptButtonTitleStyles]}
          onPress={onConfirmPress}
        />
      </DialogCard>
    </Modal>
  )
}

const styles = StyleSheet.create({
  description: { fontSize: 15 },
  quiet: { marginTop: 6, backgroundColor: transparent },
  quietTitle: { fontSize: 16, color: txtMute },
})
