import { giveGems, spendGems } from '../accounts/gems.ts'
import type { Database } from '../data/database.ts'

/** Takes the gems for a film, once. */
export const payForFilm = (db: Database, userUid: string, videoUid: string, gems: number) =>
  spendGems(db, userUid, `film ${videoUid}`, gems)

/** Gives back what was paid for a film that can't be made. */
export const payBack = (db: Database, userUid: string, videoUid: string, gems: number) =>
  gems && giveGems(db, userUid, `film ${videoUid} not made`, gems)
