import { reverseGeocodeAsync } from 'expo-location'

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

/** What a place on earth is called, as far as the system knows it. Android wants the permission to locate the device. */
export const nameOfPlace = async ({ latitude, longitude }: Coordinates): Promise<NamedPlace | undefined> =>
  (await reverseGeocodeAsync({ latitude, longitude }))[0]
