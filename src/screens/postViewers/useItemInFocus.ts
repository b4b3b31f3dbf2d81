import { useIsFocused } from '@react-navigation/native'
import { useMemo, useRef, useState } from 'react'
import { useWhenever } from '@/components/useWhenever'

interface Viewed<Item extends { id: string }> {
  items: readonly Item[]
  /** Only these are shown, and the one in focus as long as it is. */
  matching?: ReadonlySet<string>
  /** The item that the route asks for. */
  wanted?: string
  /** Takes the request back once it was followed, so that the same item can be asked for again. */
  onFollowed: (id: string) => void
  /** Whether an item that is not in the list may go without a word, and the next one take its place. */
  mayGo: (id: string) => boolean
  /** Closes the viewer, whose item has gone while somebody looked at it. */
  onGone: (id: string) => void
}

/**
 * What a viewer shows, and acts upon: the focus belongs to an item, not to its place in the list, because others come and
 * go at any moment. An item that is deleted elsewhere stays in view until the viewer has closed: nobody finds its
 * neighbour under their thumb.
 */
export function useItemInFocus<Item extends { id: string }>(viewed: Viewed<Item>) {
  const { items: all, matching, wanted, onFollowed, mayGo, onGone } = viewed
  const isInFront = useIsFocused()
  const [focus, setFocus] = useState({ id: wanted, index: 0 })
  const id = wanted ?? focus.id

  const kept = matching && id && !matching.has(id) ? id : undefined
  const items = useMemo(
    () => (matching ? all.filter((item) => matching.has(item.id) || item.id === kept) : all),
    [all, matching, kept],
  )
  const place = useMemo(() => items.findIndex((item) => item.id === id), [items, id])
  const isGone = place < 0 && !!id && !mayGo(id)
  const index = place < 0 ? Math.max(0, Math.min(focus.index, items.length - 1)) : place

  const inFocus = isGone ? id : items[index]?.id
  if (focus.id !== inFocus || focus.index !== index) setFocus({ id: inFocus, index })

  const latest = useRef({ items, index, item: items[index] })
  if (!isGone) latest.current = { items, index, item: items[index] }
  else if (latest.current.item?.id !== id) latest.current = { items: [], index: 0, item: undefined }

  useWhenever([wanted], () => {
    if (wanted) onFollowed(wanted)
  })
  useWhenever([isGone, isInFront], () => {
    if (isGone && isInFront) onGone(id)
  })

  const setIndex = (at: number) => {
    const next = latest.current.items[at]
    if (next) setFocus((now) => (now.id === next.id ? now : { id: next.id, index: at }))
  }
  return { ...latest.current, setIndex }
}
