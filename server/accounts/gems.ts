import { GenerateVideoErrors, Refusal } from '../api/refusal.ts'
import type { Database } from '../data/database.ts'
import { now } from '../time.ts'

/** The balance: the sum of everything given and spent. */
export const gemsOf = (db: Database, userUid: string): number =>
  db.get`SELECT coalesce(sum(amount), 0) AS gems FROM gems WHERE userUid = ${userUid}`?.gems

/** Gives gems for a reason, once. Tells whether they are new. */
export const giveGems = (db: Database, userUid: string, reason: string, amount: number) =>
  db.run`INSERT OR IGNORE INTO gems VALUES (${userUid}, ${reason}, ${amount}, ${now()})`.changes > 0

/** Takes gems for a reason, once, and never more than there are. What was paid already costs nothing more. */
export function spendGems(db: Database, userUid: string, reason: string, amount: number) {
  if (db.get`SELECT 1 FROM gems WHERE userUid = ${userUid} AND reason = ${reason}`) return
  if (gemsOf(db, userUid) < amount) throw new Refusal(GenerateVideoErrors.NOT_ENOUGH_GEMS)
  db.run`INSERT INTO gems VALUES (${userUid}, ${reason}, ${-amount}, ${now()})`
}
