import dayjs from 'dayjs'
import { useEffect } from 'react'
import { AnalyticsName } from '@/analytics/names'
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
  useTold(isFirstRun && !!date, date, { step: 'birthday', birthday: dayjs(date).format() })
}

function useTold(isTold: boolean, choice: unknown, params: Record<string, string>) {
  // biome-ignore lint/correctness/useExhaustiveDependencies: a choice is told once, when it is made
  useEffect(() => {
    if (isTold) WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.FTUE, params })
  }, [choice])
}
