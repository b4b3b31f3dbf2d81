/*
 * Guards operations on posts: timelineOfPost finds the Timeline on which a post stands, and
 * changesPosts makes a rule that throws at the first post the caller may not change.
 */
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'
import { isOwner, permissionsOf } from '../subjects/permissions.ts'
import type { Timelines } from '../subjects/rules.ts'
import { postOf } from './records.ts'

export const timelineOfPost: Timelines<{ inputData: { postUid: string } }> = ({ inputData }, { db }) => [
  postOf(db, inputData.postUid).timelineUid,
]

/** Any post on an own Timeline, elsewhere only those that the caller has added. */
export const changesPosts =
  <Args>(posts: (args: Args) => readonly string[]): Rule<Args> =>
  (args, context) => {
    signedIn(args, context)
    const { db, user } = context
    const granted = permissionsOf(db, user.uid)
    for (const { timelineUid, userUid } of db.all`
      SELECT timelineUid, userUid FROM posts WHERE uid IN (SELECT value FROM json_each(${posts(args)}))`) {
      const isTheirs = userUid === user.uid || isOwner(context, timelineUid)
      // Both conditions must hold for each post found: even its author is refused without
      // update_timeline on that Timeline.
      if (!isTheirs || !granted[timelineUid]?.includes('update_timeline'))
        throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
    }
  }
