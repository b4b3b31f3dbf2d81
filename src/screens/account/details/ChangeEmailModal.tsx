/*
 * Confirms a new address in two steps: the password goes out with requestChangeEmail, then the
 * mailed code with validateConfirmationCode. Each step draws its own ConfirmModal around the same
 * Field, and both requests go through run, whose isBusy blocks the buttons and the closing. The
 * two steps share one fault, which typing or closing clears. On success the store gets the address
 * before the parent is told.
 */
import { type ComponentProps, useState } from 'react'
import { View } from 'react-native'
import { unlessOffline } from '@/bridge/popUps'
import { PandaArt } from '@/components/art/PandaArt'
import { ErrorText } from '@/components/forms/ErrorText'
import { tryPassword } from '@/components/forms/rules'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { DialogField } from '@/components/modals/DialogField'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { ERROR_MESSAGE, StateHelper, WorkflowRunner } from '@/store'
import { refreshEmailState } from '@/workflows/account/emailState'

interface ChangeEmailModalProps {
  stateModal: boolean
  closeModal: () => void
  newEmail: string
  /** Told when the account has the new address. */
  onConfirmPress: () => void
}

/** Asks for the password, and then for the code that was mailed to the new address. */
export function ChangeEmailModal({ stateModal, closeModal, newEmail, onConfirmPress }: ChangeEmailModalProps) {
  const { t } = useTranslation()
  const [step, setStep] = useState<'password' | 'code'>('password')
  const [password, setPassword] = useState('')
  const [code, setCode] = useState('')
  const [fault, setFault] = useState('')
  const [isBusy, run] = useBusy()

  // Goes back to the first step with both inputs blank. It leaves fault alone, so that the message
  // about a code that has run out can still be read above the button of the password step.
  const askForPassword = () => {
    setStep('password')
    setPassword('')
    setCode('')
  }
  const close = () => {
    // A request under way would otherwise set a step or a fault on a dialog that was already
    // reset.
    if (isBusy) return
    askForPassword()
    setFault('')
    closeModal()
  }
  const noAnswer = () => unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))
  const confirmPassword = () =>
    run(async () => {
      // There are three outcomes: a truthy one leads to the code, undefined means that no answer
      // came, and another falsy one is a wrong password. The request takes the value that
      // tryPassword hands over, not the state.
      const isRight = await tryPassword(password, (tried) =>
        WorkflowRunner.run(['account', 'requestChangeEmail'], { newEmail, password: tried }),
      )
      if (isRight) setStep('code')
      else setFault(isRight === undefined ? noAnswer() : t('IncorrectPassword'))
    })
  const confirmCode = () =>
    run(async () => {
      // The field lets nothing but digits through, so this cannot become NaN; "0421" is sent as
      // 421.
      const answer = await WorkflowRunner.run(['account', 'validateConfirmationCode'], { code: Number(code) })
      const hasRunOut = answer === ERROR_MESSAGE.CODE_RAN_OUT
      if (!answer || hasRunOut) {
        const refusal = answer === undefined ? noAnswer() : t(hasRunOut ? 'codeHasRunOut' : 'IncorrectCode')
        // An answer can get lost after the service has acted, and a second try is refused.
        const address = await refreshEmailState()
        // Without the account's address nobody knows whether the code was accepted, so neither
        // success nor refusal is claimed and the code stays for another try.
        if (address === undefined) return setFault(noAnswer())
        // Letter case does not count. If the account already has the new address, the refusal is
        // dropped and the code below treats the change as done.
        if (address?.toLowerCase() !== newEmail.toLowerCase()) {
          setFault(refusal)
          if (hasRunOut) askForPassword()
          return
        }
      }
      // The store comes first, so that whatever shows the address has the new one when the dialog
      // closes. The refresh after it is not waited for.
      StateHelper.setAll({ email: newEmail, isEmailConfirmed: true })
      refreshEmailState()
      closeModal()
      onConfirmPress()
    })

  const shared = { stateModal, closeModal: close, icon: <PandaArt /> }
  if (step === 'password') {
    return (
      <ConfirmModal
        {...shared}
        title={t('pleaseEnterYourPassword')}
        description={t('pleaseConfirmChangeEmailViaPassword')}
        confirmInput={
          <Field
            key="password"
            value={password}
            placeholder={t('Password')}
            fault={fault}
            secureTextEntry
            autoComplete="current-password"
            onSubmitEditing={() => password && confirmPassword()}
            onChangeText={(text) => {
              setPassword(text)
              setFault('')
            }}
          />
        }
        buttonTitle={t('Next')}
        disableButton={!password || isBusy}
        onConfirmPress={confirmPassword}
      />
    )
  }
  return (
    <ConfirmModal
      {...shared}
      title={t('PleaseEnterValidationCode')}
      description={t('weSentValidationCodeToYourNewEmail')}
      confirmInput={
        <Field
          key="code"
          value={code}
          placeholder={t('EnterValidationCode')}
          fault={fault}
          keyboardType="number-pad"
          autoComplete="one-time-code"
          onSubmitEditing={() => code && confirmCode()}
          onChangeText={(text) => {
            // "12 34-5" becomes "12345".
            setCode(text.replace(/\D/g, ''))
            setFault('')
          }}
        />
      }
      buttonTitle={t('Confirm')}
      disableButton={!code || isBusy}
      onConfirmPress={confirmCode}
    />
  )
}

/**
 * The steps give it different keys, so React mounts a new input for the code and autoFocus works a
 * second time. The caller's props come last and win over the defaults.
 */
const Field = ({ fault, ...field }: ComponentProps<typeof DialogField> & { fault: string }) => (
  <View>
    <DialogField autoFocus blurOnSubmit={false} aria-invalid={!!fault} {...field} />
    {/* An empty line keeps the button in its place. */}
    <ErrorText>{fault || ' '}</ErrorText>
  </View>
)
