/*
 * Pins down the formatters with worked values: ages, dates as they are sent and shown, short time
 * spans, units, colours and cut texts. Most rows go through the real functions with the built-in
 * English texts, so a changed text breaks them too. Several tests set a fake device clock. The
 * offset that noteServerTime keeps is shared by the whole module, so a test that shifts it has to
 * bring it back to zero before the next one runs.
 */
import { expect, test, vi } from 'vitest'
import { english } from '@/localization/english'
import { changeLanguage, initI18n } from '@/localization/translate'
import { isExpected } from './calendarDay'
import { darkenHexColor, lightenHexColor } from './colors'
import {
  convertDateToStringForSending,
  dayOfEntry,
  entryOnDay,
  formatTimeDifference,
  getDateFromNow,
  getDateText,
  shortDate,
  timeAgo,
  timeOnDay,
} from './dates'
import { convertMsToMinutesSeconds } from './duration'
import { firstCharacters } from './firstCharacters'
import { noteServerTime } from './serverClock'
import { cmToInFt, cmToWholeInFt, ftAndInToCm, kgToLbs, kgToWholeLbs, lbsAndOzToKg } from './units'

// Comes before the tests because getDateText and formatTimeDifference take their words from t.
initI18n({ en: { translation: english } }, 'en')

// Months and days bring their own leading space and years do not, so an age under a year begins
// with a space.
test.each([
  ['2026-05-08T23:00:00', '1 year 2 months 3 days'],
  ['2025-05-08', ' 2 months 3 days'],
  ['2025-03-05T23:59:00', 'Day of birth'],
  ['2025-03-06T01:00:00', ' 1 day'], // less than 24 hours after the hour of birth
  ['2025-03-04', ' 1 day before'],
  ['2025-02-19', ' 14 days before'],
  ['2026-03-05', '1 year'],
])('on %s a child born on 5 March 2025 is "%s"', (date, age) => {
  // The hour in the birthday must not count, since dayOf cuts it down to the UTC day. fillText
  // sets a no-break space between a number and its unit, which is made plain here.
  expect(getDateText(date, '2025-03-05T08:30:00Z').replaceAll('\u00a0', ' ')).toBe(age)
})

// Adding 12 months to 29 February ends on the 28th, so the year is full that day. From there to 28
// March it is 28 days, and the 29th completes the thirteenth month.
test.each([
  ['2025-02-28', '1 year'],
  ['2025-03-28', '1 year 28 days'],
  ['2025-03-29', '1 year 1 month'],
  ['2028-02-29', '4 years'],
  ['2023-01-29', '1 year 1 month before'],
])('on %s a child born on 29 February 2024 is "%s"', (date, age) => {
  expect(getDateText(date, '2024-02-29T00:00:00Z').replaceAll('\u00a0', ' ')).toBe(age)
})

test.each([
  ['America/Los_Angeles', '2026-03-06T03:00:00Z', '1 year'], // the evening of the first birthday
  ['America/Los_Angeles', '2025-03-06T03:00:00Z', 'Day of birth'],
  ['Pacific/Auckland', '2025-03-04T20:00:00Z', 'Day of birth'],
  ['Pacific/Auckland', '2025-03-05T20:00:00Z', ' 1 day'],
])('in %s a child born on 5 March 2025 is at %s as old as on the day shown there', (zone, moment, age) => {
  // The zone belongs to the whole process, so it is put back even when the expectation fails.
  // Assigning undefined would store the text "undefined", hence the fallback to UTC.
  const before = process.env.TZ
  process.env.TZ = zone
  try {
    expect(getDateText(moment, '2025-03-05T00:00:00.000Z').replaceAll('\u00a0', ' ')).toBe(age)
  } finally {
    process.env.TZ = before ?? 'UTC'
  }
})

// An empty text means that the day has come but the child is still expected. On the day itself
// "Today" wins, because getDateText checks for it before it looks at isExpected.
test.each([
  ['2027-02-27', '2027-01-10T09:00:00Z', true, ' 6 days before'],
  ['2027-03-05', '2027-01-10T09:00:00Z', true, 'Today'],
  ['2027-03-12', '2027-01-10T09:00:00Z', true, ''],
  ['2027-03-26', '2027-01-10T09:00:00Z', true, ''],
  ['2027-03-27', '2027-01-10T09:00:00Z', false, ' 22 days'],
  ['2027-03-05', '2027-03-05T03:00:00Z', false, 'Today'], // came in time
  ['2027-03-12', '2027-03-12T09:00:00Z', false, ' 7 days'],
  ['2027-03-06', '2027-03-04T16:00:00Z', false, ' 1 day'], // born in Auckland, where it was the fifth by then
])('on %s, a child for 5 March whose day was saved at %s is expected: %s', (today, savedAt, isStillExpected, age) => {
  // Only Date is faked, so real timers go on running. Without a zone, noon is the device's own,
  // which keeps the day the same wherever the tests run.
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(`${today}T12:00:00`) })
  expect(isExpected('2027-03-05T00:00:00Z', savedAt)).toBe(isStillExpected)
  expect(getDateText(Date.now(), '2027-03-05T00:00:00Z', isStillExpected).replaceAll('\u00a0', ' ')).toBe(age)
  vi.useRealTimers()
})

test('a pet is there on the day that was agreed, without a word of its family', () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-03-06T12:00:00') })
  // For a pet, only a day after today counts as expected, even though the day was saved long
  // before.
  const isStillExpected = (day: string) => isExpected(`${day}T00:00:00Z`, '2027-01-10T09:00:00Z', 'pet')
  expect(['2027-03-05', '2027-03-06', '2027-03-07'].map(isStillExpected)).toEqual([false, false, true])
  vi.useRealTimers()
})

// Fractions of a second are dropped, and a text of nine or more digits is read as milliseconds.
// The last row builds its expectation from local time, so it holds in every zone.
test.each([
  ['2026-05-08T10:11:12.345+02:00', '2026-05-08T08:11:12Z'],
  [new Date(Date.UTC(2026, 4, 8)), '2026-05-08T00:00:00Z'],
  ['1778198400000', '2026-05-08T00:00:00Z'],
  ['2026-05-08T10:11:12', new Date(2026, 4, 8, 10, 11, 12).toISOString().replace('.000', '')],
])('%s is sent as %s', (value, sent) => {
  expect(convertDateToStringForSending(value)).toBe(sent)
})

test('what is no date is sent as now', () => {
  for (const value of ['yesterday', null, undefined]) {
    // The text that is sent has no milliseconds and may lie almost a second back, so the
    // comparison leaves some room.
    expect(Date.now() - Date.parse(convertDateToStringForSending(value))).toBeLessThan(2000)
  }
})

test('measures survive the way into the imperial system and back', () => {
  const { pounds, ounces } = kgToLbs(1)
  // One kilogram is 2.2046 pounds, and the 0.2046 left over times 16 gives 3.27 ounces.
  expect([pounds, ounces.toFixed(2)]).toEqual([2, '3.27'])
  expect(lbsAndOzToKg(pounds, ounces)).toBeCloseTo(1)
  const { feet, inches } = cmToInFt(100)
  expect([feet, inches.toFixed(2)]).toEqual([3, '3.37'])
  expect(ftAndInToCm(feet, inches)).toBeCloseTo(100)
})

test('colours become darker and lighter', () => {
  // 80 in hexadecimal is 128. A quarter less is 96, or 60; a quarter of the way to 255 is 159.75,
  // rounded to 160, or a0.
  expect([darkenHexColor('#808080', 25), lightenHexColor('#808080', 25)]).toEqual(['#606060', '#a0a0a0'])
})

test('what is rounded up to a whole unit is carried over', () => {
  expect(kgToWholeLbs(3.62)).toEqual({ pounds: 8, ounces: 0 })
  expect(kgToWholeLbs(3.5)).toEqual({ pounds: 7, ounces: 11 })
  expect(cmToWholeInFt(60.2)).toEqual({ feet: 2, inches: 0 })
  expect([0, 4900, 59_400, 59_500, 125_400].map(convertMsToMinutesSeconds)).toEqual([
    '0:00',
    '0:05',
    '0:59',
    '1:00',
    '2:05',
  ])
})

test('a long text is cut, an emoji in it is not', () => {
  expect(firstCharacters('Good night, moon', 10)).toBe('Good night')
  // The family emoji takes eight code units, from index 8 to 16. A cut at 10 would split it, so
  // the text ends before it.
  expect(firstCharacters('Grandma 👩‍👧‍👦 sings', 10)).toBe('Grandma ')
})

// The rows sit on the edges between units. Weeks count up to 30 days, so that 31 days can be a
// month, and a time in the future finds no positive unit and reads "now".
test.each([
  [59, 'now'],
  [60, '1min'],
  [59 * 60, '59min'],
  [24 * 3600 - 60, '23h'],
  [7 * 24 * 3600 - 3600, '6d'],
  [30 * 24 * 3600, '4w'],
  [31 * 24 * 3600, '1mo'],
  [366 * 24 * 3600, '1yr'],
  [-3600, 'now'],
])('%s seconds ago is "%s"', (seconds, text) => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2026-12-31T12:00:00Z') })
  expect(formatTimeDifference(Date.now() - seconds * 1000)).toBe(text)
  vi.useRealTimers()
})

// Three seconds are within the tolerance of noteServerTime and leave the offset at zero, so there
// it is the limit in timeAgo that keeps the moment out of the future. The other clocks are
// corrected by the offset.
test('what has just happened has happened, whatever the clock of the device says', () => {
  const sent = '2026-12-31T12:00:00Z'
  for (const clock of [
    '2026-12-31T11:59:57Z',
    '2026-12-31T11:58:00Z',
    '2019-01-01T00:00:00Z',
    '2031-01-01T00:00:00Z',
  ]) {
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(clock) })
    noteServerTime('Thu, 31 Dec 2026 12:00:00 GMT')
    expect([timeAgo(sent), formatTimeDifference(sent)]).toEqual(['a few seconds ago', 'now'])
    // Noting the device's own time sets the offset back to zero. Otherwise the last clock would
    // shift the server time of later tests.
    noteServerTime(new Date().toUTCString())
  }
  vi.useRealTimers()
})

test('a photo finds its new day on a device whose clock is years behind', () => {
  vi.useFakeTimers({ now: new Date(2019, 0, 1) })
  noteServerTime(new Date(2026, 5, 10, 12).toUTCString())
  // Measured by the device's clock, the new day would lie years ahead and notInFuture would pull
  // it back to 2019.
  expect(timeOnDay(new Date(2026, 3, 2, 18, 30, 5), new Date(2026, 4, 1))).toEqual(new Date(2026, 4, 1, 18, 30, 5))
  noteServerTime(new Date().toUTCString())
  vi.useRealTimers()
})

test('what is moved to another day keeps its time of day, and never lies in the future', () => {
  vi.useFakeTimers({ now: new Date(2026, 5, 10, 12) })
  const taken = new Date(2026, 3, 2, 18, 30, 5)
  expect(timeOnDay(taken.toISOString(), new Date(2026, 4, 1))).toEqual(new Date(2026, 4, 1, 18, 30, 5))
  // Half past six in the evening is still to come at noon, so the present takes its place.
  expect(timeOnDay(taken, new Date(2026, 5, 10))).toEqual(new Date(2026, 5, 10, 12))
  vi.useRealTimers()
})

test('family far away reads a story under the day that was picked for it, however late it was written', () => {
  vi.useFakeTimers({ now: new Date(2026, 5, 10, 23, 50) })
  // entryOnDay turns the hour written into minutes and the minutes into seconds: 1:40 becomes
  // 12:01:40 and 23:40 becomes 12:23:40. That keeps their order and stays near midday.
  const [early, late] = [1, 23].map((hour) => entryOnDay(new Date(2026, 5, 10, hour, 40), new Date(2026, 5, 1)))
  for (const hours of [-11, 10])
    expect(new Date(Number(late) + hours * 3_600_000).toDateString()).toBe(new Date(2026, 5, 1).toDateString())
  expect(Number(early)).toBeLessThan(Number(late))
  vi.useRealTimers()
})

test.each([
  ['fr', '1er septembre 2026', '1er sept. 2026', '1er sept.'],
  ['uk', '1 вересня 2026 р.', '1 вер 2026 р.', '1 вер'],
])('in %s, the first of September is "%s"', async (language, long, short, withoutYear) => {
  // Has to be loaded before the language changes, since it is what makes dayjs follow.
  await import('@/localization/dateLanguage')
  await changeLanguage(language)
  expect([dayOfEntry(new Date(2026, 8, 1)), shortDate(new Date(2026, 8, 1))]).toEqual([long, short])
  // The words before the dot depend on the day the test runs, so only the end is compared.
  expect(getDateFromNow(new Date(2026, 8, 1))).toMatch(new RegExp(` · ${withoutYear}$`))
  // The locale of dayjs is global and would otherwise stay on for whatever runs next.
  await changeLanguage('en')
})
