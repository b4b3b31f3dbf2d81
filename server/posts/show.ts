/*
 * Turns post rows into the shape in which the API sends them. showPosts first gathers remarks,
 * album items, files and publishers for the whole list, then puts each post together by looking
 * these up under its uid, mediaUid or userUid.
 */
import { itemsShowing, showCardOfPost } from '../albums/show.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { showFiles } from '../media/files.ts'
import { remarksOn } from '../remarks/remarks.ts'

const kilogramsPerPound = 0.45359237

/** Posts as the API sends them to a user, with everything that belongs to them read in one go for all. */
export function showPosts(context: Context, posts: readonly Row[]): Row[] {
  const { db } = context
  const uids = posts.map(({ uid }) => uid)
  const remarksOf = remarksOn(context, posts)
  const itemsOf = Map.groupBy(itemsShowing(context, { posts: uids }), ({ postUid }) => postUid)
  const files = showFiles(
    context,
    posts.flatMap(({ mediaUid }) => mediaUid ?? []),
  )
  const people = new Map(
    db.all`SELECT uid, nickname FROM users WHERE uid IN (
      SELECT userUid FROM posts JOIN json_each(${uids}) ON uid = value)`.map((person) => [person.uid, person]),
  )

  return posts.map((post) => {
    // A weight of null or 0 passes through as it is. Otherwise 3.5 kilograms make about 7.716
    // pounds, sent as lb 7 and oz 11.46, as the ounces keep their fraction.
    const pounds = post.weight && post.weight / kilogramsPerPound
    // The first item gives the card, and all of them travel with the file.
    const albumItems = itemsOf.get(post.uid) ?? []
    const file = files.get(post.mediaUid)
    return {
      ...post,
      ...remarksOf(post),
      created_at: post.createdAt,
      updated_at: post.updatedAt,
      deleted_at: post.deletedAt,
      lb: pounds && Math.floor(pounds),
      oz: pounds && (pounds % 1) * 16,
      albumCardInfoSection: albumItems[0] ? showCardOfPost(albumItems[0], context) : null,
      publisher: people.get(post.userUid) ?? { uid: '', nickname: '' },
      media: file ? [{ ...file, albumCollectionsTimeline: albumItems }] : [],
    }
  })
}
