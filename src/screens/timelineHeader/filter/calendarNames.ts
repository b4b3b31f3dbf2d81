/*
 * Lists the translation keys for the names of months and weekdays in calendar order, checked
 * against TextKey by the compiler.
 */
import type { TextKey } from '@/localization/translate'

/**
 * The order matters: the calendar looks a name up by month(), which is 0 for January and 11 for
 * December.
 */
export const monthNames = [
  'monthNamesLongJanuary',
  'monthNamesLongFebruary',
  'monthNamesLongMarch',
  'monthNamesLongApril',
  'monthNamesLongMay',
  'monthNamesLongJune',
  'monthNamesLongJuly',
  'monthNamesLongAugust',
  'monthNamesLongSeptember',
  'monthNamesLongOctober',
  'monthNamesLongNovember',
  'monthNamesLongDecember',
] as const satisfies TextKey[]

/** From Monday, with which the weeks of the calendar begin. */
export const dayNames = [
  'dayNamesShortMonday',
  'dayNamesShortTuesday',
  'dayNamesShortWednesday',
  'dayNamesShortThursday',
  'dayNamesShortFriday',
  'dayNamesShortSaturday',
  'dayNamesShortSunday',
] as const satisfies TextKey[]
