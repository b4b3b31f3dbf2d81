import { StackActions, useFocusEffect, useNavigation } from '@react-navigation/native'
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
import { asChosen } from '@/components/forms/rules'
import { Header } from '@/components/headers/Header'
import { HeaderSaveButton } from '@/components/headers/HeaderSaveButton'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { LeaveModal } from '@/components/modals/LeaveModal'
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

const currentRules = { required: true, minLength: 6 }
/** Only a new password needs a digit: an old one may come from times when none was asked for. */
const mayBeOld = (text = '') => text.length > 5
const mayBeNew = (text = '') => text.length > 5 && /\d/.test(text)

/** A new password for somebody who knows the old one. */
export function ChangePasswordScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  // Without defaults, a field that was typed into and emptied again counts as changed.
  const form = useForm<PasswordChange>()
  const [result, setResult] = useState<'success' | 'failure'>()
  const [showsError, setShowsError] = useState(false)
  const [question, setQuestion] = useState<'leave' | 'resetLink'>()
  const [isBusy, run] = useBusy()
  const values = form.watch()
  const canSave = mayBeOld(values.passwordc) && mayBeNew(values.password) && mayBeNew(values.cpassword)
  /** A new password whose answer got lost. */
  const unanswered = useRef('')

  useFocusEffect(
    useCallback(() => {
      checkToken()
    }, []),
  )

  const save = form.handleSubmit(
    ({ passwordc, password }) =>
      run(async () => {
        try {
          // After an answer got lost, the old password may be refused because the new one is there already.
          const isChanged =
            (await change(asChosen(passwordc), password)) ||
            (unanswered.current === password && (await change(password, password)))
          if (!isChanged) return setResult('failure')
        } catch (error) {
          if (isUnanswered(error)) unanswered.current = password
          return isRefusal(error) ? setResult('failure') : requestFailedPopUp()
        }
        setResult('success')
        setTimeout(() => navigation.isFocused() && navigation.dispatch(toAccount), successDuration)
      }),
    () => setShowsError(true),
  )

  const sendResetLink = () =>
    run(async () => {
      const { email } = store.getState()
      const isSent = await WorkflowRunner.run(['media', 'sendForgotPasswordLink'], { email })
      if (isSent) successEmailSentPopUp()
      else emailNotSentPopUp()
      setQuestion(undefined)
    })

  const closeQuestion = () => setQuestion(undefined)
  const forgetFailure = () => setResult(undefined)

  return (
    <FormProvider {...form}>
      <FormScreen
        header={
          <Header
            titleText={t('ChangePassword')}
            onPress={() => (canSave || form.formState.isDirty ? setQuestion('leave') : navigation.goBack())}
            rightItem={
              <HeaderSaveButton
                title={t('Save')}
                disabled={!canSave || isBusy || result === 'success'}
                success={result === 'success'}
                func={save}
              />
            }
          />
        }
        isBusy={isBusy}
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
          onSubmitEditing={save}
        />
        <CustomPressable
          title={t('changePasswordScreenForgotPasswordButtonTitle')}
          buttonStyle={styles.link}
          titleStyle={styles.linkTitle}
          testID="forgotPasswordButton"
          onPress={() => setQuestion('resetLink')}
        />
      </FormScreen>
      <LeaveModal stateModal={question === 'leave'} closeModal={closeQuestion} onLeave={navigation.goBack} />
      <TwoButtonConfirmModal
        stateModal={question === 'resetLink'}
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
        stateModal={result === 'failure'}
        closeModal={forgetFailure}
        title={t('Caution')}
        description={`${t('NetworkFailedCard')} ${t('changePasswordErrorWrongCurrent')}`}
        icon={<Warning />}
        buttonTitle={t('ok')}
        onConfirmPress={forgetFailure}
      />
    </FormProvider>
  )
}

async function change(current_password: string, new_password: string) {
  const passwordInput = { current_password, new_password }
  return (await request(changePasswordV2, { passwordInput })).changePasswordV2
}

/** How long the sign of success is to be seen. */
const successDuration = 800
const toAccount = StackActions.popTo('Root', { screen: 'AccountTab', params: { screen: 'Account' } })

const styles = StyleSheet.create({
  title: { marginHorizontal: 15, lineHeight: 24, textAlign: 'center' },
  requirements: { marginTop: 4, marginBottom: 12 },
  link: { height: 48, paddingHorizontal: 16 },
  linkTitle: { fontSize: 14, color: alertDefault },
})
