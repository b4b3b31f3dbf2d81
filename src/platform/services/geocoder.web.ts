import { settings } from '../settings'
import type { nameOfPlace as nameOnPhone } from './geocoder'

/** The places service knows where the sample photos were taken. */
export const nameOfPlace: typeof nameOnPhone = async ({ latitude, longitude }) => {
  const response = await fetch(`${settings.placesUrl}/at?latitude=${latitude}&longitude=${longitude}`)
  return response.ok ? response.json() : undefined
}
