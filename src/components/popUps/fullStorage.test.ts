/*
 * Runs fullStorageNotice over a table of cases that share one state, and compares the whole notice
 * each time, so a wrong kind and a wrong payload both fail.
 */
import { expect, test } from 'vitest'
import { fullStorageNotice } from './fullStorage'

/**
 * The 15_000 megabytes are what the owner notices expect back as 15 gigabytes.
 */
const state = {
  followingAccountSubjects: [{ timelineId: 'followed' }] as never,
  userId: 'me',
  storageAllMemory: 15_000,
}
/**
 * Theo has no userId and counts as one's own; Ida's differs from 'me', which alone turns a list
 * into 'several'.
 */
const several = {
  multiTimelineError: true,
  subjectsList: [
    { timelineId: 'own', userId: 'me', name: 'Mila' },
    { timelineId: 'second', name: 'Theo' },
    { timelineId: 'followed', userId: 'her', name: 'Ida' },
  ],
}

test.each([
  ['the own account', {}, { kind: 'owner', gigabytes: 15 }],
  ['an own Timeline', { timelineIds: ['own'] }, { kind: 'owner', gigabytes: 15 }],
  ['a followed Timeline', { timelineIds: ['followed'] }, { kind: 'invitee', timelineId: 'followed' }],
  [
    'two Timelines, one of them followed',
    { ...several, timelineIds: ['own', 'followed'] },
    { kind: 'several', names: ['Mila', 'Ida'] },
  ],
  ['two own Timelines', { ...several, timelineIds: ['own', 'second'] }, { kind: 'owner', gigabytes: 15 }],
])('full is %s', (_, data, notice) => {
  expect(fullStorageNotice(state, data)).toEqual(notice)
})
