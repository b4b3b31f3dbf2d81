import { randomBytes, randomUUID } from 'node:crypto'
import { touchItems } from '../albums/records.ts'
import type { Context } from '../context.ts'
import { forgetLeftovers } from '../data/cleanup.ts'
import type { Database, Row } from '../data/database.ts'
import { languageFrom } from '../languages.ts'
import { touchPosts } from '../posts/records.ts'
import { endAccess } from '../subjects/access.ts'
import { now } from '../time.ts'
import { hashPasswordAtOnce } from './passwords.ts'
import { referralOf } from './referrals.ts'

interface NewUser {
  email?: string | null
  password?: string
  /** Of the password, where somebody has waited for it already. */
  hash?: string
  nickname?: string | null
  lang?: string | null
  referralToken?: string | null
}

/** In letters. Names come with every post: a long one would make a Timeline too heavy for the family's phones. */
export const longestNickname = 100

export function createUser(db: Database, { email, password, hash, nickname, lang, referralToken }: NewUser): Row {
  const uid = randomUUID()
  db.run`
    INSERT INTO users (uid, accountUid, email, password, nickname, isDefaultNickname, lang, referredBy,
      referralCode, createdAt)
    VALUES (${uid}, ${randomUUID()}, ${email}, ${hash ?? (password && hashPasswordAtOnce(password))},
      ${(nickname || 'Friend').slice(0, longestNickname)}, ${!nickname}, ${languageFrom(lang) ?? 'en'}, ${referralOf(db, referralToken)},
      ${randomBytes(6).toString('base64url')}, ${now()})`
  return userOf(db, uid)
}

export const userOf = (db: Database, uid: string) => db.get`SELECT * FROM users WHERE uid = ${uid}` as Row

/**
 * Forgets a user and everything that was theirs. What they added to the Timelines of others stays there: it belongs
 * to that family now.
 */
export function deleteUser({ db, events }: Pick<Context, 'db' | 'events'>, uid: string) {
  const followed = db.all`SELECT timelineUid FROM invitees WHERE userUid = ${uid}`
  for (const { timelineUid } of followed) endAccess({ db, events }, { timelineUid, userUid: uid })

  // What others still see of it, on their Timelines and in their albums.
  const seen = db.all`
    SELECT uid FROM posts WHERE userUid = ${uid} UNION SELECT uid FROM albumItems WHERE userUid = ${uid}
    UNION SELECT about FROM comments WHERE userUid = ${uid} UNION SELECT about FROM likes WHERE userUid = ${uid}`.map(
    (each) => each.uid,
  )
  // Whoever came through their invitations stays.
  db.run`
    UPDATE invitees SET createdBy = (SELECT userUid FROM subjects WHERE timelineUid = invitees.timelineUid)
    WHERE createdBy = ${uid} AND confirmedAt IS NOT NULL`
  db.run`DELETE FROM studioOriginals WHERE mediaUid IN (SELECT uid FROM media WHERE userUid = ${uid})`
  db.run`DELETE FROM users WHERE uid = ${uid}`
  forgetLeftovers(db)
  touchPosts(db, seen)
  touchItems(db, seen)
}
