import { useCallback, useEffect } from 'react'
import { useAppState } from '@/platform/app/useAppState'
import { useCustomSelector, WorkflowRunner } from '@/store'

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

/** Learns who is there when a screen that names them opens, and when somebody comes back to it. */
export function useLatestPeople() {
  const appState = useAppState()
  useEffect(() => {
    if (appState.state === 'active') WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: false })
  }, [appState])
}
