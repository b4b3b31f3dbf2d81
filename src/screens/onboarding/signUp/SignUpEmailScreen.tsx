/*
 * Walks a new user through sign-up with one form whose visible fields depend on the current step.
 * The Next button and the keyboard both go through the same submit handler, which validates and
 * then runs the action belonging to the step. An address that is free leads to the password step;
 * a taken or refused one is reported on the email field. Because the form lives above the steps,
 * values typed in one remain available in another. Users who come from a provider start at a step
 * of their own that asks for the name alone.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { FormProvider, useForm } from 'react-hook-form'
import { StyleSheet } from 'react-native'
import { Screens } from '@/analytics/names'
import type { RootParams } from '@/bridge/routes'
import { SolidButton } from '@/components/buttons/SolidButton'
import { FormScreen } from '@/components/forms/FormScreen'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { useScreenView } from '@/components/navigation/useScreenView'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { store, WorkflowRunner } from '@/store'
import { FormTitle } from '../FormTitle'
import { GreetingPanda } from '../GreetingPanda'
import { PasswordFields } from '../password/PasswordFields'
import { enterWithName, registerWithEmail } from '../session/enter'
import { LoginTextButton } from '../welcome/LoginTextButton'
import { Email } from './Email'
import { Nickname } from './Nickname'

/**
 * The numbers are keys of titles and of actions, and they also end up in test IDs: the first step
 * gives titleDescription_0, the provider step titleDescription_2.
 */
const SignUpEmailStep = { NICK_NAME_AND_EMAIL: 0, PASSWORD: 1, APPLE_OR_GOOGLE: 2 } as const
const { NICK_NAME_AND_EMAIL, PASSWORD, APPLE_OR_GOOGLE } = SignUpEmailStep

const titles = {
  [NICK_NAME_AND_EMAIL]: 'signUpEmailScreenTitle',
  [PASSWORD]: 'AtLeastNCharacters1',
  [APPLE_OR_GOOGLE]: 'nameScreenText',
} as const

/** Asks for a name and an address, then for a password; whoever comes from a provider is asked for a name only. */
export function SignUpEmailScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RootParams, 'SignUpEmail'>>()
  // The route param counts only at the first render, since useState ignores its argument
  // afterwards. Later moves go through goTo.
  const [step, setStep] = useState<keyof typeof titles>(
    params?.appleOrGoogleSignUp ? APPLE_OR_GOOGLE : NICK_NAME_AND_EMAIL,
  )
  // The name is suggested on the provider step alone. All four fields get an empty string at
  // least, so the inputs are controlled from the start.
  const form = useForm({
    defaultValues: { nickname: step === APPLE_OR_GOOGLE ? knownName() : '', email: '', password: '', cpassword: '' },
  })
  const [showsErrors, setShowsErrors] = useState(false)
  const [isBusy, run] = useBusy()
  const { isValid, errors } = form.formState

  useScreenView(Screens.CreateAccount)

  // Old errors are dropped and hidden before the step changes, so a new step does not open with
  // complaints about fields nobody has touched.
  const goTo = (next: typeof step) => {
    form.clearErrors()
    setShowsErrors(false)
    setStep(next)
  }
  // The type is kept beside the message because the login link is rendered for 'taken' and not for
  // 'refused'.
  const complain = (type: string, message: string) => {
    form.setError('email', { type, message })
    setShowsErrors(true)
  }

  // One action for each step, run after validation. A new step needs an entry here and in titles.
  const actions = {
    async [NICK_NAME_AND_EMAIL]() {
      const { email } = form.getValues()
      const isTaken = await WorkflowRunner.run(['signUp', 'checkIfUserExistsByEmail'], { email })
      if (isTaken) complain('taken', t('signUpError1'))
      else goTo(PASSWORD)
    },
    async [PASSWORD]() {
      // getValues still holds the name and the address from the first step, though their inputs
      // are no longer mounted. Any result but 'refused' ends the action here.
      if ((await registerWithEmail(form.getValues())) !== 'refused') return
      // The order matters: goTo clears errors and hides them, so complaining first would wipe out
      // the message that explains the return.
      goTo(NICK_NAME_AND_EMAIL)
      complain('refused', t('errorResetPassword1'))
    },
    async [APPLE_OR_GOOGLE]() {
      enterWithName(form.getValues().nickname)
    },
  }
  // Errors stay hidden until a submission fails; the second callback then reveals them. The first
  // picks the action by the step of the current render.
  const next = form.handleSubmit(
    () => run(actions[step]),
    () => setShowsErrors(true),
  )

  // The name field is the target on both steps that show it.
  useFocusOnNewStep(step, () => form.setFocus(step === PASSWORD ? 'password' : 'nickname'))
  useScreenBack(() => goTo(NICK_NAME_AND_EMAIL), step === PASSWORD) // nothing that was typed is lost

  return (
    <FormProvider {...form}>
      <FormScreen
        onBack={step === PASSWORD ? () => goTo(NICK_NAME_AND_EMAIL) : navigation.goBack}
        isBackDisabled={step === APPLE_OR_GOOGLE}
        backTestId="signupBackButton"
        isBusy={isBusy}
        footer={
          <>
            <SolidButton title={t('Next')} isReady={isValid} disabled={isBusy} testID="signupNextButton" func={next} />
            {step !== PASSWORD && (
              <Text variant="medium12" style={styles.description}>
                {t('signUpEmailScreenDescription')}
              </Text>
            )}
          </>
        }
      >
        <GreetingPanda isLooking={step !== PASSWORD} />
        <FormTitle testID={step === PASSWORD ? undefined : `titleDescription_${step}`}>{t(titles[step])}</FormTitle>
        {step === NICK_NAME_AND_EMAIL && (
          <>
            <Nickname showError={showsErrors} hasNext onSubmitEditing={() => form.setFocus('email')} />
            <Email showError={showsErrors} onSubmitEditing={next} />
            {errors.email?.type === 'taken' && <LoginTextButton onPress={() => navigation.navigate('Login')} />}
          </>
        )}
        {step === PASSWORD && (
          <>
            {/* Password managers keep the password with the address that stands beside it. */}
            <TextInput value={form.getValues().email} autoComplete="username" style={styles.unseen} readOnly />
            <PasswordFields showError={showsErrors} onSubmitEditing={next} />
          </>
        )}
        {step === APPLE_OR_GOOGLE && <Nickname showError={showsErrors} onSubmitEditing={next} />}
      </FormScreen>
    </FormProvider>
  )
}

/** The name that the provider tells. One that was only made up is no suggestion. */
function knownName() {
  // Empty when there is no name data or when the name is marked as a default, so the user then has
  // to type one.
  const { nicknameData } = store.getState()
  return nicknameData && !nicknameData.isDefaultNickname ? nicknameData.nickname : ''
}

/**
 * Focuses after a change of step, not on the first render, where the ref already equals the step.
 * Going from 0 to 1 calls focus once; the next render compares 1 with 1 and does nothing. It runs
 * in an effect because the new step's inputs must be mounted before they can take the focus.
 */
function useFocusOnNewStep(step: number, focus: () => void) {
  const before = useRef(step)
  useEffect(() => {
    if (before.current !== step) focus()
    before.current = step
  })
}

const styles = StyleSheet.create({
  description: {
    marginTop: 16,
    paddingHorizontal: 40,
    lineHeight: 18,
    textAlign: 'center',
  },
  unseen: { display: 'none' },
})
