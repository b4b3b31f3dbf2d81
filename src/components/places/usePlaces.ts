import { useEffect, useState } from 'react'
import { findPlaces } from '@/platform/services/places'

const pause = 300

/** Places that fit what somebody types, once they pause. None without a connection. */
export function usePlaces(typed: string) {
  const [found, setFound] = useState<{ typed: string; places: string[] }>()
  const query = typed.trim()

  useEffect(() => {
    if (!query) return
    let isWanted = true
    const timer = setTimeout(async () => {
      const places = await findPlaces(query).catch(() => [])
      if (isWanted) setFound({ typed: query, places })
    }, pause)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [query])

  // The last ones stay until better ones are there, so that the list does not flicker.
  return query && found ? found.places : none
}

const none: string[] = []
