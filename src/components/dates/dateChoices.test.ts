/*
 * Checks `dateChoices` with a table of changes to one wanted day, each with optional limits and
 * the date that must come out. Every row also checks that the year, month and day of that date are
 * among the choices returned with it, so that no result falls outside what is offered.
 */
import { expect, test } from 'vitest'
import { dateChoices } from './dateChoices'

/**
 * Without a zone, a text with a time is read as local time. That gives local midnight, which is
 * what `dateChoices` builds with `new Date(year, month, day)`.
 */
const day = (text: string) => new Date(`${text}T00:00`)
/**
 * 31 February, as months count from 0. The day is one that the month lacks, so a row without
 * changes already has to fall back to the 28th.
 */
const wanted = { year: 2027, month: 1, day: 31 }

// With 2 March 2027 as the limit, a wanted 31 March 2027 becomes 2 March, as that month still has
// open days. With `isDayLast` the 31st stays and the year gives way, which leads to 31 March 2026.
test.each([
  ['a short month', {}, undefined, undefined, '2027-02-28'],
  ['a leap year', { year: 2028 }, undefined, undefined, '2028-02-29'],
  ['the same day in a longer month', { month: 2 }, undefined, undefined, '2027-03-31'],
  ['nothing before the first day', { year: 2020 }, '2026-11-20', undefined, '2027-02-28'],
  ['nothing after the last day', { year: 2030 }, undefined, '2027-01-15', '2026-02-28'],
  ['the last day itself', { month: 0, day: 15 }, undefined, '2027-01-15', '2027-01-15'],
  ['a few days around New Year', { month: 11 }, '2026-12-30', '2027-01-02', '2026-12-31'],
  ['today in a month that has just begun', { month: 2 }, undefined, '2027-03-02', '2027-03-02'],
  ['a day of that month that is still to come', { month: 2, isDayLast: true }, undefined, '2027-03-02', '2026-03-31'],
  ['the year that has just begun', { month: 0, day: 28 }, undefined, '2027-01-03', '2027-01-03'],
  ['a single day', {}, '2027-01-15', '2027-01-15', '2027-01-15'],
])('offers %s', (_, change, min, max, expected) => {
  // A missing limit has to arrive as undefined, so that the default range from 1900 to 2100
  // applies.
  const { date, days, months, years } = dateChoices(
    { ...wanted, ...change },
    min ? day(min) : undefined,
    max ? day(max) : undefined,
  )
  expect(date).toEqual(day(expected))
  expect(years).toContain(date.getFullYear())
  expect(months).toContain(date.getMonth())
  expect(days).toContain(date.getDate())
})
