/*
 * Puts together the fields of a profile and words them for its kind. It keeps no state: the name
 * goes through the form's control, the date through `setDate`, both owned by the flow.
 */
import { useTranslation } from '@/localization/translate'
import { AddBabyPetExplanationCard } from './AddBabyPetExplanationCard'
import { BabyName } from './BabyName'
import { BirthDate } from './BirthDate'
import { StepTitle } from './StepTitle'
import type { Flow } from './useNewUserFlow'

/**
 * Keyed by the flow's `kind`; `as const` keeps the exact keys for `t`.
 */
const titles = {
  pet: 'YourBabySBirthdayOrDueDate',
  born: 'childProfileCreateBirthdayTitle',
  expected: 'childProfileCreateBirthdayExpectingTitle',
} as const

/** Name and date. */
export function BabyDetails({ flow }: { flow: Flow }) {
  const { t } = useTranslation()
  const { kind, form, date, error, loading, setDate } = flow
  return (
    <>
      <StepTitle>{t(titles[kind])}</StepTitle>
      <BabyName control={form.control} kind={kind} disabledButtons={loading} />
      <BirthDate date={date} kind={kind} error={error} setDate={setDate} />
      <AddBabyPetExplanationCard />
    </>
  )
}
