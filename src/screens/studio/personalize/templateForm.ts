import type { RegisterOptions } from 'react-hook-form'
import { handleEmojiValidation, handleNumericValidation } from '@/components/forms/rules'
import { t } from '@/localization/translate'
import type { StudioTemplate, TemplateItem } from '@/store'
import { UNIQUE_FORM_FIELDS } from '@/workflows/studio/order'

/** By the key of each field of a template, what was entered or chosen there. */
export type TemplateForm = Record<string, string>

export const initialValues = ({ items }: StudioTemplate): TemplateForm =>
  Object.fromEntries(items.map((item) => [item.key, initialValue(item)]))

/** A photo of a Timeline, as a field holds it. */
export const middleSizeOf = (file_path: string) => file_path.replace('.jpg', '_middle.jpg')

function initialValue({ type, initialData, options, colors }: TemplateItem) {
  if (type === 'photo') return initialData ? middleSizeOf(initialData.file_path) : ''
  if (type === 'color') return colors?.find(({ isSelected }) => isSelected === 1)?.colorCode ?? ''
  return options?.find(({ isSelected }) => isSelected === 1)?.photoUrl ?? ''
}

type Rules = Omit<RegisterOptions<TemplateForm, string>, 'disabled' | 'valueAsNumber' | 'valueAsDate' | 'setValueAs'>

/** A title has to be one, an age is a number, and other texts have no emoji. */
export function rulesOf({ key, textValidationRules }: TemplateItem): Rules {
  if (!textValidationRules) return { required: true }
  const { isRequired = false, min, max, keyboardType } = textValidationRules
  const isTitle = key === UNIQUE_FORM_FIELDS.VIDEO_NAME
  const validate = keyboardType === 'numeric' ? isWholeNumber : isTitle ? isWritten : hasNoEmoji
  return { required: isRequired, minLength: min, maxLength: max, validate }
}

const isWholeNumber = (text: string) => handleNumericValidation(text) || t('studioTextOnlyDigits')
const hasNoEmoji = (text: string) => handleEmojiValidation(text) || t('studioTextWithoutEmoji')
const isWritten = (text: string) => text.trim() !== ''
