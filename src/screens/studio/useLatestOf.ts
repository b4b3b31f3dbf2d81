import { useState } from 'react'

/** The value, or the last one there was: what a sheet shows stays in it while it slides away. */
export function useLatestOf<T>(value: T | undefined): T | undefined {
  const [latest, setLatest] = useState(value)
  if (value !== undefined && value !== latest) setLatest(value)
  return value ?? latest
}
