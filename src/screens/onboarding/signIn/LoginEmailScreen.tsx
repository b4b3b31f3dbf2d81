/*
 * Logs somebody in with an email address and a password. Both inputs belong to one form, whose
 * submit handler runs from the footer button or from the keyboard's go key on the password. Once
 * the rules pass, the handler signs in inside the busy wrapper, which drives the screen's busy
 * state and disables the button. A failed attempt comes back as an error on the password field.
 * The link for a forgotten password opens a modal on the same screen, so what was typed stays in
 * the form.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useForm } from 'react-hook-form'
import { StyleSheet } from 'react-native'
import { AnalyticsButtons, Screens } from '@/analytics/names'
import { unlessOffline } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { FormInput } from '@/components/forms/FormInput'
import { FormScreen } from '@/components/forms/FormScreen'
import { emailField } from '@/components/forms/rules'
import { useScreenView } from '@/components/navigation/useScreenView'
import { Text } from '@/components/Text'
import { accentDefault } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { WorkflowRunner } from '@/store'
import { GreetingPanda } from '../GreetingPanda'
import { signInWithEmail } from '../session/enter'
import { ForgotPasswordModal } from './ForgotPasswordModal'
import { HelloText } from './HelloText'

/**
 * Checked before any sign-in call is made: five characters fail, 6 to 30 pass, and an empty
 * password fails on required.
 */
const passwordRules = { required: true, minLength: 6, maxLength: 30 }

export function LoginEmailScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { control, handleSubmit, setError, setFocus } = useForm({ defaultValues: { email: '', password: '' } })
  const [isBusy, run] = useBusy()
  const [hasForgotten, setHasForgotten] = useState(false)

  useScreenView(Screens.SignIn)

  // handleSubmit calls this with the values only when every field passes its rules. Otherwise
  // neither the tap is logged nor the session code called.
  const logIn = handleSubmit(({ email, password }) =>
    run(async () => {
      WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.SubmitLogIn })
      const result = await signInWithEmail(email, password)
      // Success leaves no error behind, and this screen does not navigate by itself.
      if (result === 'signedIn') return
      const failure = unlessOffline(t('OopsSomethingWentWrongPleaseTryAgain'))
      // Both kinds of failure land on the password field. 'refused' names the address and the
      // password together, without telling which was wrong; any other result takes the general
      // failure text.
      setError('password', { message: result === 'refused' ? t('EnterAValidEmailAndPassword') : failure })
    }),
  )

  // The tap is logged first, then the flag shows the modal. The modal gets the setter too, so it
  // can lower the flag again and a later tap can raise it anew.
  const offerReset = () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.ForgotPassword })
    setHasForgotten(true)
  }

  return (
    <FormScreen
      onBack={navigation.goBack}
      backTestId="backButton"
      isBusy={isBusy}
      footer={<SolidButton title={t('logIn')} disabled={isBusy} testID="processLoginButton" func={logIn} />}
    >
      <GreetingPanda />
      <HelloText fontSize={40} />
      <Text variant="semiBold16" style={styles.text}>
        {t('LogInUsingYourEmail')}
      </Text>
      <FormInput
        control={control}
        {...emailField}
        error={t('EnterAValidEmail')}
        showError
        placeholder={t('Email')}
        autoComplete="username"
        returnKeyType="next"
        submitBehavior="submit"
        testID="emailInput"
        onSubmitEditing={() => setFocus('password')}
      />
      <FormInput
        control={control}
        name="password"
        rules={passwordRules}
        error={t('EnterAValidPassword')}
        showError
        placeholder={t('Password')}
        autoComplete="current-password"
        returnKeyType="go"
        testID="passwordInput"
        onSubmitEditing={() => logIn()}
      />
      <CustomPressable
        title={t('OopsIForgotMyPassword')}
        buttonStyle={styles.link}
        titleStyle={styles.linkTitle}
        testID="forgotPasswordButton"
        onPress={offerReset}
      />
      <ForgotPasswordModal visible={hasForgotten} setVisible={setHasForgotten} />
    </FormScreen>
  )
}

const styles = StyleSheet.create({
  text: { marginTop: -8, marginBottom: 12, lineHeight: 24 },
  link: { height: 48, paddingHorizontal: 16 },
  linkTitle: { fontSize: 14, color: accentDefault },
})
