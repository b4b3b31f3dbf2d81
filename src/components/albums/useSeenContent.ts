import { useRef } from 'react'
import { contentIds } from '@/workflows/albums/removal'
import { useWhenever } from '../useWhenever'

/**
 * What an album or one of its cards held when the question came up whether to delete it. More can arrive before somebody
 * answers, behind the question.
 */
export function useSeenContent(isAsking: boolean, albumId = '', cardId?: string) {
  const seen = useRef<string[]>([])
  useWhenever([isAsking], () => {
    if (isAsking) seen.current = contentIds(albumId, cardId)
  })
  return seen
}
