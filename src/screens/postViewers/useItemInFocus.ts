import { useIsFocused, useNavigation } from '@react-navigation/native'
import { useMemo, useRef, useState } from 'react'
import { contentNotAvailablePopUp, WarningVariant } from '@/bridge/popUps'
import { useWhenever } from '@/components/useWhenever'
import { store } from '@/store'
import { isDeletedHere } from '@/workflows/ownDeletions'

interface Viewed<Item extends { id: string }> {
  items: readonly Item[]
  /** Only these are shown, and the one in focus as long as it is. */
  matching?: ReadonlySet<string>
  /** The item that the route asks for. */
  wanted?: string
  /** Takes the request back once it was followed, so that the same item can be asked for again. */
  onFollowed: (id: string) => void
  /** Whether the store still holds an item, on whichever Timeline. */
  isStored: (id: string) => boolean
  /** Where somebody goes who has deleted the item in view. Without it, the next one takes its place. */
  onDeletedHere?: () => void
}

/**
 * What a viewer shows, and acts upon: the focus belongs to an item, not to its place in the list, because others come and
 * go at any moment. When somebody else deletes the item, it stays in view while the viewer says so and closes: nobody
 * finds its neighbour under their thumb.
 */
export function useItemInFocus<Item extends { id: string }>(viewed: Viewed<Item>) {
  const { items: all, matching, wanted, onFollowed, isStored, onDeletedHere } = viewed
  const navigation = useNavigation()
  const isInFront = useIsFocused()
  const [focus, setFocus] = useState({ id: wanted, index: 0 })
  const id = wanted ?? focus.id
  const [request, setRequest] = useState({ wanted, count: 0 })
  if (request.wanted !== wanted) setRequest({ wanted, count: request.count + (wanted ? 1 : 0) })

  const kept = matching && id && !matching.has(id) ? id : undefined
  const items = useMemo(
    () => (matching ? all.filter((item) => matching.has(item.id) || item.id === kept) : all),
    [all, matching, kept],
  )
  const place = useMemo(() => items.findIndex((item) => item.id === id), [items, id])
  const isGone = place < 0 && !!id && !isStored(id) && !(isDeletedHere(id) && !onDeletedHere)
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
    if (!isGone || !isInFront) return
    if (isDeletedHere(id)) return onDeletedHere?.()
    // Whoever was refused because of it has heard of it.
    if (!store.getState().popUpQueue.queue.length) contentNotAvailablePopUp(WarningVariant.Second)
    navigation.goBack()
  })

  const setIndex = (at: number) => {
    const next = latest.current.items[at]
    if (next) setFocus((now) => (now.id === next.id ? now : { id: next.id, index: at }))
  }
  return {
    ...latest.current,
    setIndex,
    /** Another one each time the open viewer is asked for something: what is under way belongs to what was there before. */
    opening: request.count,
  }
}
