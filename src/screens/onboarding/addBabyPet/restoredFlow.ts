import { dateOfDay } from '@/formats/calendarDay'
import { presentDate } from '@/formats/serverClock'
import { type FtueStatus, type FtueStep, ftueSteps } from '@/store'
import { NewUserFlow, noType, type PetOption, petTypes, type SubjectOption } from './subjectKinds'

/** What is recorded of a first run, and read again when it goes on. */
export interface Draft {
  type?: SubjectOption
  petType?: PetOption
  isBorn?: boolean
  /** The calendar day. */
  data?: string
  babyName?: string
}

export type SubjectKind = 'pet' | 'born' | 'expected'

export const subjectKindOf = (type: SubjectOption['type'], isBorn: boolean): SubjectKind =>
  type === 'pet' ? 'pet' : isBorn ? 'born' : 'expected'

/** Between which days somebody of this kind was or will be born. Dates are those of the device. */
export function limitsOf(kind: SubjectKind): { minDate?: Date; maxDate?: Date } {
  const today = new Date(presentDate().setHours(0, 0, 0, 0))
  if (kind === 'pet') return {}
  return kind === 'born' ? { maxDate: today } : { minDate: today }
}

export function fitsKind(date: Date, kind: SubjectKind) {
  const { minDate, maxDate } = limitsOf(kind)
  const day = new Date(date).setHours(0, 0, 0, 0)
  return !(minDate && day < minDate.getTime()) && !(maxDate && day > maxDate.getTime())
}

/** Where the flow begins: at its start, or where a first run was interrupted. */
export function restoredFlow(reached?: FtueStep, payload?: FtueStatus['payload']) {
  const { type = noType(), petType = petTypes()[0], data, babyName = '', isBorn }: Draft = payload?.params ?? {}
  const date = data ? dateOfDay(data) : undefined
  const steps: Partial<Record<FtueStep, unknown>> = {
    [ftueSteps.STEP_1]: payload?.screenStatus,
    [ftueSteps.STEP_3]: NewUserFlow.BABY_NAME,
  }
  const step = Object.values(NewUserFlow).find((each) => reached && each === steps[reached])
  return {
    step: step ?? NewUserFlow.SELECT_CHILD_OR_PET,
    type,
    petType,
    date,
    name: babyName,
    isBorn: isBorn ?? (!date || fitsKind(date, 'born')),
  }
}
