/*
 * Checks that a choice turns into the right filter and back, and how taps build a range. The cases
 * for days set the time zone of the process, which is put back after each test.
 */
import { afterEach, expect, test } from 'vitest'
import { dateOfDay } from '@/formats/calendarDay'
import { choiceOf, type FilterChoice, filterOf, rangeWith } from './filterChoice'

const { TZ } = process.env
afterEach(() => {
  process.env.TZ = TZ
})

const people = [{ id: 'nora' }, { id: 'ruth' }]
/**
 * Once people are known or chosen, a filter carries all three lists, even empty ones.
 */
const nobody = { added_by: [], comment_by: [], liked_by: [] }

// Kinds and people are given out of order on purpose: the filter has them in the order of
// filterKinds and of the known people. Somebody unknown drops out, which leaves nothing to filter
// by.
test.each<{ choice: Partial<FilterChoice>; filter: object | null; known?: typeof people }>([
  { choice: {}, filter: null },
  { choice: {}, known: [], filter: null },
  { choice: { keyword: ' ' }, known: [], filter: { keywords: ' ' } },
  { choice: { kinds: ['audio', 'photo'] }, filter: { ...nobody, media_types: ['photo', 'audio'] } },
  { choice: { liked_by: ['ruth', 'nora'] }, filter: { ...nobody, liked_by: ['nora', 'ruth'] } },
  { choice: { added_by: ['somebody who has left'] }, filter: null },
])('$choice comes to $filter', ({ choice, filter, known = people }) => {
  expect(filterOf({ ...choiceOf(null), ...choice }, known)).toEqual(filter)
})

test('people who were chosen stay until it is known who can be', () => {
  const stored = { ...nobody, added_by: ['ruth'] }
  expect(filterOf(choiceOf(stored), undefined)).toEqual(stored)
})

// The two days in Berlin last 23 and 25 hours, so adding 24 hours to the start would miss their
// end. The one in Auckland begins on the day before in UTC.
test.each([
  { zone: 'Europe/Berlin', day: '2026-03-29', since: '2026-03-28T23:00:00.000Z', until: '2026-03-29T21:59:59.999Z' },
  { zone: 'Europe/Berlin', day: '2026-10-25', since: '2026-10-24T22:00:00.000Z', until: '2026-10-25T22:59:59.999Z' },
  { zone: 'Pacific/Auckland', day: '2026-01-01', since: '2025-12-31T11:00:00.000Z', until: '2026-01-01T10:59:59.999Z' },
])('a day in $zone is filtered to its end, and stays when it is applied again', ({ zone, day, since, until }) => {
  // Must come before dateOfDay, which takes the start of the day in the zone of the process.
  process.env.TZ = zone
  const start = dateOfDay(day)
  const filter = filterOf({ ...choiceOf(null), start, end: start }, [])
  expect(JSON.parse(JSON.stringify(filter))).toEqual({ since, until })
  // until is the last moment of its day; choiceOf takes it back to the start, so applying again
  // does not move it.
  expect(filterOf(choiceOf(filter), [])).toEqual(filter)
})

test('taps choose the first day, the last one, and then anew', () => {
  const [early, late] = [new Date(2026, 0, 1), new Date(2026, 0, 9)]
  expect(rangeWith(late, {})).toEqual({ start: late })
  expect(rangeWith(late, { start: early })).toEqual({ start: early, end: late })
  expect(rangeWith(early, { start: late })).toEqual({ start: early })
  expect(rangeWith(late, { start: early, end: late })).toEqual({ start: late })
})
