import { Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database } from '../data/database.ts'
import type { Texts } from '../posts/create.ts'
import { tellOfUpdates, touchPosts } from '../posts/records.ts'
import { changesPosts } from '../posts/rules.ts'
import { setTags } from '../remarks/remarks.ts'
import { itemOf, touchItems } from './records.ts'
import { changesItems } from './rules.ts'

/** What people correct about a photo, under the names that a post has for it. The keywords are a list in JSON. */
type Details = Record<keyof Texts | 'date' | 'tags', string | null>

const names = Object.keys({
  date: true,
  caption: true,
  location: true,
  content: true,
  tags: true,
} satisfies Record<keyof Details, true>) as (keyof Details)[]

interface Copy extends Details {
  uid: string
  postUid: string | null
  isItem: number
}

/**
 * A post, those of the same file on other Timelines, and their items in albums, by the id of any of them. What is written
 * in a private album stays there.
 */
export function copiesOf(db: Database, uid: string): Copy[] {
  const postUid = db.get`SELECT postUid FROM albumItems WHERE uid = ${uid}`?.postUid ?? uid
  return db.all`
    WITH shown AS (
      SELECT * FROM posts
      WHERE uid = ${postUid} OR mediaUid = (SELECT mediaUid FROM posts WHERE uid = ${postUid}))
    SELECT *, (SELECT json_group_array(name ORDER BY tags.rowid) FROM tags WHERE about = uid) AS tags FROM (
      SELECT uid, uid AS postUid, date, caption, location, content, 0 AS isItem FROM shown WHERE deletedAt IS NULL
      UNION ALL
      SELECT albumItems.uid, postUid, date, caption, location, journalText, 1 FROM albumItems
      JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
      WHERE (albumItems.uid = ${uid} OR postUid IN (SELECT uid FROM shown))
        AND albumItems.deletedAt IS NULL AND isPublic)` as Copy[]
}

/**
 * To be called after a change of a post or an item, with its copies as they were. What was corrected is corrected in those
 * that still said the same, as far as the caller may change them. Another child's Timeline follows in the day alone: what is
 * written about a photo is for one child and its family.
 */
export function correctCopies(context: Context, uid: string, copies: readonly Copy[]) {
  const { db } = context
  const before = copies.find((copy) => copy.uid === uid)
  const after = copiesOf(db, uid).find((copy) => copy.uid === uid)
  if (!before || !after) return
  const corrected = names.filter((name) => !isSame(name, before, after))

  for (const copy of copies) {
    const isSamePost = copy.postUid === before.postUid
    const outdated = corrected.filter((name) => (isSamePost || name === 'date') && isSame(name, before, copy))
    if (copy === before || !outdated.length || !mayChange(context, copy)) continue
    const { date, caption, location, content, tags } = {
      ...copy,
      ...Object.fromEntries(outdated.map((name) => [name, after[name]])),
    }
    if (outdated.includes('tags')) setTags(db, copy.uid, JSON.parse(tags ?? '[]'))
    if (copy.isItem) {
      db.run`
        UPDATE albumItems SET date = ${date}, caption = ${caption}, location = ${location}, journalText = ${content}
        WHERE uid = ${copy.uid}`
      touchItems(db, [copy.uid])
    } else {
      db.run`
        UPDATE posts SET date = ${date}, caption = ${caption}, location = ${location}, content = ${content}
        WHERE uid = ${copy.uid}`
      touchPosts(db, [copy.uid])
      tellOfUpdates(context, [copy.uid])
    }
  }
}

/** No text and an empty one read the same. */
const isSame = (name: keyof Details, one: Details, other: Details) => (one[name] ?? '') === (other[name] ?? '')

function mayChange(context: Context, { uid, isItem }: Copy) {
  const rule = isItem ? changesItems(() => [itemOf(context.db, uid)]) : changesPosts(() => [uid])
  try {
    rule({}, context)
    return true
  } catch (error) {
    if (error instanceof Refusal) return false
    throw error
  }
}
