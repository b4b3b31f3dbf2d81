import createEmojiRegex from 'emoji-regex'
import { t } from '@/localization/translate'

const emoji = createEmojiRegex()
const email =
  /^(([^<>()[\]\\.,;:\s@"]+(\.[^<>()[\]\\.,;:\s@"]+)*)|(".+"))@((\[\d{1,3}\.\d{1,3}\.\d{1,3}\.\d{1,3}\])|(([a-zA-Z\d-]+\.)+[a-zA-Z]{2,}))$/
const upToThreeDigits = /^[0-9\u0660-\u0669]{0,3}$/

export const handleEmailValidation = (text: string) => email.test(text.trim())
/** Passes a text without an emoji. */
export const handleEmojiValidation = (text: string) => text.trim().search(emoji) < 0
export const handleNumericValidation = (text: string) => upToThreeDigits.test(text.trim())

/** The password pattern. */
export const pattern = /^(?=.*[a-z])(?=.*[A-Z])(?=.*\d).{8,}$/s
export const patternLowerAndUpperCase = /[a-z].*[A-Z]|[A-Z].*[a-z]/s
export const patternNumber = /\d/

export const emailRules = { required: true, minLength: 3, maxLength: 255, validate: handleEmailValidation }
/** What every field for an email address is given: `<FormInput {...emailField} … />`. */
export const emailField = {
  name: 'email',
  rules: emailRules,
  maxLength: emailRules.maxLength,
  keyboardType: 'email-address',
} as const
export const nicknameRules = {
  required: true,
  minLength: 1,
  maxLength: 30,
  validate: (text: string) => text.trim() !== '' || t('whitespaceNotAllowed'),
}
export const captionRules = { maxLength: 130 }
/** The fields in which people choose a password, or sign in with it, take no more letters than that. */
export const longestPassword = 20
/**
 * For the fields that take more. The service knows a longer password as a whole where a password manager had filled it in,
 * and cut where it was typed.
 */
export async function tryPassword<Answer>(password: string, isRight: (password: string) => Promise<Answer>) {
  const answer = await isRight(password)
  const canBeCut = answer === false && password.length > longestPassword
  return canBeCut ? isRight(password.slice(0, longestPassword)) : answer
}
export const passwordRules = { required: true, minLength: 8, maxLength: 22, pattern }
