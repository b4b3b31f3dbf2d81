import { promptsFor } from '../albums/prompts.ts'
import { forgetPosts } from '../albums/records.ts'
import { Refusal, refusals } from '../api/refusal.ts'
import { permissionsOf } from '../api/rights.ts'
import { type Database, keptTime, now, type Row } from '../database.ts'
import type { PostChanges, Resolvers, TimelineFilters } from '../generated.ts'
import { reserveFile, slotOf } from '../media/files.ts'
import { requireSpaceOn } from '../media/space.ts'
import { livePost, showPosts, tagPost, tellOfUpdates, touchPosts } from './records.ts'

const portion = 2000

/** Posts of every Timeline: reading, following, finding, changing and deleting them. */
export const posts: Resolvers = {
  Query: {
    getAllPostsV5(_, { query }, context) {
      const rows = context.db.all`
        SELECT * FROM posts WHERE timelineUid = ${query.timelineUid} AND deletedAt IS NULL
        ORDER BY date DESC, uid DESC LIMIT ${portion + 1} OFFSET ${query.offset}`
      return {
        hasNextPortion: rows.length > portion,
        posts: showPosts(context, rows.slice(0, portion)),
        prompts: query.offset ? [] : promptsFor(context, query.timelineUid, query.promptCriteria.age),
      }
    },

    getActualDataForAccountV5(_, { query }, context): PostChanges {
      const { db, user } = context
      const since = query.lastModifiedTimestamp ? keptTime(utc(query.lastModifiedTimestamp)) : ''
      // A Timeline that was opened to the user meanwhile, or its comments, counts as changed in every part.
      const from = Object.fromEntries(Object.keys(permissionsOf(db, user.uid)).map((timeline) => [timeline, since]))
      for (const { timelineUid } of db.all`
        SELECT timelineUid FROM invitees WHERE userUid = ${user.uid} AND openedAt > ${since}`) {
        if (timelineUid in from) from[timelineUid] = ''
      }
      // Posts join the changed ones while a device turns the pages, but none leaves them, nor does one move.
      const changed = db.all`
        SELECT posts.uid FROM posts JOIN json_each(${JSON.stringify(from)}) AS timeline ON timelineUid = timeline.key
        WHERE updatedAt > timeline.value ORDER BY timelineUid, posts.rowid`
      const page = changed.slice(query.offset, query.offset + query.limit).map(({ uid }) => uid)
      const rows = db.all`
        SELECT * FROM posts WHERE uid IN (SELECT value FROM json_each(${JSON.stringify(page)}))
        ORDER BY timelineUid, rowid`
      const byTimeline = Map.groupBy(showPosts(context, rows), ({ timelineUid }) => timelineUid)
      return {
        dirtyTimestamp: now(),
        itemCount: changed.length,
        timelines: [...byTimeline].map(([timelineUid, posts]) => ({ timelineUid, posts })),
      }
    },

    filterTimelineV2: (_, { inputData: { timelineUid, filters, limit, skip } }, { db }) =>
      matching(db, [timelineUid], filters).slice(skip, skip + limit),

    filterComboViewV2: (_, { query: { timelines, ...filters } }, { db }) => matching(db, timelines, filters),

    getLatestMeasurementsV2(_, { inputData }, context) {
      const open = permissionsOf(context.db, context.user.uid)
      return inputData.timelineUidIdentifiers
        .filter((timelineUid) => timelineUid in open)
        .map((timelineUid) => {
          const latest = context.db.all`
            SELECT * FROM posts WHERE timelineUid = ${timelineUid} AND type = 'measurement' AND deletedAt IS NULL
            ORDER BY date DESC, uid DESC LIMIT 1`
          return { timelineUid, post: showPosts(context, latest)[0] }
        })
    },
  },

  Mutation: {
    updatePostV3(_, { inputData }, context) {
      const { db, user } = context
      const { uid, media, tags } = inputData
      const post = livePost(db, uid)
      if (!post) throw new Refusal(refusals.postNotExist)
      if (media) requireSpaceOn(context, [post.timelineUid], media.file_size)
      const { caption, location, content } = { ...post, ...inputData } // what is left out stays
      const place = db.atOnce(() => {
        // The present file stays until the one that replaces it has arrived.
        const file = media && reserveFile(db, user.uid, media)
        db.run`
          UPDATE posts SET caption = ${caption}, location = ${location}, content = ${content},
            type = ${inputData.type}, date = ${new Date(inputData.date).toISOString()},
            weight = coalesce(${inputData.weight}, weight), height = coalesce(${inputData.height}, height),
            duration = coalesce(${inputData.duration}, duration),
            nextMediaUid = CASE WHEN ${inputData.deleteMedia} THEN NULL ELSE coalesce(${file?.uid}, nextMediaUid) END,
            mediaUid = CASE WHEN ${inputData.deleteMedia} THEN NULL ELSE mediaUid END
          WHERE uid = ${uid}`
        if (tags) tagPost(db, uid, tags)
        touchPosts(db, [uid])
        return file
      })
      tellOfUpdates(context, [uid], user.uid)
      const [changed] = showPosts(context, [livePost(db, uid) as Row])
      return { ...changed, media: place ? [slotOf(place, context)] : [] }
    },

    deletePosts(_, { inputData: { postsUids } }, { db, events, user }) {
      const uids = JSON.stringify(postsUids)
      db.atOnce(() => {
        db.run`
          UPDATE posts SET deletedAt = ${now()}
          WHERE uid IN (SELECT value FROM json_each(${uids})) AND deletedAt IS NULL`
        touchPosts(db, postsUids)
        forgetPosts(db, postsUids)
      })
      tellOfUpdates({ db, events }, postsUids, user.uid)
      return db.all`SELECT uid FROM posts WHERE uid IN (SELECT value FROM json_each(${uids}))`
    },
  },

  Subscription: {
    updatesForTimelineV2: {
      subscribe: (_, { timelineUid }, { events, user }) =>
        events.subscribe(user.uid, 'updates', (update) => update.timelineUid === timelineUid) as never,
      resolve: (update: unknown) => update as never,
    },
    updatesForTimelinesV2: {
      subscribe: (_, { timelineUids }, { events, user }) =>
        events.subscribe(user.uid, 'updates', (update) => timelineUids.includes(update.timelineUid)) as never,
      resolve: (update: unknown) => update as never,
    },
  },
}

/** A time the app sends, which is UTC even where it does not say so. */
const utc = (time: string) => (/(Z|[+-]\d\d:?\d\d)$/.test(time) ? time : `${time.replace(' ', 'T')}Z`)

function matching(db: Database, timelines: readonly string[], filters: TimelineFilters): string[] {
  const rows = db.all`
    SELECT posts.*, (SELECT group_concat(name, char(10)) FROM postTags WHERE postUid = uid) AS tags,
      (SELECT json_group_array(userUid) FROM comments WHERE postUid = posts.uid) AS commentedBy,
      (SELECT json_group_array(userUid) FROM likes WHERE postUid = posts.uid) AS likedBy
    FROM posts WHERE timelineUid IN (SELECT value FROM json_each(${JSON.stringify(timelines)})) AND deletedAt IS NULL
    ORDER BY date DESC, uid DESC`
  const keyword = filters.keywords?.trim().toLocaleLowerCase()
  const since = filters.since && new Date(filters.since).toISOString()
  const until = filters.until && new Date(filters.until).toISOString()
  const holdsOne = (chosen: readonly string[] | null | undefined, users: readonly string[]) =>
    !chosen?.length || users.some((user) => chosen.includes(user))

  const matches = (post: Row) =>
    (!keyword ||
      [post.caption, post.content, post.location, post.tags].join('\n').toLocaleLowerCase().includes(keyword)) &&
    (!since || post.date >= since) &&
    (!until || post.date <= until) &&
    holdsOne(filters.media_types, [post.type.split(':')[0]]) &&
    holdsOne(filters.added_by, [post.userUid]) &&
    holdsOne(filters.comment_by, JSON.parse(post.commentedBy)) &&
    holdsOne(filters.liked_by, JSON.parse(post.likedBy))

  return rows.filter(matches).map(({ uid }) => uid)
}
