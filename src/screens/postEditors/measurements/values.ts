import { amountsOf } from '@/formats/amounts'
import { cmToWholeInFt, ftAndInToCm, kgToWholeLbs, lbsAndOzToKg, withOneDecimal } from '@/formats/units'
import { UnitSystem } from '@/store'

/** What can be entered: each field stands for one box of the form, and for the wheels behind it. */
const MeasurementData = { kg: 'kg', cm: 'cm', lb: 'lb', oz: 'oz', ft: 'ft', in: 'in' } as const
export type MeasurementField = keyof typeof MeasurementData

/** Kilograms and centimetres are what counts. Everything else only shows them. */
export interface Measurement {
  weight: number
  height: number
}

export const weightFields: readonly MeasurementField[] = ['kg', 'lb', 'oz']

/** The fields of the units that somebody uses, those of the weight first. Until they are known, they are metric. */
export const fieldsOf = (unitSystem: UnitSystem | ''): readonly (readonly MeasurementField[])[] =>
  unitSystem === UnitSystem.IMPERIAL
    ? [
        ['lb', 'oz'],
        ['ft', 'in'],
      ]
    : [['kg'], ['cm']]

const inTenths = (value: number) => Math.round(value * 10)

/** What the boxes hold, "0.0" or "0" for nothing. */
export function textsOf({ weight, height }: Measurement): Record<MeasurementField, string> {
  const { pounds, ounces } = kgToWholeLbs(weight)
  const { feet, inches } = cmToWholeInFt(height)
  return {
    kg: withOneDecimal(weight),
    cm: withOneDecimal(height),
    lb: String(pounds),
    oz: String(ounces),
    ft: String(feet),
    in: String(inches),
  }
}

/**
 * A stored measurement as it is known here already, wherever it reads like that: whoever turns a wheel there and back, or
 * uses other units, only rounds it.
 */
export function asKnown(stored: Measurement, known: readonly Partial<Measurement>[], unitSystem: UnitSystem | '') {
  const value = (name: keyof Measurement, row: 0 | 1) => {
    const textOf = (amount: number) => JSON.stringify(amountsOf(amount, amount, unitSystem || UnitSystem.METRIC)[row])
    const alike = known.find((form) => form[name] !== undefined && textOf(form[name]) === textOf(stored[name]))
    return alike?.[name] ?? stored[name]
  }
  return { weight: value('weight', 0), height: value('height', 1) }
}

interface MeasurementWheel {
  /** The highest number on it. */
  last: number
  value: number
  /** The measurement once it has been turned to a number. */
  turn: (value: number) => Measurement
}

/** The wheels of a weight or a height, by the unit that is written after them. Nothing changes before one is turned. */
export function wheelsOf(field: MeasurementField, measurement: Measurement): Partial<Record<string, MeasurementWheel>> {
  const { weight, height } = measurement
  const withWeight = (weight: number) => ({ ...measurement, weight })
  const withHeight = (height: number) => ({ ...measurement, height })

  if (field === 'kg' || field === 'cm') {
    const tenths = inTenths(field === 'kg' ? weight : height)
    const change = field === 'kg' ? withWeight : withHeight
    return {
      '.': {
        last: field === 'kg' ? 199 : 332,
        value: Math.floor(tenths / 10),
        turn: (whole) => change((whole * 10 + (tenths % 10)) / 10),
      },
      [field]: { last: 9, value: tenths % 10, turn: (tenth) => change((tenths - (tenths % 10) + tenth) / 10) },
    }
  }
  if (field === 'lb' || field === 'oz') {
    const { pounds, ounces } = kgToWholeLbs(weight)
    return {
      lb: { last: 439, value: pounds, turn: (value) => withWeight(lbsAndOzToKg(value, ounces)) },
      oz: { last: 15, value: ounces, turn: (value) => withWeight(lbsAndOzToKg(pounds, value)) },
    }
  }
  const { feet, inches } = cmToWholeInFt(height)
  return {
    ft: { last: 8, value: feet, turn: (value) => withHeight(ftAndInToCm(value, inches)) },
    in: { last: 11, value: inches, turn: (value) => withHeight(ftAndInToCm(feet, value)) },
  }
}
