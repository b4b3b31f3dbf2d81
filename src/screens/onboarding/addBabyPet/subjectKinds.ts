import { t } from '@/localization/translate'
import type { PetType, SubjectType } from '@/store'

/** The steps of the flow. Their numbers are part of what is recorded of a first run. */
export const NewUserFlow = { SELECT_CHILD_OR_PET: 0, PET: 1, BABY_NAME: 2, BABY_PHOTO: 3 } as const
export type NewUserFlow = (typeof NewUserFlow)[keyof typeof NewUserFlow]

/** Something to choose, with its name in the language of the app. */
export interface TypeOption<Type extends string = string> {
  title: string
  type: Type
}
export type SubjectOption = TypeOption<SubjectType | ''>
export type PetOption = TypeOption<PetType>

export const typesOfAccount = () =>
  [
    { title: t('child'), type: 'child' },
    { title: t('pet'), type: 'pet' },
  ] satisfies [SubjectOption, SubjectOption]

export const petTypes = () =>
  [
    { title: t('dog'), type: 'dog' },
    { title: t('cat'), type: 'cat' },
    { title: t('other'), type: 'other' },
  ] satisfies [PetOption, ...PetOption[]]

export const noType = (): SubjectOption => ({ title: t('SelectOne'), type: '' })
