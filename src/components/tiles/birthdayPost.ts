import { BirthdayBornAnimation } from '@/assets/animations/birthdayBorn'
import { BirthdayNotBornAnimation } from '@/assets/animations/birthdayNotBorn'
import { BirthdayPetAnimation } from '@/assets/animations/birthdayPet'
import { isExpected } from '@/formats/calendarDay'
import { t } from '@/localization/translate'
import type { SubjectType } from '@/store'

interface Birthday {
  babyName: string
  typeOfSubject?: SubjectType | '' | null
  /** Of the birth, or the day on which it is expected. */
  date: string
}

/** What the post of a birth says of it today. */
export function birthdayTitle({ babyName, typeOfSubject, date }: Birthday) {
  if (isExpected(date)) return t('birthdayPostTitleHumanNotBornYet', { babyName })
  return t(typeOfSubject === 'child' ? 'birthdayPostTitleHumanWasBorn' : 'birthdayPostTitlePetWasBorn', { babyName })
}

export function birthdayAnimation({ typeOfSubject, date }: Omit<Birthday, 'babyName'>) {
  if (typeOfSubject !== 'child') return BirthdayPetAnimation
  return isExpected(date) ? BirthdayNotBornAnimation : BirthdayBornAnimation
}
