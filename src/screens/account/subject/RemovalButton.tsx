/*
 * Asks for confirmation and then deletes or unfollows a Timeline, as isOwn decides. The button
 * sets isAsked, the modal leads to close or remove, and remove runs the request through useBusy,
 * whose flag shows the preloader. Failures are told to the user inside deleteSubject and
 * unfollowSubject, so their result is not looked at here.
 */
import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { QuietButton } from '@/components/modals/QuietButton'
import { Text } from '@/components/Text'
import { alertDefault } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import type { AccountSubject } from '@/store'
import { deleteSubject, unfollowSubject } from './removeSubject'

interface RemovalButtonProps {
  subject: AccountSubject
  /** An own Timeline is deleted, that of somebody else is only left. */
  isOwn: boolean
}

/** Ends a Timeline for the user. The screen closes by itself then. */
export function RemovalButton({ subject, isOwn }: RemovalButtonProps) {
  const { t } = useTranslation()
  // Stays true while another screen has the focus: the question is merely hidden then and returns
  // with the focus.
  const [isAsked, setIsAsked] = useState(false)
  const [isBusy, run] = useBusy()
  /** The question names nobody: whose Timeline it means is seen behind it, unless a notification shows another child. */
  const isFocused = useIsFocused()
  // Also serves as the modal's onConfirmPress: its main button cancels, and the removal sits on
  // the quiet extra button.
  const close = () => setIsAsked(false)

  // The question is closed before the request starts, so it is not left standing, ready for a
  // second press, while the preloader shows.
  const remove = () => {
    close()
    run(() => (isOwn ? deleteSubject(subject) : unfollowSubject(subject)))
  }

  return (
    <>
      <CustomPressable buttonStyle={styles.button} onPress={() => setIsAsked(true)}>
        <LineIcon name="bin" color={alertDefault} />
        <Text variant="semiBold16" style={styles.title}>
          {isOwn ? t('deleteProfileText', { babyName: subject.name }) : t('unfollow')}
        </Text>
      </CustomPressable>
      <ConfirmModal
        stateModal={isAsked && isFocused}
        closeModal={close}
        icon={<Warning />}
        title={t(isOwn ? 'DeleteProfile' : 'areYouSureQuestion')}
        description={t(isOwn ? 'alertDeleteProfileDescription' : 'alertUnfollowDescription')}
        buttonTitle={t('alertCancelTitle')}
        onConfirmPress={close}
        extraButton={<QuietButton title={t(isOwn ? 'Delete' : 'alertUnfollowYesTitle')} onPress={remove} />}
      />
      <Preloader showPreloader={isBusy} />
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    gap: 12,
    minHeight: 50,
    marginTop: 10,
    paddingHorizontal: 20,
  },
  title: { flexShrink: 1, color: alertDefault },
})
