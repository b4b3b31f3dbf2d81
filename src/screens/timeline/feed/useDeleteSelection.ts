import { useCallback, useEffect, useState } from 'react'
import { StateHelper, type TimelinePost, useCustomSelector } from '@/store'

const atMost = 50

type Selection = Record<string, TimelinePost>

/** The posts that are to be deleted together, for as long as `timelineMultipleDeleteInitialPost`, the first, is set. */
export function useDeleteSelection() {
  const initial = useCustomSelector((state) => state.timelineMultipleDeleteInitialPost)
  const [selection, setSelection] = useState({ initial, posts: startingWith(initial) })
  // At once, not in an effect: what was selected on one Timeline is never drawn over another.
  if (selection.initial !== initial) setSelection({ initial, posts: startingWith(initial) })
  const postsSelectedForDelete = selection.initial === initial ? selection.posts : startingWith(initial)
  const isDeleteMode = Object.keys(postsSelectedForDelete).length > 0

  const toggleSelectedForDelete = useCallback(
    (post: TimelinePost) => setSelection(({ initial, posts }) => ({ initial, posts: toggled(posts, post) })),
    [],
  )

  useEffect(() => {
    if (!isDeleteMode) flushAllSelectedToDelete()
  }, [isDeleteMode])

  return { postsSelectedForDelete, isDeleteMode, toggleSelectedForDelete, flushAllSelectedToDelete }
}

const startingWith = (post: TimelinePost | null): Selection => (post ? { [post.id]: post } : {})

const flushAllSelectedToDelete = () => StateHelper.setIn(['timelineMultipleDeleteInitialPost'], null)

function toggled(selection: Selection, post: TimelinePost) {
  const { [post.id]: held, ...others } = selection
  if (held) return others
  return Object.keys(selection).length < atMost ? { ...selection, [post.id]: post } : selection
}
