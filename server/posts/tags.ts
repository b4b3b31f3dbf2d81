import type { Database, Row } from '../database.ts'

interface Page {
  limit: number
  offset: number
}

/** The words of a post or an item, in the order given, beside those under which its reader files pictures. */
export function tagsPage(db: Database, userUid: string, own: readonly Row[], { limit, offset }: Page) {
  const used = db.all`
    SELECT name, count(*) AS uses, max(createdAt) AS lastUse FROM (
      SELECT name, postTags.createdAt FROM postTags JOIN posts ON uid = postUid
      WHERE userUid = ${userUid} AND deletedAt IS NULL
      UNION ALL SELECT name, albumItemTags.createdAt FROM albumItemTags JOIN albumItems ON uid = itemUid
      WHERE userUid = ${userUid} AND deletedAt IS NULL)
    GROUP BY name`
  const page = (tags: readonly Row[]) => tags.slice(offset, offset + limit).map(({ name }) => ({ tag: { name } }))
  return {
    frequentlyUsed: page(used.toSorted((a, b) => b.uses - a.uses)),
    lastUsed: page(used.toSorted((a, b) => b.lastUse.localeCompare(a.lastUse))),
    own: page(own),
    itemCount: own.length,
  }
}
