import { Refusal, refusals } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'
import type { Context } from '../context.ts'
import type { Row } from '../database.ts'
import { isOwner, type PermissionWord, permissionsOf } from './permissions.ts'

/** The Timelines that an operation touches. */
export type Timelines = (args: any, context: Context) => string[]

export const timelineOf: Timelines = ({ timelineUid, inputData }) => [timelineUid ?? inputData.timelineUid]

export const timelineOfSubject =
  (uidOf: (args: any) => string): Timelines =>
  (args, { db }) => [db.get`SELECT timelineUid FROM subjects WHERE uid = ${uidOf(args)}`?.timelineUid]

export const timelineOfInvitee: Timelines = ({ inviteeUid, inputData }, { db }) => [
  db.get`SELECT timelineUid FROM invitees WHERE uid = ${inviteeUid ?? inputData.inviteeUid}`?.timelineUid,
]

/** The caller holds the permission word on each of the Timelines. */
export const may =
  (word: PermissionWord, timelines: Timelines): Rule =>
  (args, context) => {
    signedIn(args, context)
    const granted = permissionsOf(context.db, context.user.uid)
    if (!timelines(args, context).every((timeline) => granted[timeline]?.includes(word))) {
      throw new Refusal(refusals.forbidden)
    }
  }

/** The caller can open each of the Timelines. */
export const sees =
  (timelines: Timelines): Rule =>
  (args, context) => {
    signedIn(args, context)
    const granted = permissionsOf(context.db, context.user.uid)
    if (!timelines(args, context).every((timeline) => timeline in granted)) throw new Refusal(refusals.forbidden)
  }

/** The Timelines are of the caller's own subjects. */
export const owns =
  (timelines: Timelines): Rule =>
  (args, context) => {
    signedIn(args, context)
    if (!timelines(args, context).every((timeline) => isOwner(context, timeline))) throw new Refusal(refusals.forbidden)
  }

/** Nobody gives or takes a right that they do not hold themselves, and who may add content is the owner's choice. */
export const manages =
  (timelines: Timelines): Rule =>
  (args, context) => {
    may('create_invitee', timelines)(args, context)
    const { inviteeUid, ...given } = args.inputData
    const before =
      context.db.get`SELECT * FROM invitees WHERE uid = ${inviteeUid}` ??
      ({ permissionType: 'viewer', isOnlyTimeline: 1 } as Row)
    const isChanged = (right: string) => right in given && given[right] !== before[right]
    if (isChanged('permissionType')) owns(timelines)(args, context)
    if (isChanged('isOnlyTimeline')) may('update_album', timelines)(args, context)
    if (isChanged('isAllowComments')) may('create_comments', timelines)(args, context)
    if (isChanged('isAllowDownloadContent')) may('content_download', timelines)(args, context)
  }

export const ownsGroup =
  (uidOf: (args: any) => string): Rule =>
  (args, context) => {
    signedIn(args, context)
    const { db, user } = context
    if (!db.get`SELECT 1 FROM timelineGroups WHERE uid = ${uidOf(args)} AND userUid = ${user.uid}`) {
      throw new Refusal(refusals.forbidden)
    }
  }
