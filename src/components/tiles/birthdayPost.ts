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
  /** When that day was saved. */
  createdAt: string
}

/** What the post of a birth says of it today. */
export function birthdayTitle({ babyName, typeOfSubject, date, createdAt }: Birthday) {
  if (isExpected(date, createdAt, typeOfSubject)) return t('birthdayPostTitleHumanNotBornYet', { babyName })
  return t(typeOfSubject === 'child' ? 'birthdayPostTitleHumanWasBorn' : 'birthdayPostTitlePetWasBorn', { babyName })
}

export function birthdayAnimation({ typeOfSubject, date, createdAt }: Omit<Birthday, 'babyName'>) {
  if (typeOfSubject !== 'child') return BirthdayPetAnimation
  return isExpected(date, createdAt) ? BirthdayNotBornAnimation : BirthdayBornAnimation
}
