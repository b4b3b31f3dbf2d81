import type { RightWord } from '../../src/store/types/subjects.ts'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { holdsAllOf, isOwner, permissionsOf } from './permissions.ts'

/** The Timelines that an operation touches. */
export type Timelines<Args> = (args: Args, context: Context) => readonly string[]

/** The id stands among the arguments of an operation or in its input. */
type WithTimeline = { timelineUid: string } | { inputData: { timelineUid: string } }

export const timelineOf: Timelines<WithTimeline> = (args) => [
  'inputData' in args ? args.inputData.timelineUid : args.timelineUid,
]

export const timelineOfSubject =
  <Args>(uidOf: (args: Args) => string): Timelines<Args> =>
  (args, { db }) => [db.get`SELECT timelineUid FROM subjects WHERE uid = ${uidOf(args)}`?.timelineUid]

type WithInvitee = { inviteeUid: string } | { inputData: { inviteeUid: string } }

export const timelineOfInvitee: Timelines<WithInvitee> = (args, { db }) => {
  const uid = 'inputData' in args ? args.inputData.inviteeUid : args.inviteeUid
  return [db.get`SELECT timelineUid FROM invitees WHERE uid = ${uid}`?.timelineUid]
}

/** The caller holds the permission word on each of the Timelines. */
export const may =
  <Args>(word: RightWord, timelines: Timelines<Args>): Rule<Args> =>
  (args, context) => {
    signedIn(args, context)
    const granted = permissionsOf(context.db, context.user.uid)
    if (!timelines(args, context).every((timeline) => granted[timeline]?.includes(word))) {
      throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
    }
  }

/** The caller can open each of the Timelines. */
export const sees =
  <Args>(timelines: Timelines<Args>): Rule<Args> =>
  (args, context) => {
    signedIn(args, context)
    const granted = permissionsOf(context.db, context.user.uid)
    if (!timelines(args, context).every((timeline) => timeline in granted))
      throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  }

/** The Timelines are of the caller's own subjects. */
export const owns =
  <Args>(timelines: Timelines<Args>): Rule<Args> =>
  (args, context) => {
    signedIn(args, context)
    if (!timelines(args, context).every((timeline) => isOwner(context, timeline)))
      throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  }

interface GivenRights {
  /** Of somebody who is invited already. */
  inviteeUid?: string
  permissionType: string
  isOnlyTimeline: number
  isAllowComments?: number
  isAllowDownloadContent?: number
}

/** Nobody gives or takes a right that they do not hold themselves, and who may add content is the owner's choice. */
export const manages =
  <Args>(timelines: Timelines<Args>): Rule<Args & { inputData: GivenRights }> =>
  (args, context) => {
    may('create_invitee', timelines)(args, context)
    const { inviteeUid, ...given } = args.inputData
    const before =
      context.db.get`SELECT * FROM invitees WHERE uid = ${inviteeUid}` ??
      ({ permissionType: 'viewer', isOnlyTimeline: 1 } as Row)
    const isChanged = (right: keyof typeof given) => right in given && given[right] !== before[right]
    if (isChanged('permissionType')) owns(timelines)(args, context)
    if (isChanged('isOnlyTimeline')) may('update_album', timelines)(args, context)
    if (isChanged('isAllowComments')) may('create_comments', timelines)(args, context)
    if (isChanged('isAllowDownloadContent')) may('content_download', timelines)(args, context)
  }

/** The caller gets the link of an invitation that exists. */
export const renewsInvitation: Rule<{ inviteeUid: string }> = (args, context) => {
  may('create_invitee', timelineOfInvitee)(args, context)
  const invitee = context.db.get`SELECT * FROM invitees WHERE uid = ${args.inviteeUid}`
  if (!invitee || !holdsAllOf(context, invitee)) throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
}

export const ownsGroup =
  <Args>(uidOf: (args: Args) => string): Rule<Args> =>
  (args, context) => {
    signedIn(args, context)
    const { db, user } = context
    if (!db.get`SELECT 1 FROM timelineGroups WHERE uid = ${uidOf(args)} AND userUid = ${user.uid}`) {
      throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
    }
  }
