import { ActivityTypes } from '../../src/store/types/activity.ts'
import type { RightWord } from '../../src/store/types/subjects.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { isOwner, permissionsOf } from '../subjects/permissions.ts'

interface Span {
  after?: string
  until?: string
}

/**
 * What happened on a Timeline, as far as the user may know of it. It is read from the posts, the remarks and the
 * invitations themselves: what was deleted or taken back has not happened, and what somebody may not see any more is
 * not told. What was added at one moment is one entry, and no two others share a moment.
 */
export function happeningsOn(context: Context, timelineUid: string, { after = '', until = '~' }: Span = {}): Row[] {
  const { db, user } = context
  const words = permissionsOf(db, user.uid)[timelineUid] ?? []
  const has = (word: RightWord) => words.includes(word)
  const isOwn = isOwner(context, timelineUid)

  // Those who see the album of a copied item hear of it there.
  const posts = db.all`
    SELECT 'posts ' || timelineUid || ' ' || createdAt AS uid, userUid, createdAt, json_group_array(uid) AS posts,
      CASE replace(type, 'brisvale:', '') WHEN 'audio' THEN ${ActivityTypes.audio}
        WHEN 'measurement' THEN ${ActivityTypes.measurement} WHEN 'journal' THEN ${ActivityTypes.journal}
        ELSE ${ActivityTypes.timelineMedia} END AS kind
    FROM posts
    WHERE timelineUid = ${timelineUid} AND deletedAt IS NULL AND type <> 'birthday'
      AND createdAt > ${after} AND createdAt <= ${until}
      AND NOT (type LIKE 'brisvale:%' AND ${has('read_album')} AND EXISTS (
        SELECT 1 FROM albumItems JOIN albumCards ON albumCards.uid = cardUid JOIN albums ON albums.uid = albumUid
        WHERE postUid = posts.uid AND albumItems.deletedAt IS NULL AND (isPublic OR ${isOwn})))
    GROUP BY createdAt, kind`

  // What people have said since is little: found first, it spares looking at every post. SQLite begins with the posts.
  const remarks = db.all`
    SELECT 'like ' || about || ' ' || likes.userUid AS uid, likes.userUid, likes.createdAt, ${ActivityTypes.like} AS kind,
      json_array(about) AS posts, NULL AS text
    FROM likes CROSS JOIN posts ON posts.uid = about
    WHERE timelineUid = ${timelineUid} AND deletedAt IS NULL
      AND likes.createdAt > ${after} AND likes.createdAt <= ${until}
    UNION ALL
    SELECT 'comment ' || comments.uid, comments.userUid, comments.createdAt, ${ActivityTypes.comment}, json_array(about), text
    FROM comments CROSS JOIN posts ON posts.uid = about
    WHERE timelineUid = ${timelineUid} AND deletedAt IS NULL AND ${has('create_comments')}
      AND comments.createdAt > ${after} AND comments.createdAt <= ${until}`

  const inAlbums = !has('read_album')
    ? []
    : db.all`
      WITH open AS (
        SELECT albumItems.uid, albumItems.userUid, albumItems.createdAt, cardUid
        FROM albumItems CROSS JOIN albumCards ON albumCards.uid = cardUid CROSS JOIN albums ON albums.uid = albumUid
        WHERE timelineUid = ${timelineUid} AND (isPublic OR ${isOwn}) AND albumItems.deletedAt IS NULL)
      SELECT 'items ' || cardUid || ' ' || createdAt AS uid, userUid, createdAt, cardUid, ${ActivityTypes.addBrisval} AS kind,
        json_group_array(uid) AS items, NULL AS text
      FROM open WHERE createdAt > ${after} AND createdAt <= ${until} GROUP BY createdAt, cardUid
      UNION ALL
      SELECT 'like ' || about || ' ' || likes.userUid, likes.userUid, likes.createdAt, cardUid, ${ActivityTypes.albumLike},
        json_array(about), NULL
      FROM likes CROSS JOIN open ON open.uid = about WHERE likes.createdAt > ${after} AND likes.createdAt <= ${until}
      UNION ALL
      SELECT 'comment ' || comments.uid, comments.userUid, comments.createdAt, cardUid, ${ActivityTypes.albumComment},
        json_array(about), text
      FROM comments CROSS JOIN open ON open.uid = about
      WHERE ${has('create_comments')} AND comments.createdAt > ${after} AND comments.createdAt <= ${until}`

  const family = db.all`
    SELECT 'timeline ' || timelineUid AS uid, userUid, createdAt, ${ActivityTypes.createTimeline} AS kind, NULL AS name
    FROM subjects WHERE timelineUid = ${timelineUid} AND createdAt > ${after} AND createdAt <= ${until}
    UNION ALL
    SELECT 'invitation ' || uid, createdBy, createdAt, ${ActivityTypes.createInvite}, name FROM invitees
    WHERE timelineUid = ${timelineUid} AND ${has('create_invitee')} AND createdAt > ${after} AND createdAt <= ${until}
    UNION ALL
    SELECT 'accepted ' || invitees.uid, userUid, confirmedAt,
      iif(createdBy = ${user.uid}, ${ActivityTypes.acceptInvite}, ${ActivityTypes.inviteAcceptedByMe}),
      iif(createdBy = ${user.uid}, name, nickname)
    FROM invitees JOIN users ON users.uid = createdBy
    WHERE timelineUid = ${timelineUid} AND confirmedAt > ${after} AND confirmedAt <= ${until}`

  return [...posts, ...remarks, ...inAlbums, ...family]
    .map(
      (each) =>
        ({
          ...each,
          uid: `${each.uid} ${each.kind}`,
          posts: JSON.parse(each.posts ?? '[]'),
          items: JSON.parse(each.items ?? '[]'),
        }) as Row,
    )
    .sort((a, b) => latestFirst(a.createdAt, b.createdAt) || latestFirst(a.uid, b.uid))
}

/** Compares codes, which takes a tenth of what the rules of a language take. */
const latestFirst = (a: string, b: string) => Number(a < b) - Number(a > b)

/** Until when a user knows all that happened: nobody is told what came before they joined, or before they looked. */
export function seenUntil({ db, user }: Pick<Context, 'db' | 'user'>, timelineUid: string): string {
  const joined = db.get`
    SELECT confirmedAt AS moment FROM invitees WHERE timelineUid = ${timelineUid} AND userUid = ${user.uid}`
  const seen = db.get`
    SELECT seenUntil AS moment FROM activitiesSeen WHERE timelineUid = ${timelineUid} AND userUid = ${user.uid}`
  return [joined?.moment ?? '', seen?.moment ?? ''].sort().at(-1) ?? ''
}

/** Gives which entries of a Timeline or of the mailbox were marked, each with whether it was closed. */
export const marksOf = ({ db, user }: Pick<Context, 'db' | 'user'>) =>
  new Map<string, boolean>(
    db.all`SELECT * FROM activityMarks WHERE userUid = ${user.uid}`.map((mark) => [mark.activityUid, !!mark.isClosed]),
  )

/** What others did on a Timeline and the user has not seen, from a moment on. */
export function unseenOn(context: Context, timelineUid: string, from = ''): Row[] {
  const marks = marksOf(context)
  const [, after] = [from, seenUntil(context, timelineUid)].sort()
  return happeningsOn(context, timelineUid, { after }).filter(
    ({ uid, userUid }) => userUid !== context.user.uid && !marks.has(uid),
  )
}
