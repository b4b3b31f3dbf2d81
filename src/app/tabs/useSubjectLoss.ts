import { useEffect, useRef } from 'react'
import { rootReset } from '@/bridge/navigation'
import {
  type AccountSubject,
  everySubject,
  type RootState,
  StateHelper,
  store,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { asCurrentSubject } from '@/workflows/subjects/currentSubject'

/**
 * Someone who loses the subject on the screen, because it was deleted or is no longer shared, goes on with another
 * one; who has none left makes a new one.
 */
export function useSubjectLoss() {
  const count = useCustomSelector((state) => state.accountSubjects.length + state.followingAccountSubjects.length)
  const before = useRef(0)

  useEffect(() => {
    const hasLost = count < before.current
    before.current = count
    if (!hasLost) return
    const { timelineId } = store.getState()
    const subjects = everySubject()
    if (subjects.some((subject) => subject.timelineId === timelineId)) return
    switchTo(subjects[0])
    if (!subjects.length) rootReset('AddBabyPet', { disableBack: true })
  }, [count])
}

const noSubject = {
  groupsOfSubjectsId: null,
  accountSubjectsId: null,
  timelineId: null,
  avatar: {},
  birthday: null,
  baby_name: null,
  type: null,
} satisfies Partial<RootState>

function switchTo(subject?: AccountSubject) {
  StateHelper.setAll({ filterTimeline: null, ...(subject ? asCurrentSubject(subject) : noSubject) })
  WorkflowRunner.run(['albums', 'updateAlbumsData'])
  WorkflowRunner.run(['media', 'getInviteesData'], { localUsage: false })
}
