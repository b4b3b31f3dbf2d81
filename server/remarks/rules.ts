import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'
import type { Database, Row } from '../data/database.ts'
import { isOwner } from '../subjects/permissions.ts'

/** Those who wrote a comment may remove it, and those on whose Timeline it stands, be it in an album. */
export const removesComment =
  (recordOf: (db: Database, uid: string) => Row): Rule<{ commentUid: string }> =>
  ({ commentUid }, context) => {
    signedIn(undefined, context)
    const comment = context.db.get`SELECT about, userUid FROM comments WHERE uid = ${commentUid}`
    if (!comment) return // it is gone already
    const { timelineUid } = recordOf(context.db, comment.about)
    if (comment.userUid !== context.user.uid && !isOwner(context, timelineUid))
      throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  }
