import { useCallback, useEffect } from 'react'
import { useCustomSelector, WorkflowRunner } from '@/store'
import { afterOpening } from '../loading/afterOpening'

export interface KnownPerson {
  nickname?: string
  file_path?: string | null
}

/** Names and pictures by user id: one's own, and those of everybody around the Timeline. */
export function usePeople() {
  const userId = useCustomSelector((state) => state.userId)
  const nickname = useCustomSelector((state) => state.nicknameData?.nickname)
  const picture = useCustomSelector((state) => state.avatarUser.file_path)
  const others = useCustomSelector((state) => state.inviteesData)
  return useCallback(
    (id?: string | null): KnownPerson =>
      id === userId ? { nickname, file_path: picture } : (others?.[id ?? ''] ?? {}),
    [userId, nickname, picture, others],
  )
}

let isAboutToLearn = false

/** Learns who is there, once for a Timeline and a screen that come together: a notification can bring both. */
export function learnPeople() {
  if (isAboutToLearn) return
  isAboutToLearn = true
  afterOpening(() => {
    isAboutToLearn = false
    WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: false })
    return undefined
  })
}

/** For a screen that names them. After a return to the app they are learnt for all screens. */
export const useLatestPeople = () => useEffect(learnPeople, [])
