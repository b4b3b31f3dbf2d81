import { useCallback } from 'react'
import { useStore } from 'zustand'
import { impact } from '@/platform/device/haptics'
import { useCustomSelector } from '@/store'
import type { Likes } from '@/workflows/likes'

/** Whether the user likes something, and the tap on its heart. */
export function useHeart(likes: Likes, id: string) {
  const shown = useStore(likes.shown, (hearts) => hearts[id])
  const stored = useCustomSelector(() => likes.stored(id))

  const toggle = useCallback(() => {
    if (likes.toggle(id)) impact('light')
  }, [likes, id])

  return [shown ?? stored, toggle] as const
}
