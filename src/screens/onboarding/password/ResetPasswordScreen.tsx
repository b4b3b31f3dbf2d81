/*
 * Sets a new password with the token of a reset link and then opens the login. On arrival the
 * token is checked while the screen shows itself busy, and an expired one opens a dialog that
 * leads away. Saving validates the form, asks for consent if somebody is signed in, and then sends
 * the mutation, signs out and navigates, in that order. A password whose answer got lost is
 * remembered across attempts, so that a retry can be told from a link that is used up.
 */
import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { FormProvider, useForm } from 'react-hook-form'
import { AnalyticsName } from '@/analytics/names'
import { request, visitor } from '@/api/client'
import { isRefusal, isUnanswered } from '@/api/failures'
import { graphql } from '@/api/graphql'
import { logout } from '@/api/session/logout'
import { rootNavigate, rootReset, screenIsThere } from '@/bridge/navigation'
import { errorResetPasswordPopUp, requestFailedPopUp, successResetPasswordPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { SolidButton } from '@/components/buttons/SolidButton'
import { FormScreen } from '@/components/forms/FormScreen'
import { Warning } from '@/components/icons/Warning'
import { ConfirmModal } from '@/components/modals/ConfirmModal'
import { TwoButtonConfirmModal } from '@/components/modals/TwoButtonConfirmModal'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { FormTitle } from '../FormTitle'
import { GreetingPanda } from '../GreetingPanda'
import type { NewPassword } from './NewPasswordInputs'
import { PasswordFields } from './PasswordFields'

const createNewPasswordV2 = graphql(`
  mutation createNewPasswordV2($password: String!, $token: String!) {
    createNewPasswordV2(password: $password, token: $token)
  }
`)

/** Where the link of a mail leads that somebody asked for who has forgotten the password. */
export function ResetPasswordScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const token = useRoute<RouteProp<RootParams, 'ResetPassword'>>().params?.token ?? ''
  const authorized = useCustomSelector((state) => state.authorized)
  const form = useForm<NewPassword>({ defaultValues: { password: '', cpassword: '' } })
  const [showsErrors, setShowsErrors] = useState(false)
  const [isChecking, setIsChecking] = useState(false)
  const [isExpired, setIsExpired] = useState(false)
  const [asksToSignOut, setAsksToSignOut] = useState(false)
  const [isBusy, run] = useBusy()
  const unanswered = useRef('')

  useEffect(() => {
    if (!token) return
    // Each run of the effect has its own flag. When the token changes or the screen goes, the
    // cleanup lowers it and a late answer is dropped, so an old link cannot mark a newer one as
    // expired.
    let isLatest = true
    setIsChecking(true)
    WorkflowRunner.run(['media', 'checkForgotPasswordToken'], { token }).then((isGood) => {
      if (!isLatest) return
      setIsChecking(false)
      setIsExpired(isGood === false) // without an answer it may still be good when the password is typed
    })
    return () => {
      isLatest = false
    }
  }, [token])

  // Serves the cross and the dialog of an expired link alike. Whoever is signed in returns to
  // Root, anybody else is taken to the login.
  const leave = () => (authorized ? navigation.dispatch(StackActions.popTo('Root')) : openLogin())

  // Validates once more, so the values sent are those in the form at this moment, also when it is
  // called from the question. The question closes before the request starts.
  const submit = form.handleSubmit(({ password }) => {
    setAsksToSignOut(false)
    return run(async () => {
      try {
        const { createNewPasswordV2: isChanged } = await request(createNewPasswordV2, { password, token }, visitor)
        // A link serves once. Refused after an answer got lost, it has served for this very password.
        if (!isChanged && unanswered.current !== password) return setIsExpired(true)
      } catch (error) {
        // If "Panda2027" got no answer and is then turned down, the flow goes on as if changed.
        // "Panda2028" in its place would open the expired dialog.
        if (isUnanswered(error)) unanswered.current = password
        return isRefusal(error) ? errorResetPasswordPopUp() : requestFailedPopUp()
      }
      // The session ends before the login opens. openLogin is not awaited, so the pop-up may be
      // requested while the navigation still waits for its screen.
      await signOut()
      openLogin()
      successResetPasswordPopUp()
    })
  })
  // The button and the keyboard both end here. Errors under the fields stay hidden until a first
  // invalid attempt; a valid form goes to the question or straight to submit.
  const save = form.handleSubmit(
    () => (authorized ? setAsksToSignOut(true) : submit()),
    () => setShowsErrors(true),
  )

  return (
    <FormProvider {...form}>
      <FormScreen
        onBack={leave}
        closesByCross
        isBusy={isBusy || isChecking}
        footer={<SolidButton title={t('Save')} disabled={isBusy} testID="resetPasswordSaveButton" func={save} />}
      >
        <GreetingPanda isLooking={false} />
        <FormTitle>{t('resetYourPassword')}</FormTitle>
        <PasswordFields showError={showsErrors} onSubmitEditing={save} />
      </FormScreen>
      <ConfirmModal
        stateModal={isExpired}
        closeModal={leave}
        title={t('tokenExpiredResetPasswordTitle')}
        description={t('tokenExpiredResetPasswordDescription')}
        icon={<Warning />}
        buttonTitle={t('gotItWithExclamationMark')}
        onConfirmPress={leave}
      />
      <TwoButtonConfirmModal
        stateModal={asksToSignOut}
        closeModal={setAsksToSignOut}
        title={t('warning')}
        description={t('forgotPasswordLogoutWarningDescription')}
        icon={<Warning />}
        rejectButtonTitle={t('Continue')}
        onRejectPress={() => submit()}
        acceptButtonTitle={t('Cancel')}
        onConfirmPress={() => setAsksToSignOut(false)}
      />
    </FormProvider>
  )
}

/**
 * Looks into the store again, since the value from the render may have aged during the request.
 * The event is started before the logout, while the account is still signed in, and is not waited
 * for.
 */
async function signOut() {
  if (!store.getState().authorized) return
  WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.LogoutOnPasswordReset })
  await logout()
}

/**
 * Waits until the navigator knows Login, as it cannot be opened before. Welcome is put underneath
 * first, so that going back from Login has somewhere to lead.
 */
async function openLogin() {
  await screenIsThere('Login')
  rootReset('Welcome')
  rootNavigate('Login')
}
