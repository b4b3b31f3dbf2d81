/*
 * Shows three text inputs bound to one form, each with its own rules and error text. The inputs
 * share the form's control, and the button runs validation over them through handleSubmit.
 */
import { useForm } from 'react-hook-form'
import { SolidButton } from '@/components/buttons/SolidButton'
import { FormInput } from '@/components/forms/FormInput'
import { emailField, nicknameRules, passwordRules } from '@/components/forms/rules'
import { Example } from './Example'

export function FormsSection() {
  // The nickname and password keys match the name props below, which is how react-hook-form ties
  // an input to its value. The submit callback is empty, so pressing the button with valid values
  // changes nothing beyond the form's own state.
  const { control, handleSubmit } = useForm({ defaultValues: { email: '', nickname: '', password: '' } })

  return (
    <Example name="FormInput">
      <FormInput
        control={control}
        {...emailField}
        error="Please enter a valid email address"
        showError
        placeholder="Your email"
        autoComplete="email"
      />
      <FormInput
        control={control}
        name="nickname"
        rules={nicknameRules}
        error="Please enter a valid name"
        showError
        customPlaceholder
        placeholder="Your name, overlaid"
      />
      <FormInput
        control={control}
        name="password"
        rules={passwordRules}
        error="Enter a valid password of at least 8 characters"
        showError
        placeholder="Password"
      />
      <SolidButton title="Submit" func={handleSubmit(() => {})} />
    </Example>
  )
}
