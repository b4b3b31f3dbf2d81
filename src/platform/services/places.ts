import { settings } from '../settings'

/** Places that fit what somebody has typed so far, each as one line of text. Fails without a connection. */
export async function findPlaces(typed: string): Promise<string[]> {
  const query = new URLSearchParams({ input: typed, language: 'en', key: settings.placesKey })
  const response = await fetch(`${settings.placesUrl}?${query}`)
  if (!response.ok) throw new Error(`The places service answered ${response.status}`)
  const { predictions } = (await response.json()) as { predictions: { description: string }[] }
  return predictions.map(({ description }) => description)
}
