import { expect, test } from 'vitest'
import { english } from '@/localization/english'
import { initTexts } from '@/localization/translate'
import { darkenHexColor, lightenHexColor } from './colors'
import { convertDateToStringForSending, getDateText } from './dates'
import { cmToInFt, ftAndInToCm, kgToLbs, lbsAndOzToKg } from './units'

initTexts({ en: { translation: english } }, 'en')

test.each([
  ['2026-05-08T23:00:00Z', '1 year 2 months 3 days'],
  ['2025-05-08', ' 2 months 3 days'],
  ['2025-03-05T23:59:00Z', 'Today'],
  ['2025-03-06T01:00:00Z', ' 1 day'], // less than 24 hours after the hour of birth
  ['2025-03-04', ' 1 day before'],
  ['2025-02-19', ' 14 days before'],
  ['2026-03-05', '1 year'],
])('on %s a child born on 5 March 2025 is "%s"', (date, age) => {
  expect(getDateText(date, '2025-03-05T08:30:00Z')).toBe(age)
})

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
    expect(Date.now() - Date.parse(convertDateToStringForSending(value))).toBeLessThan(2000)
  }
})

test('measures survive the way into the imperial system and back', () => {
  const { pounds, ounces } = kgToLbs(1)
  expect([pounds, ounces.toFixed(2)]).toEqual([2, '3.27'])
  expect(lbsAndOzToKg(pounds, ounces)).toBeCloseTo(1)
  const { feet, inches } = cmToInFt(100)
  expect([feet, inches.toFixed(2)]).toEqual([3, '3.37'])
  expect(ftAndInToCm(feet, inches)).toBeCloseTo(100)
})

test('colours become darker and lighter', () => {
  expect([darkenHexColor('#808080', 25), lightenHexColor('#808080', 25)]).toEqual(['#606060', '#a0a0a0'])
})
