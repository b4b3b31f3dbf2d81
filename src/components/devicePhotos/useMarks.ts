import { useState } from 'react'
import { isInFirstRun, useCustomSelector, WorkflowRunner } from '@/store'
import { useRetryOnline } from '../useRetryOnline'
import { useWhenever } from '../useWhenever'

export type Marks = Readonly<Record<string, true>>

const nothing: Marks = {}

/**
 * The addresses of this device's photos and videos that are on a Timeline already. Nothing is given as long as that isn't
 * known. It is asked for each time: others may have deleted some.
 */
export function useMarks(timelineId: string): Marks | undefined {
  const isNew = useCustomSelector(isInFirstRun)
  const there = useCustomSelector((state) => state.originalFileNames?.[timelineId])
  const [hasAsked, setHasAsked] = useState(false)
  const load = async () => {
    await WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId })
    setHasAsked(true)
  }
  useWhenever([timelineId], () => void load())
  useRetryOnline(hasAsked && !there, load)
  return isNew ? nothing : there
}
