import { randomBytes, randomUUID } from 'node:crypto'
import { touchItems } from '../albums/records.ts'
import type { Database, Row } from '../database.ts'
import { forgetUnshownFiles } from '../media/cleanup.ts'
import { touchPosts } from '../posts/records.ts'
import { now } from '../time.ts'
import { hashPassword } from './credentials.ts'

interface NewUser {
  email?: string | null
  password?: string
  nickname?: string | null
  lang?: string | null
  referralToken?: string | null
}

export function createUser(db: Database, { email, password, nickname, lang, referralToken }: NewUser): Row {
  const uid = randomUUID()
  db.run`
    INSERT INTO users (uid, accountUid, email, password, nickname, isDefaultNickname, lang, referredBy,
      referralCode, createdAt)
    VALUES (${uid}, ${randomUUID()}, ${email}, ${password && hashPassword(password)},
      ${nickname || email?.split('@')[0] || 'Friend'}, ${!nickname}, ${lang ?? 'en'}, ${referralToken},
      ${randomBytes(6).toString('base64url')}, ${now()})`
  return userOf(db, uid)
}

export const userOf = (db: Database, uid: string) => db.get`SELECT * FROM users WHERE uid = ${uid}` as Row

/**
 * Forgets a user and everything that was theirs. What they added to the Timelines of others stays there: it belongs
 * to that family now.
 */
export function deleteUser(db: Database, uid: string) {
  const uidsOf = (rows: Row[]): string[] => rows.map((row) => row.uid)
  const posts = uidsOf(db.all`
    SELECT uid FROM posts WHERE userUid = ${uid} UNION SELECT postUid FROM comments WHERE userUid = ${uid}
    UNION SELECT postUid FROM likes WHERE userUid = ${uid}`)
  const items = uidsOf(db.all`
    SELECT uid FROM albumItems WHERE userUid = ${uid} UNION SELECT itemUid FROM albumComments WHERE userUid = ${uid}
    UNION SELECT itemUid FROM albumLikes WHERE userUid = ${uid}`)
  db.run`
    UPDATE invitees SET createdBy = (SELECT userUid FROM subjects WHERE timelineUid = invitees.timelineUid)
    WHERE createdBy = ${uid}`
  db.run`DELETE FROM users WHERE uid = ${uid}`
  forgetUnshownFiles(db)
  touchPosts(db, posts)
  touchItems(db, items)
}
