/*
 * Converts between metric and imperial measures and between sizes of files. The plain conversions
 * keep fractions in the smaller unit, so they can be turned back; the others round for display and
 * lose that.
 */
import { writtenNumber } from '@/localization/translate'

const kilogramsPerPound = 0.45359237
const centimetresPerInch = 2.54

/** "3.5", in the way of the language. */
export const withOneDecimal = (value: number) => writtenNumber(Math.round(value * 10) / 10, 1)

/** Decimal megabytes, the form of a file's size on the server. */
export const convertBytesToMb = (bytes: number) => bytes * 0.000001

export const convertMBtoGB = (megabytes: number) => megabytes / 1000

export function kgToLbs(kilograms: number) {
  const all = kilograms / kilogramsPerPound
  const pounds = Math.trunc(all)
  return { pounds, ounces: (all - pounds) * 16 }
}

export const lbsAndOzToKg = (pounds: number, ounces: number) => (pounds + ounces / 16) * kilogramsPerPound

export function cmToInFt(centimetres: number) {
  const inches = centimetres / centimetresPerInch
  const feet = Math.trunc(inches / 12)
  return { feet, inches: inches - feet * 12 }
}

export const ftAndInToCm = (feet: number, inches: number) => (feet * 12 + inches) * centimetresPerInch

/** In whole units, rounded together: 16 ounces are a pound. */
export function kgToWholeLbs(kilograms: number) {
  // Rounding comes before the split: 3.62 kg are 127.69 ounces, so 128, which is 8 pounds 0.
  // Rounded afterwards, it would read 7 pounds 16.
  const ounces = Math.round((kilograms / kilogramsPerPound) * 16)
  return { pounds: Math.floor(ounces / 16), ounces: ounces % 16 }
}

export const cmToWholeInFt = (centimetres: number) => inFeet(centimetres, 1)

export const cmToTenthsInFt = (centimetres: number) => inFeet(centimetres, 10)

function inFeet(centimetres: number, stepsPerInch: number) {
  // Counts in the smallest step shown, so a full foot carries over. In tenths, 60.2 cm are 237
  // steps: 1 foot and 117 steps, or 11.7 inches.
  const steps = Math.round((centimetres / centimetresPerInch) * stepsPerInch)
  const stepsPerFoot = 12 * stepsPerInch
  return { feet: Math.floor(steps / stepsPerFoot), inches: (steps % stepsPerFoot) / stepsPerInch }
}
