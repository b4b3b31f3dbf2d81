/*
 * Checks where an interrupted first run goes on and with which answers, and which days fit a child
 * who is born or expected. The table feeds restoredFlow a reached step with a recorded payload;
 * the last test fixes the clock to try the days around today.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { ftueSteps } from '@/store'
import { fitsKind, restoredFlow } from './restoredFlow'
import { NewUserFlow, petTypes, typesOfAccount } from './subjectKinds'

/**
 * Relies on the order of the lists: child before pet, dog before cat.
 */
const [child, pet] = typesOfAccount()
const [dog, cat] = petTypes()
const { STEP_START, STEP_1, STEP_3, STEP_4 } = ftueSteps
const at = (screenStatus: number, params: object) => ({ screenStatus, params: { ...params } })

// Only the fields named in a row are compared. In the row with the year 2999 no isBorn was
// recorded: the day lies after today, can't be a birth, and so gives false. Months count from 0,
// which makes 4 May.
test.each([
  ['nothing', undefined, undefined, { step: NewUserFlow.SELECT_CHILD_OR_PET, isBorn: true }],
  ['the first question', STEP_START, at(0, { type: child }), { step: NewUserFlow.SELECT_CHILD_OR_PET }],
  ['the kind of pet', STEP_1, at(1, { type: pet }), { step: NewUserFlow.PET, type: pet, petType: dog }],
  ['a child', STEP_1, at(2, { type: child }), { step: NewUserFlow.BABY_NAME, type: child, isBorn: true }],
  ['a due date', STEP_1, at(2, { type: child, isBorn: false }), { step: NewUserFlow.BABY_NAME, isBorn: false }],
  [
    'a date to come, from before its kind was kept',
    STEP_3,
    at(2, { type: child, data: '2999-05-01T00:00:00Z' }),
    { isBorn: false, date: new Date(2999, 4, 1) },
  ],
  ['a cat', STEP_3, at(2, { type: pet, petType: cat, babyName: 'Tiger' }), { petType: cat, name: 'Tiger' }],
  ['what is done', STEP_4, at(2, { type: child }), { step: NewUserFlow.SELECT_CHILD_OR_PET }],
])('goes on with %s', (_, step, payload, flow) => expect(restoredFlow(step, payload)).toMatchObject(flow))

afterEach(() => vi.useRealTimers())

// The clock stands at 23:59 and the days at midnight. If hours counted, today would already be too
// early for a due date.
test('today is a day to be born and to be due', () => {
  vi.useFakeTimers({ now: new Date(2026, 2, 5, 23, 59) })
  const [yesterday, today, tomorrow] = [4, 5, 6].map((day) => new Date(2026, 2, day)) as [Date, Date, Date]
  expect([yesterday, today, tomorrow].map((day) => fitsKind(day, 'born'))).toEqual([true, true, false])
  expect([yesterday, today, tomorrow].map((day) => fitsKind(day, 'expected'))).toEqual([false, true, true])
  expect(fitsKind(tomorrow, 'pet')).toBe(true)
})
