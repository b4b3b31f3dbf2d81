/*
 * Shows a dialog that asks for an address and has a reset link sent to it, then swaps the form for
 * a note to check the mails. `isSent` decides which of the two is seen. The workflow's answer
 * either sets it or puts an error on the field. Closing, by hand or because the app is left,
 * brings back the empty form for the next time.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { useForm } from 'react-hook-form'
import { StyleSheet } from 'react-native'
import { unlessOffline } from '@/bridge/popUps'
import { PandaArt } from '@/components/art/PandaArt'
import { SolidButton } from '@/components/buttons/SolidButton'
import { FormInput } from '@/components/forms/FormInput'
import { emailField } from '@/components/forms/rules'
import { Dialog } from '@/components/modals/Dialog'
import { bgDefault, black50, DeviceMetrics } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { useAppState } from '@/platform/app/useAppState'
import { WorkflowRunner } from '@/store'

interface ForgotPasswordModalProps {
  visible: boolean
  setVisible: (isVisible: boolean) => void
}

/** Sends a link to a new password. It goes when somebody leaves the app, to their mails as a rule. */
export function ForgotPasswordModal({ visible, setVisible }: ForgotPasswordModalProps) {
  const { t } = useTranslation()
  const { control, handleSubmit, setError, reset, watch, formState } = useForm({ defaultValues: { email: '' } })
  const [isSent, setIsSent] = useState(false)
  const [isBusy, run] = useBusy(visible)
  const appState = useAppState()
  const { errors } = formState
  // An unanswered request may be sent again with the same address, so its error does not block the
  // button; other errors do. Blanks alone count as no address.
  const isReady = (!errors.email || errors.email.type === 'unanswered') && !!watch('email').trim()

  const close = () => {
    setVisible(false)
    setIsSent(false)
    reset()
  }
  // Lets the effect call the latest `close` without depending on it; otherwise it would run on
  // each render and not only when the app's state changes.
  const closeWithApp = useEffectEvent(close)
  useEffect(() => {
    // 'inactive' closes the dialog as well as 'background'.
    if (appState.state !== 'active') closeWithApp()
  }, [appState])

  const send = handleSubmit(({ email }) =>
    run(async (isWanted) => {
      // Lower-cased too, whereas `login` only trims.
      const address = email.trim().toLowerCase()
      const isKnown = await WorkflowRunner.run(['media', 'sendForgotPasswordLink'], { email: address })
      // The dialog may have been closed while the request ran; a late answer would undo the reset
      // made by `close`.
      if (!isWanted()) return
      // Three answers: a yes shows the note, exactly false means an unknown address, and anything
      // else means that no answer came.
      if (isKnown) setIsSent(true)
      else if (isKnown === false) setError('email', { type: 'unknown', message: t('forgotPasswordEnterAValidEmail') })
      else setError('email', { type: 'unanswered', message: unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain')) })
    }),
  )

  return (
    <Dialog
      stateModal={visible}
      closeModal={close}
      backdropColor={black50}
      icon={<PandaArt mood={isSent ? 'joyful' : 'happy'} />}
      title={t(isSent ? 'emailSent' : 'ForgotYourPassword')}
      description={t(isSent ? 'checkYourEmailForInstructions' : 'resetPasswordText')}
      descriptionStyles={styles.description}
    >
      {!isSent && (
        <>
          <FormInput
            control={control}
            {...emailField}
            error={t('EnterAValidEmail')}
            showError
            placeholder={t('yourAccountEmail')}
            autoComplete="username"
            returnKeyType="send"
            testID="emailInput"
            style={styles.input}
            containerStyle={styles.field}
            onSubmitEditing={() => send()}
          />
          <SolidButton
            title={t('Reset password')}
            width={inside}
            isReady={isReady}
            disabled={!isReady}
            shouldRenderLoadingAnimation
            loading={isBusy}
            func={send}
          />
        </>
      )}
    </Dialog>
  )
}

/**
 * Shared by field and button so that they line up. Worked out once on loading: a window 400 wide
 * gives 400 × 0.95 − 40 = 340.
 */
const inside = DeviceMetrics.window.width * 0.95 - 40

const styles = StyleSheet.create({
  description: { fontSize: 14 },
  field: { width: inside, marginVertical: 20 },
  input: { height: 45, backgroundColor: bgDefault },
})
