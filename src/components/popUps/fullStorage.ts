import { convertMBtoGB } from '@/formats/units'
import type { PopUpItem, RootState } from '@/store'

type Notice =
  | { kind: 'several'; names: string[] }
  | { kind: 'invitee'; timelineId?: string | null }
  | { kind: 'owner'; gigabytes: number }

/** Whose storage is full decides who can do something about it: the user, or the owner of a followed Timeline. */
export function fullStorageNotice(
  state: Pick<
    RootState,
    'timelinesWithFullStorage' | 'followingAccountSubjects' | 'timelineId' | 'userId' | 'storageAllMemory'
  >,
  { multiTimelineError, subjectsList }: NonNullable<PopUpItem['info']>['additionalData'] = {},
): Notice {
  const full = state.timelinesWithFullStorage ?? []

  if (multiTimelineError && subjectsList) {
    const subjects = full.flatMap((id) => subjectsList.find(({ timelineId }) => timelineId === id) ?? [])
    if (subjects.some(({ userId }) => userId && userId !== state.userId)) {
      return { kind: 'several', names: subjects.map(({ name }) => name) }
    }
  }

  const timelineId = full[0] ?? state.timelineId
  if (state.followingAccountSubjects.some((subject) => subject.timelineId === timelineId)) {
    return { kind: 'invitee', timelineId }
  }
  return { kind: 'owner', gigabytes: convertMBtoGB(state.storageAllMemory) }
}
