import type { TextKey } from '@/localization/translate'
import { UnitSystem } from '@/store'
import { cmToTenthsInFt, kgToWholeLbs, withOneDecimal } from './units'

type Amount = readonly [value: string, unit: TextKey]

const orNothing = (value: number) => (value ? withOneDecimal(value) : '0')

/** Weight and height as a page shows them: to whole ounces, and to tenths of the other small units. */
export function amountsOf(weight: number, height: number, unitSystem: UnitSystem | ''): readonly Amount[][] {
  if (unitSystem === UnitSystem.METRIC) return [[[orNothing(weight), 'kg']], [[orNothing(height), 'cm']]]
  if (!unitSystem) return [[], []]
  const { pounds, ounces } = kgToWholeLbs(weight)
  const { feet, inches } = cmToTenthsInFt(height)
  return [
    [
      [String(pounds), 'lb'],
      [String(ounces), 'oz'],
    ],
    [
      [String(feet), 'ft'],
      [height ? withOneDecimal(inches) : '0', 'in'],
    ],
  ]
}
