import { useState } from 'react'

/**
 * What somebody has changed about settings that other devices change, too. Show it over the stored ones, and send nothing
 * else: the rest may be newer elsewhere.
 */
export function useChanges<Settings extends object>(stored: Settings | null) {
  const [entered, setEntered] = useState<Partial<Settings>>({})
  const isChange = ([name, value]: [string, unknown]) => stored?.[name as keyof Settings] !== value
  const changes = Object.fromEntries(Object.entries(entered).filter(isChange)) as Partial<Settings>

  return {
    changes,
    isChanged: Object.keys(changes).length > 0,
    change: (more: Partial<Settings>) => setEntered((before) => ({ ...before, ...more })),
    /** To be called once they are saved. */
    clear: () => setEntered({}),
  }
}
