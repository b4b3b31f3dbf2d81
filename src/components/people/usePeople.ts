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

/**
 * Asks for the names and pictures of everybody around the Timeline on screen. It asks once where that opens together with
 * a screen that names people, as after a notification.
 */
export function learnPeople() {
  if (isAboutToLearn) return
  isAboutToLearn = true
  afterOpening(() => {
    isAboutToLearn = false
    WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: false })
    return undefined
  })
}

/** For a screen that names people. At a return to the app, `ShownTimelinesObserver` asks for all screens. */
export const useLatestPeople = () => useEffect(learnPeople, [])
