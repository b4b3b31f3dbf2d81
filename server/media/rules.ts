import { Refusal, refusals } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'

/** Only who announced a file may send and register it. */
export const sendsFiles =
  <Args>(files: (args: Args) => readonly string[]): Rule<Args> =>
  (args, context) => {
    signedIn(args, context)
    const { db, user } = context
    const isOwn = (uid: string) => db.get`SELECT 1 FROM media WHERE uid = ${uid} AND userUid = ${user.uid}`
    if (!files(args).every(isOwn)) throw new Refusal(refusals.forbidden)
  }
