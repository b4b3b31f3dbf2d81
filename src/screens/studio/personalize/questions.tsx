/*
 * Two questions built on the same modal, with its buttons used the careful way round: the main
 * button does the same as closing, so nothing is lost by it, and only the text button below goes
 * through with the loss. Neither question keeps any state; the caller decides when it is shown and
 * what each answer does.
 */
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import type { useLeaving } from '@/components/forms/useLeaving'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { accentDefault, textStyles } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** Asks before what was filled in is thrown away. */
export function LeaveQuestion({ stateModal, closeModal, onLeave }: ReturnType<typeof useLeaving>['question']) {
  const { t } = useTranslation()
  return (
    <ConfirmModal
      stateModal={stateModal}
      closeModal={closeModal}
      icon={<Warning />}
      title={t('studioCustomizeTemplateLeaveTitle')}
      description={t('studioCustomizeTemplateLeaveWarning')}
      buttonTitle={t('studioCustomizeTemplateLeaveButton')}
      onConfirmPress={closeModal}
      extraButton={<TextButton title={t('discardButtonText')} onPress={onLeave} />}
    />
  )
}

interface CancelUploadQuestionProps {
  /**
   * Passed straight to the modal. No answer hides the question by itself, so the two handlers have
   * to see to it.
   */
  isAsked: boolean
  keepUploading: () => void
  cancelUpload: () => void
}

/** Asks before a photo that is on its way is left out. */
export function CancelUploadQuestion({ isAsked, keepUploading, cancelUpload }: CancelUploadQuestionProps) {
  const { t } = useTranslation()
  // `keepUploading` serves for closing as well as for the main button, so a dismissed question
  // never cancels the upload.
  return (
    <ConfirmModal
      stateModal={isAsked}
      closeModal={keepUploading}
      icon={<Warning />}
      title={t('studioCancelUploadModalTitle')}
      description={t('studioCancelUploadModalDescription')}
      buttonTitle={t('studioCancelUploadModalButton1')}
      onConfirmPress={keepUploading}
      extraButton={<TextButton title={t('studioCancelUploadModalButton2')} onPress={cancelUpload} />}
    />
  )
}

const TextButton = (button: { title: string; onPress: () => void }) => (
  <CustomPressable buttonStyle={styles.textButton} titleStyle={styles.textButtonTitle} {...button} />
)

/**
 * `color` has to follow the spread, or a colour within the shared text style would win.
 */
const styles = StyleSheet.create({
  textButton: { height: 44, marginTop: 5 },
  textButtonTitle: { ...textStyles.semiBold16, color: accentDefault },
})
