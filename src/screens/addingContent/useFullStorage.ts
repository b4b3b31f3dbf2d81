import { useEffect } from 'react'
import { storageFullPopUp } from '@/bridge/popUps'
import { useCustomSelector } from '@/store'

/** Tells of a full storage where there is one Timeline only. Whoever chooses among several hears of it there. */
export function useFullStorage(isChoosingTimelines: boolean) {
  const full = useCustomSelector((state) => state.timelinesWithFullStorage)
  useEffect(() => {
    if (full && !isChoosingTimelines) storageFullPopUp({ timelineIds: full })
  }, [full, isChoosingTimelines])
}
