/*
 * Pins down that codes match exactly, case included, and that a referral's code is its third part
 * between colons.
 */
import { expect, test } from 'vitest'
import { identifyPartner, isReferredByPavrin, isReferredByTazel } from './codes'

test.each([
  ['pv_launch_poster', 'Pavrin'],
  ['PV_LAUNCH_POSTER', ''],
  ['Pavrin', ''],
  [undefined, ''],
])('the code %s was handed out by "%s"', (code, partner) => {
  expect(identifyPartner(code)).toBe(partner)
})

// Bare `tazel_box` counts but bare `pv_physical_store` does not, as only the Tazel check falls
// back to the whole text.
test.each([
  ['ref:7:tazel_box:more', true, false],
  ['tazel_box', true, false],
  ['ref:7:pv_physical_store', false, true],
  ['pv_physical_store', false, false],
  ['ref:7', false, false],
  ['', false, false],
])('a referral kept as "%s" is one of Tazel: %s, of Pavrin: %s', (referredBy, byTazel, byPavrin) => {
  expect(isReferredByTazel(referredBy)).toBe(byTazel)
  expect(isReferredByPavrin(referredBy)).toBe(byPavrin)
})
