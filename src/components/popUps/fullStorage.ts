import { convertMBtoGB } from '@/formats/units'
import type { PopUpItem, RootState } from '@/store'

type Notice =
  { kind: 'several'; names: string[] } | { kind: 'invitee'; timelineId?: string } | { kind: 'owner'; gigabytes: number }

/**
 * Whose storage is full decides who can do something about it: the user, or the owner of a followed Timeline. Which child
 * is on screen says nothing about that.
 */
export function fullStorageNotice(
  state: Pick<RootState, 'followingAccountSubjects' | 'userId' | 'storageAllMemory'>,
  { multiTimelineError, subjectsList, timelineIds: full = [] }: NonNullable<PopUpItem['info']>['additionalData'] = {},
): Notice {
  if (multiTimelineError && subjectsList) {
    const subjects = full.flatMap((id) => subjectsList.find(({ timelineId }) => timelineId === id) ?? [])
    if (subjects.some(({ userId }) => userId && userId !== state.userId)) {
      return { kind: 'several', names: subjects.map(({ name }) => name) }
    }
  }

  const [timelineId] = full
  if (state.followingAccountSubjects.some((subject) => subject.timelineId === timelineId)) {
    return { kind: 'invitee', timelineId }
  }
  return { kind: 'owner', gigabytes: convertMBtoGB(state.storageAllMemory) }
}
