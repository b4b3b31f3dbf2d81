/*
 * Checks that a measurement reads alike on the pages and in the form, that pounds and ounces
 * survive the way through kilograms, that a wheel leaves the other parts alone, and that asKnown
 * tells rounding from a real change.
 */
import { expect, test } from 'vitest'
import { amountsOf } from '@/formats/amounts'
import { lbsAndOzToKg } from '@/formats/units'
import { asKnown, textsOf, wheelsOf } from './values'

const shown = (weight: number, height: number, unitSystem: 'metric' | 'imperial') =>
  amountsOf(weight, height, unitSystem)
    .map((amounts) => amounts.map((amount) => amount.join(' ')).join(' '))
    .join(', ')

test.each([
  // kg, cm, on the pages in both systems, in the boxes of the form
  [3.6, 50, '3.6 kg, 50.0 cm', '7 lb 15 oz, 1 ft 7.7 in', '3.6 50.0 7 15 1 8'],
  [3.5, 0, '3.5 kg, 0 cm', '7 lb 11 oz, 0 ft 0 in', '3.5 0.0 7 11 0 0'],
  [0, 30, '0 kg, 30.0 cm', '0 lb 0 oz, 0 ft 11.8 in', '0.0 30.0 0 0 1 0'], // no foot of 12 inches
  [3.62, 30.45, '3.6 kg, 30.5 cm', '8 lb 0 oz, 1 ft 0.0 in', '3.6 30.5 8 0 1 0'], // nor a pound of 16 ounces
  [199.9, 332.9, '199.9 kg, 332.9 cm', '440 lb 11 oz, 10 ft 11.1 in', '199.9 332.9 440 11 10 11'],
])('%f kg and %f cm read the same everywhere', (weight, height, metric, imperial, boxes) => {
  expect(shown(weight, height, 'metric')).toBe(metric)
  expect(shown(weight, height, 'imperial')).toBe(imperial)
  // The order is that of the object in textsOf: kg, cm, lb, oz, ft, in. The boxes hold whole
  // inches, so 50 cm is "1 8" here and 1 ft 7.7 in on the pages.
  expect(Object.values(textsOf({ weight, height })).join(' ')).toBe(boxes)
})

test('every weight in pounds and ounces is the same when it is opened again', () => {
  // Runs up to 439 lb 15 oz, the highest that the wheels offer.
  for (let ounces = 0; ounces < 440 * 16; ounces++) {
    const weight = lbsAndOzToKg(Math.floor(ounces / 16), ounces % 16)
    const { lb, oz } = textsOf({ weight, height: 0 })
    if (Number(lb) * 16 + Number(oz) !== ounces) throw new Error(`${weight} kg became ${lb} lb ${oz} oz`)
  }
})

test.each([
  ['kg', '.', 4, { weight: 4.6, height: 50 }],
  ['kg', 'kg', 0, { weight: 3, height: 50 }],
  ['cm', 'cm', 5, { weight: 3.6, height: 50.5 }],
  ['oz', 'lb', 8, { weight: 8.9375 * 0.45359237, height: 50 }],
  ['ft', 'in', 9, { weight: 3.6, height: 53.34 }],
] as const)('a wheel of %s changes only what it stands for', (field, unit, value, changed) => {
  // 3.6 kg is 7 lb 15 oz, so turning lb to 8 gives 8.9375 lb. 50 cm is 1 ft 8 in, so turning in to
  // 9 gives 21 inches, or 53.34 cm.
  expect(wheelsOf(field, { weight: 3.6, height: 50 })[unit]?.turn(value)).toEqual(changed)
})

test('a weight that was only rounded elsewhere is the one that is known here, and any other is a new one', () => {
  const rounded = { weight: lbsAndOzToKg(7, 15), height: 50.01 }
  // The first known form has no weight and is passed over for it; its height of 51 reads
  // differently, so the second form supplies both.
  expect(asKnown(rounded, [{ height: 51 }, { weight: 3.61, height: 50 }], 'imperial')).toEqual({
    weight: 3.61,
    height: 50,
  })
  expect(asKnown({ weight: 3.7, height: 50 }, [{ weight: 3.6, height: 51 }], 'metric')).toEqual({
    weight: 3.7,
    height: 50,
  })
})
