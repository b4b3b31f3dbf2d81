import { itemsShowing, showCardOfPost } from '../albums/show.ts'
import type { Row } from '../database.ts'
import { showFiles } from '../media/files.ts'
import type { Context } from '../service.ts'
import { permissionsOf } from '../subjects/permissions.ts'

/** How many of the latest likes and comments travel with a post. */
const shown = 3

const kilogramsPerPound = 0.45359237

/** Posts as the API sends them to a user, with everything that belongs to them read in one go for all. */
export function showPosts(context: Context, posts: readonly Row[]): Row[] {
  const { db, user } = context
  const uids = posts.map(({ uid }) => uid)
  const byPost = (rows: Row[]) => {
    const groups = Map.groupBy(rows, ({ postUid }) => postUid)
    return ({ uid }: Row) => groups.get(uid) ?? []
  }
  const likesOf = byPost(db.all`
    SELECT likes.* FROM likes JOIN json_each(${uids}) ON postUid = value ORDER BY createdAt DESC`)
  const commentsOf = byPost(db.all`
    SELECT comments.* FROM comments JOIN json_each(${uids}) ON postUid = value ORDER BY createdAt DESC`)
  const albumItemsOf = byPost(itemsShowing(context, { posts: uids }))
  const files = showFiles(
    context,
    posts.flatMap(({ mediaUid }) => mediaUid ?? []),
  )
  const people = new Map(
    db.all`SELECT uid, nickname FROM users WHERE uid IN (
      SELECT userUid FROM posts JOIN json_each(${uids}) ON uid = value)`.map((person) => [person.uid, person]),
  )
  const granted = permissionsOf(db, user.uid)

  return posts.map((post) => {
    const pounds = post.weight && post.weight / kilogramsPerPound
    const likes = likesOf(post)
    const comments = granted[post.timelineUid]?.includes('create_comments') ? commentsOf(post) : []
    const albumItems = albumItemsOf(post)
    const file = files.get(post.mediaUid)
    return {
      ...post,
      created_at: post.createdAt,
      updated_at: post.updatedAt,
      deleted_at: post.deletedAt,
      lb: pounds && Math.floor(pounds),
      oz: pounds && (pounds % 1) * 16,
      isLikedByMe: likes.some(({ userUid }) => userUid === user.uid),
      likesCounter: likes.length,
      commentsCounter: comments.length,
      displayLikes: likes.slice(0, shown),
      displayComments: comments.slice(0, shown),
      albumCardInfoSection: albumItems[0] ? showCardOfPost(albumItems[0], context) : null,
      publisher: people.get(post.userUid) ?? { uid: '', nickname: '' },
      media: file ? [{ ...file, albumCollectionsTimeline: albumItems }] : [],
    }
  })
}
