import { useEffect, useEffectEvent, useRef, useState } from 'react'
import { withMore } from '@/api/withMore'
import { requestFailedPopUp } from '@/bridge/popUps'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { useCustomSelector } from '@/store'

export const PAGE = 50
/** Of what is gone: whoever asks has said so. */
export const nothing = { items: [], itemCount: 0 }

interface Page<T> {
  items: readonly T[]
  itemCount: number
}

export interface Pages<T> {
  /** Missing until the first page has come. */
  items?: readonly T[]
  isLoading: boolean
  reload: () => Promise<void>
  showFirst: (item: T) => void
  showSaved: (limit?: number) => Promise<void>
  loadMore: () => Promise<void>
}

/** A list that lives with its screen and comes by pages. One load at a time; a failed one leaves it as it is. */
export function usePages<T extends { uid: string }>(
  ask: (offset: number, limit: number) => Promise<Page<T> | undefined>,
): Pages<T> {
  const [list, setList] = useState<Page<T>>()
  const [isLoading, setIsLoading] = useState(true)
  const [hasFailed, setHasFailed] = useState(false)
  const latest = useRef(0)
  const isTurning = useRef(false)

  /** From the beginning. Gives whether it has failed. */
  const load = async (limit: number, isSilent = false) => {
    const number = ++latest.current
    if (!isSilent) setIsLoading(true)
    const page = await ask(0, limit)
    if (number !== latest.current) return false
    setIsLoading(false)
    setHasFailed(!page)
    if (page) setList(page)
    return !page
  }
  const reload = useStableCallback(async () => {
    if (await load(PAGE)) requestFailedPopUp()
  })
  /** What is known here already doesn't wait for the next load. */
  const showFirst = useStableCallback((item: T) => {
    setList((known) => known && { ...known, items: withMore([item], known.items, ({ uid }) => uid) })
  })
  /** Whoever has just said something would say it again if it did not show: one lost answer is no reason for that. */
  const showSaved = useStableCallback(async (limit: number = PAGE) => {
    if ((await load(limit, true)) && (await load(limit, true))) requestFailedPopUp()
  })

  /** Nobody has asked for it: the list keeps its place and its length, and says nothing if that fails. */
  const update = async () => {
    if (!isLoading && !isTurning.current) await load(Math.max(PAGE, list?.items.length ?? 0), true)
  }
  useRetryOnline(hasFailed && !isLoading, update)
  const appState = useAppState()
  const happenings = useCustomSelector((state) => state.activities)
  useWhenever([appState, happenings], () => {
    if (appState.state === 'active') update()
  })

  const loadMore = useStableCallback(async () => {
    if (!list || isTurning.current || list.items.length >= list.itemCount) return
    isTurning.current = true
    const number = latest.current
    const page = await ask(list.items.length, PAGE)
    isTurning.current = false
    if (number !== latest.current) return
    if (!page) return requestFailedPopUp()
    setList({ ...page, items: withMore(list.items, page.items, ({ uid }) => uid) })
  })

  const begin = useEffectEvent(() => void reload())
  useEffect(() => begin(), [])

  return { items: list?.items, isLoading, reload, showFirst, showSaved, loadMore }
}
