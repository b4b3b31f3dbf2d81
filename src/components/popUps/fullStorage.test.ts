import { expect, test } from 'vitest'
import { fullStorageNotice } from './fullStorage'

const state = {
  timelinesWithFullStorage: null as string[] | null,
  followingAccountSubjects: [{ timelineId: 'followed' }] as never,
  timelineId: 'own',
  userId: 'me',
  storageAllMemory: 15_000,
}
const several = {
  multiTimelineError: true,
  subjectsList: [
    { timelineId: 'own', userId: 'me', name: 'Mila' },
    { timelineId: 'second', name: 'Theo' },
    { timelineId: 'followed', userId: 'her', name: 'Ida' },
  ],
}

test.each([
  ['the own Timeline in view', {}, undefined, { kind: 'owner', gigabytes: 15 }],
  ['a followed Timeline in view', { timelineId: 'followed' }, undefined, { kind: 'invitee', timelineId: 'followed' }],
  [
    'a followed Timeline, while the own one is in view',
    { full: ['followed'] },
    undefined,
    { kind: 'invitee', timelineId: 'followed' },
  ],
  [
    'two Timelines, one of them followed',
    { full: ['own', 'followed'] },
    several,
    { kind: 'several', names: ['Mila', 'Ida'] },
  ],
  ['two own Timelines', { full: ['own', 'second'] }, several, { kind: 'owner', gigabytes: 15 }],
])('full is %s', (_, { full = null, ...change }: { full?: string[] | null; timelineId?: string }, data, notice) => {
  expect(fullStorageNotice({ ...state, ...change, timelinesWithFullStorage: full }, data)).toEqual(notice)
})
