/*
 * Replaces the password of somebody who can still give the current one. One react-hook-form
 * instance holds the three fields: its watched values feed the check for saving and the list of
 * requirements, and its rules are applied once more on submit. Saving runs through useSaving,
 * which also supplies the back action, the header button and the dialogs, while the mutation goes
 * out in the function at the end. Beside it stands a second path that mails a reset link after a
 * question and has a busy flag of its own.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { FormProvider, useForm } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'
import { request } from '@/api/client'
import { isRefusal, isUnanswered } from '@/api/failures'
import { graphql } from '@/api/graphql'
import { checkToken } from '@/api/session/checkToken'
import { emailNotSentPopUp, requestFailedPopUp, successEmailSentPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { FormInput } from '@/components/forms/FormInput'
import { FormScreen } from '@/components/forms/FormScreen'
import { tryPassword } from '@/components/forms/rules'
import { useSaving } from '@/components/forms/useSaving'
import { Header } from '@/components/headers/Header'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { TwoButtonConfirmModal } from '@/components/modals/TwoButtonConfirmModal'
import { Text } from '@/components/Text'
import { albm1, alertDefault, btnDisabled } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { store, WorkflowRunner } from '@/store'
import { type NewPassword, NewPasswordInputs } from './NewPasswordInputs'
import { PasswordRequirements } from './PasswordRequirements'

const changePasswordV2 = graphql(`
  mutation changePasswordV2($passwordInput: UserPasswordChangeGraphql!) {
    changePasswordV2(passwordInput: $passwordInput)
  }
`)

interface PasswordChange extends NewPassword {
  /** The current one. */
  passwordc: string
}

/**
 * The same limit as in the check below, so the two have to move together: "abcde" fails both,
 * "abcdef" passes both.
 */
const currentRules = { required: true, minLength: 6 }
/** Only a new password needs a digit: an old one may come from times when none was asked for. */
const mayBeOld = (text = '') => text.length > 5
/**
 * An untouched field is undefined and counts as empty text, which fails. "abcdef" fails for want
 * of a digit, "abcde1" passes.
 */
const mayBeNew = (text = '') => text.length > 5 && /\d/.test(text)

/** A new password for somebody who knows the old one. */
export function ChangePasswordScreen() {
  const { t } = useTranslation()
  // Without defaults, a field that was typed into and emptied again counts as changed.
  const form = useForm<PasswordChange>()
  // formState is a proxy in react-hook-form: reading isDirty during the render is what subscribes
  // the screen to it.
  const { isDirty } = form.formState
  const [isWrong, setIsWrong] = useState(false)
  const [showsError, setShowsError] = useState(false)
  const [asksForLink, setAsksForLink] = useState(false)
  const [isSending, run] = useBusy()
  // Renders the screen again with each keystroke, so that canSave and the ticked requirements
  // follow the typing.
  const values = form.watch()
  // Says nothing of whether the two new passwords are equal. That is left to the rules of the
  // second field, which run on submit.
  const canSave = mayBeOld(values.passwordc) && mayBeNew(values.password) && mayBeNew(values.cpassword)
  /** A new password whose answer got lost. */
  const unanswered = useRef('')

  // The effect runs again when its callback changes, so the empty dependency list keeps the check
  // to once per focus instead of once per render.
  useFocusEffect(
    useCallback(() => {
      checkToken()
    }, []),
  )

  const saving = useSaving({
    isChanged: isDirty,
    canSave,
    async save() {
      // handleSubmit does not pass on what its callback returns, so the outcome leaves send
      // through this variable. It stays false when the form is invalid or the request throws.
      let isSaved = false
      const send = async ({ passwordc, password }: PasswordChange) => {
        try {
          // After an answer got lost, the old password may be refused because the new one is there already.
          isSaved =
            (await tryPassword(passwordc, (current) => change(current, password))) ||
            (unanswered.current === password && (await change(password, password)))
          // Reached when the server has answered, be it with yes or no. Errors skip this line and
          // are sorted in the catch.
          setIsWrong(!isSaved)
        } catch (error) {
          // Keeps the very password that was under way. Say the answer to a change from "panda1"
          // to "panda2" is lost: if the next try finds "panda1" not accepted, "panda2" is sent as
          // the current one too. A different new password does not get that second attempt.
          if (isUnanswered(error)) unanswered.current = password
          if (isRefusal(error)) setIsWrong(true)
          else requestFailedPopUp()
        }
      }
      await form.handleSubmit(send, () => setShowsError(true))()
      // Gives true or undefined, but not false.
      return isSaved || undefined
    },
  })

  // Hangs on the reject button of the question, since the accept button there is the one that
  // cancels. The address comes from the store because no field here asks for it. The question
  // closes after either pop-up.
  const sendResetLink = () =>
    run(async () => {
      const { email } = store.getState()
      const isSent = await WorkflowRunner.run(['media', 'sendForgotPasswordLink'], { email })
      if (isSent) successEmailSentPopUp()
      else emailNotSentPopUp()
      setAsksForLink(false)
    })

  const closeQuestion = () => setAsksForLink(false)
  const closeWarning = () => setIsWrong(false)

  return (
    <FormProvider {...form}>
      <FormScreen
        header={<Header titleText={t('ChangePassword')} onPress={saving.back} rightItem={saving.saveButton} />}
        isBusy={isSending}
      >
        <Text variant="semiBold16" style={styles.title}>
          {t('changePasswordScreenContentTitle')}
        </Text>
        <View style={styles.requirements}>
          <PasswordRequirements password={values.password ?? ''} metColor={albm1} unmetColor={btnDisabled} />
        </View>
        <FormInput
          control={form.control}
          name="passwordc"
          rules={currentRules}
          error={t('EnterAValidPassword')}
          showError={showsError}
          placeholder={t('CurrentPassword')}
          maxLength={30}
          autoComplete="current-password"
          returnKeyType="next"
          submitBehavior="submit"
          testID="currentPasswordInput"
          onSubmitEditing={() => form.setFocus('password')}
        />
        <NewPasswordInputs
          placeholder={t('NewPassword')}
          confirmPlaceholder={t('ConfirmNewPassword')}
          error={t('EnterAValidPasswordOfAtLeastNCharacters')}
          showError={showsError}
          onSubmitEditing={saving.submit}
        />
        <CustomPressable
          title={t('changePasswordScreenForgotPasswordButtonTitle')}
          buttonStyle={styles.link}
          titleStyle={styles.linkTitle}
          testID="forgotPasswordButton"
          onPress={() => setAsksForLink(true)}
        />
      </FormScreen>
      {saving.dialogs}
      <TwoButtonConfirmModal
        stateModal={asksForLink}
        closeModal={closeQuestion}
        title={t('forgotPasswordLoggedInTitleWarning')}
        description={t('forgotPasswordLoggedInDescriptionWarning')}
        icon={<Warning />}
        rejectButtonTitle={t('Continue')}
        onRejectPress={sendResetLink}
        acceptButtonTitle={t('Cancel')}
        onConfirmPress={closeQuestion}
      />
      <ConfirmModal
        stateModal={isWrong}
        closeModal={closeWarning}
        title={t('Caution')}
        description={`${t('NetworkFailedCard')} ${t('changePasswordErrorWrongCurrent')}`}
        icon={<Warning />}
        buttonTitle={t('ok')}
        onConfirmPress={closeWarning}
      />
    </FormProvider>
  )
}

/**
 * Resolves to the server's own yes or no and lets errors through, as send treats a plain no
 * differently from a request that threw.
 */
async function change(current_password: string, new_password: string) {
  const passwordInput = { current_password, new_password }
  return (await request(changePasswordV2, { passwordInput })).changePasswordV2
}

const styles = StyleSheet.create({
  title: { marginHorizontal: 15, lineHeight: 24, textAlign: 'center' },
  requirements: { marginTop: 4, marginBottom: 12 },
  link: { height: 48, paddingHorizontal: 16 },
  linkTitle: { fontSize: 14, color: alertDefault },
})
