import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'
import type { Context } from '../context.ts'
import { permissionsOf } from '../subjects/permissions.ts'

/** Only who announced a file may send and register it, as long as they may add to a Timeline that is to show it. */
export const sendsFiles =
  <Args>(files: (args: Args) => readonly string[]): Rule<Args> =>
  (args, context) => {
    signedIn(args, context)
    const { db, user } = context
    const isOwn = (uid: string) => db.get`SELECT 1 FROM media WHERE uid = ${uid} AND userUid = ${user.uid}`
    if (!files(args).every((uid) => isOwn(uid) && isWelcome(context, uid)))
      throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  }

/** The right may have been taken back since. Pictures of people and children stand on no Timeline. */
function isWelcome({ db, user }: Context, mediaUid: string) {
  const places = db.all`
    SELECT timelineUid, 'update_timeline' AS word FROM posts WHERE mediaUid = ${mediaUid}
    UNION SELECT timelineUid, 'create_album' FROM albums WHERE mediaUid = ${mediaUid}
    UNION SELECT timelineUid, 'create_album' FROM albumItems JOIN albumCards ON albumCards.uid = cardUid
    JOIN albums ON albums.uid = albumUid WHERE albumItems.mediaUid = ${mediaUid}`
  const granted = permissionsOf(db, user.uid)
  return !places.length || places.some(({ timelineUid, word }) => granted[timelineUid]?.includes(word))
}
