/*
 * Reports the type, the kind of pet and the date during a first run, each as an analytics event of
 * its own tied to that one value.
 */
import dayjs from 'dayjs'
import { AnalyticsName } from '@/analytics/names'
import { useWhenever } from '@/components/useWhenever'
import { WorkflowRunner } from '@/store'
import type { PetOption, SubjectOption } from './subjectKinds'

interface Choices {
  isFirstRun: boolean
  type: SubjectOption
  petType: PetOption
  date?: Date
}

/** Tells each choice of a first run as it is made. */
export function useAddBabyPetAnalytics({ isFirstRun, type, petType, date }: Choices) {
  useTold(isFirstRun && !!type.type, type, { step: 'profile_type', profile_type: type.type })
  useTold(isFirstRun, petType, { step: 'pet_type', pet_type: petType.type })
  // Without a date dayjs would format the present moment, but the first argument is false then and
  // nothing is sent.
  useTold(isFirstRun && !!date, date, { step: 'birthday', birthday: dayjs(date).format() })
}

/**
 * The condition is tested inside the callback because a hook can't be called conditionally.
 */
function useTold(isTold: boolean, choice: unknown, params: Record<string, string>) {
  useWhenever([choice], () => {
    if (isTold) WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.FTUE, params })
  })
}
