import { useEffect, useState } from 'react'
import { findPlaces } from '@/platform/services/places'

/** Debounces the search while somebody types. */
const untilSearch = 300

/** Places that fit what somebody types, once they pause. Nobody is asked for the text that the field opened with. */
export function usePlaces(typed: string) {
  const [opening] = useState(typed)
  const [places, setPlaces] = useState<string[]>([])
  const text = typed.trim()

  useEffect(() => {
    if (!text || text === opening.trim()) return setPlaces([])
    let isWanted = true
    const search = async () => {
      const found = await findPlaces(text).catch(() => [])
      if (isWanted) setPlaces(found)
    }
    const timer = setTimeout(search, untilSearch)
    return () => {
      isWanted = false
      clearTimeout(timer)
    }
  }, [text, opening])

  return places
}
