/*
 * Stacks two buttons in a `Dialog` and hands the remaining props on to it, so that whether it is
 * shown stays with the caller and a press here does no more than call its handler.
 */
import { type StyleProp, StyleSheet, type TextStyle } from 'react-native'
import { transparent, txtMute } from '../tokens'
import { Dialog, type DialogProps } from './Dialog'
import { DialogButton } from './DialogButton'

interface TwoButtonConfirmModalProps extends Omit<DialogProps, 'share' | 'children'> {
  /** The upper button. */
  rejectButtonTitle: string
  /**
   * Gets `false` at each press, so that the setter of the caller's visibility state can be passed
   * as it is.
   */
  onRejectPress: (isShown: false) => void
  /** The lower, quieter one. */
  acceptButtonTitle: string
  acceptButtonTitleStyles?: StyleProp<TextStyle>
  /**
   * Passed on as it is, without a `false`: a bare visibility setter does not fit here.
   */
  onConfirmPress?: () => void
}

/** A choice between two ways, such as leaving without saving. */
export function TwoButtonConfirmModal({
  rejectButtonTitle,
  onRejectPress,
  acceptButtonTitle,
  acceptButtonTitleStyles,
  onConfirmPress,
  ...dialog
}: TwoButtonConfirmModalProps) {
  return (
    <Dialog {...dialog}>
      <DialogButton title={rejectButtonTitle} onPress={() => onRejectPress(false)} />
      <DialogButton
        title={acceptButtonTitle}
        buttonStyle={styles.quiet}
        titleStyle={[styles.quietTitle, acceptButtonTitleStyles]}
        onPress={onConfirmPress}
      />
    </Dialog>
  )
}

const styles = StyleSheet.create({
  quiet: { marginTop: 6, backgroundColor: transparent },
  quietTitle: { fontSize: 16, color: txtMute },
})
