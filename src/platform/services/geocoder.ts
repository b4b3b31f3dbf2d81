import { reverseGeocodeAsync } from 'expo-location'
import { answerWithin } from '../answerWithin'

export interface Coordinates {
  latitude: number
  longitude: number
}

interface NamedPlace {
  city: string | null
  /** Stands for a city where there is none. */
  subregion: string | null
  region: string | null
}

const timeout = 5000

/**
 * What a place on earth is called, as far as the system knows it. Android wants the permission to locate the device, and
 * from its version 13 on gives no answer at all where it finds none: then this fails after some seconds.
 */
export async function nameOfPlace({ latitude, longitude }: Coordinates): Promise<NamedPlace | undefined> {
  return (await answerWithin(timeout, reverseGeocodeAsync({ latitude, longitude })))[0]
}
