import { useCallback, useEffect, useState } from 'react'
import { StateHelper, type TimelinePost, useCustomSelector } from '@/store'

const atMost = 50

type Selection = Record<string, TimelinePost>

/** The posts that are to be deleted together. It begins with the one in `timelineMultipleDeleteInitialPost`. */
export function useDeleteSelection() {
  const initial = useCustomSelector((state) => state.timelineMultipleDeleteInitialPost)
  const [postsSelectedForDelete, setSelection] = useState<Selection>({})
  const isDeleteMode = Object.keys(postsSelectedForDelete).length > 0

  const toggleSelectedForDelete = useCallback(
    (post: TimelinePost) => setSelection((selection) => toggled(selection, post)),
    [],
  )

  useEffect(() => {
    setSelection(initial ? { [initial.id]: initial } : {})
  }, [initial])

  useEffect(() => {
    if (!isDeleteMode) flushAllSelectedToDelete()
  }, [isDeleteMode])

  return { postsSelectedForDelete, isDeleteMode, toggleSelectedForDelete, flushAllSelectedToDelete }
}

const flushAllSelectedToDelete = () => StateHelper.setIn(['timelineMultipleDeleteInitialPost'], null)

function toggled(selection: Selection, post: TimelinePost) {
  const { [post.id]: held, ...others } = selection
  if (held) return others
  return Object.keys(selection).length < atMost ? { ...selection, [post.id]: post } : selection
}
