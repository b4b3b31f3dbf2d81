import { useEffect, useEffectEvent, useState } from 'react'
import { useForm } from 'react-hook-form'
import { StyleSheet } from 'react-native'
import { unlessOffline } from '@/bridge/popUps'
import { PandaArt } from '@/components/art/PandaArt'
import { SolidButton } from '@/components/buttons/SolidButton'
import { FormInput } from '@/components/forms/FormInput'
import { emailRules } from '@/components/forms/rules'
import { DialogCard } from '@/components/modals/DialogCard'
import { Modal } from '@/components/modals/Modal'
import {
  bgDefault,
  black50,
  btnDefault,
  btnDisabled,
  DeviceMetrics,
  txtDisabled,
  txtIcnDefault,
} from '@/components/tokens'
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
  const [isBusy, run] = useBusy()
  const appState = useAppState()
  const { email: error } = formState.errors
  const isReady = !error && !!watch('email').trim()

  const close = () => {
    setVisible(false)
    setIsSent(false)
    reset()
  }
  const closeWithApp = useEffectEvent(close)
  useEffect(() => {
    if (appState.state !== 'active') closeWithApp()
  }, [appState])

  const send = handleSubmit(({ email }) =>
    run(async () => {
      const address = email.trim().toLowerCase()
      const isKnown = await WorkflowRunner.run(['media', 'sendForgotPasswordLink'], { email: address })
      if (isKnown) setIsSent(true)
      else setError('email', { message: unlessOffline(t('forgotPasswordEnterAValidEmail')) })
    }),
  )

  const title = t(isSent ? 'emailSent' : 'ForgotYourPassword')
  return (
    <Modal isShown={visible} onClose={close} backdropColor={black50} label={title}>
      <DialogCard
        share={0.95}
        onClose={close}
        icon={<PandaArt />}
        title={title}
        description={t(isSent ? 'checkYourEmailForInstructions' : 'resetPasswordText')}
      >
        {!isSent && (
          <>
            <FormInput
              control={control}
              name="email"
              rules={emailRules}
              errors={error}
              error={t('EnterAValidEmail')}
              showError
              errorStyles={styles.error}
              placeholder={t('yourAccountEmail')}
              maxLength={emailRules.maxLength}
              keyboardType="email-address"
              autoComplete="username"
              returnKeyType="send"
              testID="emailInput"
              style={styles.input}
              containerStyle={styles.field}
              onSubmitEditing={() => send()}
            />
            <SolidButton
              title="Reset password"
              width={inside}
              disabled={!isReady}
              color={isReady ? btnDefault : btnDisabled}
              colorTitle={isReady ? txtIcnDefault : txtDisabled}
              shouldRenderLoadingAnimation
              loading={isBusy}
              func={send}
            />
          </>
        )}
      </DialogCard>
    </Modal>
  )
}

const inside = DeviceMetrics.window.width * 0.95 - 40

const styles = StyleSheet.create({
  field: { alignSelf: 'stretch', marginVertical: 20 },
  input: { flex: 1, height: 45, backgroundColor: bgDefault },
  error: { textAlign: 'center' },
})
