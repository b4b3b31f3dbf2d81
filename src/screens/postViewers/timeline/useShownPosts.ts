import { useMemo, useState } from 'react'
import { useStore } from 'zustand'
import { store, type TimelinePost, useCustomSelector } from '@/store'
import { filteredIds, foundPosts } from '@/workflows/posts/foundPosts'
import { shownPosts } from '@/workflows/posts/shownPosts'

const none: TimelinePost[] = []

interface Opened {
  id?: string
  /** The posts to show, where they are named. */
  renderIds?: string[]
}

/**
 * The posts that a viewer shows, with the one in focus. The focus belongs to a post, not to a place in the list: others
 * can come and go at any moment. When the post itself is gone, the one that takes its place comes into focus.
 */
export function useShownPosts({ id, renderIds }: Opened) {
  const posts = useCustomSelector(shownPosts) ?? none
  const { latest } = useStore(foundPosts)
  const found = useCustomSelector((state) => filteredIds(state, latest))
  const [focus, setFocus] = useState(() => ({ opened: id, id, index: 0, isFiltered: isFound(id) }))

  if (focus.opened !== id) setFocus({ opened: id, id, index: focus.index, isFiltered: isFound(id) })

  // A post that leaves the filter while somebody looks at it, as by its like, stays until they turn the page.
  const isFiltered = !renderIds && focus.isFiltered && !!found
  const kept = isFiltered && focus.id && !found.has(focus.id) ? focus.id : undefined
  const mediaArr = useMemo(() => {
    if (renderIds) {
      const named = new Set(renderIds)
      return posts.filter((post) => named.has(post.id))
    }
    return isFiltered ? posts.filter((post) => found.has(post.id) || post.id === kept) : posts
  }, [posts, renderIds, isFiltered, found, kept])

  const place = useMemo(() => mediaArr.findIndex((post) => post.id === focus.id), [mediaArr, focus.id])
  const focusIndex = place < 0 ? Math.max(0, Math.min(focus.index, mediaArr.length - 1)) : place
  const currentPost = mediaArr[focusIndex]
  if (currentPost && (currentPost.id !== focus.id || focusIndex !== focus.index)) {
    setFocus({ ...focus, id: currentPost.id, index: focusIndex })
  }

  const setFocusIndex = (index: number) => {
    const post = mediaArr[index]
    if (post) setFocus({ ...focus, id: post.id, index })
  }
  return { mediaArr, focusIndex, currentPost, setFocusIndex }
}

/** What only the filter hides is shown among all posts. */
function isFound(id?: string) {
  const ids = filteredIds(store.getState(), foundPosts.getState().latest)
  return !id || !!ids?.has(id)
}
