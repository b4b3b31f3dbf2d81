/*
 * Reads, syncs, searches, changes and deletes posts. Queries pick rows in SQL and mostly pass them
 * through showPosts, while the filters return uids found by matching. A change runs in a fixed
 * order: the row is written, touchPosts moves updatedAt, then tellOfUpdates notifies other
 * sessions. The sync query selects by that same updatedAt, and the subscriptions drop messages
 * that the listening session caused itself.
 */
import { copiesOf, correctCopies } from '../albums/copies.ts'
import { promptsFor } from '../albums/prompts.ts'
import { listen } from '../api/listen.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import type { Resolvers, TimelineFilters } from '../generated.ts'
import { reserveFile, slotOf } from '../media/files.ts'
import { requireSpaceToReplace } from '../media/space.ts'
import { setTags } from '../remarks/remarks.ts'
import { openTimelines, permissionsOf } from '../subjects/permissions.ts'
import { clockIn, momentOf, now } from '../time.ts'
import { type Texts, textsToRead } from './create.ts'
import { deletePosts } from './delete.ts'
import { postOf, tellOfUpdates, touchPosts } from './records.ts'
import { showPosts } from './show.ts'

/**
 * The most posts that getAllPostsV5 returns at once.
 */
const portion = 2000

/** Posts of every Timeline: reading, following, finding, changing and deleting them. */
export const posts: Resolvers = {
  Query: {
    getAllPostsV5(_, { query }, context) {
      // One row more than a portion is read: 2001 rows mean that another portion follows, and the
      // extra one is cut off before showing. Prompts go with the first portion alone, where the
      // offset is 0.
      const rows = context.db.all`
        SELECT * FROM posts WHERE timelineUid = ${query.timelineUid} AND deletedAt IS NULL
        ORDER BY date DESC, uid DESC LIMIT ${portion + 1} OFFSET ${query.offset}`
      return {
        hasNextPortion: rows.length > portion,
        posts: showPosts(context, rows.slice(0, portion)),
        prompts: query.offset ? [] : promptsFor(context, query.timelineUid, query.promptCriteria.age),
      }
    },

    getActualDataForAccountV5(_, { query }, context) {
      const { db } = context
      // Posts join the changed ones while a device turns the pages, but none leaves them, nor does one move.
      const timelines = openTimelines(context, query.lastModifiedTimestamp)
      // Deleted posts are not filtered out, since a device has to learn that they are gone. Each
      // timeline has its own since. The fixed order by timeline and rowid is what lets offset and
      // limit cut consistent pages.
      const changed = db.all`
        SELECT uid FROM json_each(${timelines}) JOIN posts ON timelineUid = value ->> 'timelineUid'
        WHERE updatedAt > value ->> 'since' ORDER BY timelineUid, posts.rowid`
      const page = changed.slice(query.offset, query.offset + query.limit).map(({ uid }) => uid)
      // Repeats the order of the query above, because IN does not keep the order of the page.
      const rows = db.all`
        SELECT * FROM posts WHERE uid IN (SELECT value FROM json_each(${page}))
        ORDER BY timelineUid, rowid`
      // Groups appear in the order of their first post, and a timeline without posts on this page
      // is absent. One that spans two pages appears on both, while itemCount counts the posts of
      // all pages.
      const byTimeline = Map.groupBy(showPosts(context, rows), ({ timelineUid }) => timelineUid)
      return {
        dirtyTimestamp: now(),
        itemCount: changed.length,
        timelines: [...byTimeline].map(([timelineUid, posts]) => ({ timelineUid, posts })),
      }
    },

    filterTimelineV2: (_, { inputData: { timelineUid, filters, limit, skip } }, context) =>
      matching(context, [timelineUid], filters).slice(skip, skip + limit),

    filterComboViewV2: (_, { query: { timelines, ...filters } }, context) => matching(context, timelines, filters),

    getLatestMeasurementsV2(_, { inputData }, context) {
      // Timelines on which the user has no permissions are left out of the answer without an
      // error.
      const open = permissionsOf(context.db, context.user.uid)
      return inputData.timelineUidIdentifiers
        .filter((timelineUid) => timelineUid in open)
        .map((timelineUid) => {
          // Of measurements with the same date, the one with the highest uid counts as the latest.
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
      const { uid, type, date, weight, height, duration, media, deleteMedia, tags, ...texts } = inputData
      // Refuses a post that is missing or deleted, before anything is written.
      const post = postOf(db, uid)
      // Looked up while the post still has its old values; correctCopies gets them after the
      // UPDATE.
      const copies = copiesOf(db, uid)
      if (media) requireSpaceToReplace(context, post.timelineUid, media.file_size, post.mediaUid)
      const file = media && reserveFile(db, user.uid, media, { replaced: post.mediaUid })
      // Later keys win: a sent caption replaces the stored one, a sent null clears it, and an
      // absent key leaves it alone. A text field added to Texts but not named here makes the next
      // line fail to compile.
      const { caption, location, content, ...forgotten } = { ...textsOf(post), ...texts } // what is left out stays
      forgotten satisfies Record<string, never>
      // Unlike the texts, a null weight, height or duration keeps the stored value. deleteMedia
      // outweighs a new file; without either, the picture stays.
      db.run`
        UPDATE posts SET caption = ${caption}, location = ${location}, content = ${content},
          type = ${type}, date = ${momentOf(date)},
          weight = coalesce(${weight}, weight), height = coalesce(${height}, height),
          duration = coalesce(${duration}, duration),
          mediaUid = iif(${!!deleteMedia}, NULL, coalesce(${file?.uid}, mediaUid))
        WHERE uid = ${uid}`
      // An empty list is truthy and reaches setTags, while null or an absent list leaves the tags
      // as they are.
      if (tags) setTags(db, uid, tags)
      correctCopies(context, uid, copies)
      // Has to come before tellOfUpdates: the message names only the timeline, and a phone that
      // then syncs finds the post by its new updatedAt.
      touchPosts(db, [uid])
      tellOfUpdates(context, [uid])
      // Read again, so that the answer shows what was stored after the coalescing.
      const [changed] = showPosts(context, [postOf(db, uid)])
      return { ...changed, media: file ? [slotOf(file, context)] : [] }
    },

    deletePosts(_, { inputData: { postsUids: uids } }, context) {
      // This is the imported function, not the resolver of the same name. It keeps the rows,
      // marked as deleted, so the query below can still return their uids; unknown ones drop out.
      deletePosts(context, uids)
      return context.db.all`SELECT uid FROM posts WHERE uid IN (SELECT value FROM json_each(${uids}))`
    },
  },

  Subscription: {
    updatesForTimelineV2: listen(
      'updates',
      (update, args, { session }) => update.timelineUid === args.timelineUid && update.bySession !== session,
    ),
    updatesForTimelinesV2: listen(
      'updates',
      (update, args, { session }) => args.timelineUids.includes(update.timelineUid) && update.bySession !== session,
    ),
  },
}

/**
 * Gives the uids of the posts that pass every filter, newest first. SQL narrows by timeline, and
 * the rest is tested in memory, so paging has to happen on the result, as filterTimelineV2 does.
 */
function matching({ db, user, timeZone }: Context, timelines: readonly string[], filters: TimelineFilters): string[] {
  const granted = permissionsOf(db, user.uid)
  const rows = db.all`
    SELECT posts.*, (SELECT group_concat(name, char(10)) FROM tags WHERE about = uid) AS tags,
      (SELECT json_group_array(userUid) FROM comments WHERE about = posts.uid) AS commentedBy,
      (SELECT json_group_array(userUid) FROM likes WHERE about = posts.uid) AS likedBy
    FROM posts WHERE timelineUid IN (SELECT value FROM json_each(${timelines})) AND deletedAt IS NULL
    ORDER BY date DESC, uid DESC`
  // Both sides of the search go through asSearched, so Élan is found by elan. A blank keyword
  // becomes an empty string and sets no condition.
  const keyword = asSearched(filters.keywords?.trim() ?? '')
  const isInRange = rangeOf(filters, timeZone)
  // A filter that is null or empty lets every post pass; otherwise one shared entry is enough.
  const holdsOne = (chosen: readonly string[] | null | undefined, users: readonly string[]) =>
    !chosen?.length || users.some((user) => chosen.includes(user))

  // Texts are joined by line breaks, so a keyword does not match across the end of one and the
  // start of the next. Of a type such as a:b the part before the colon is compared. Where the user
  // lacks create_comments the commenters count as none, so a filter by commenter finds nothing on
  // that timeline.
  const matches = (post: Row) =>
    (!keyword || asSearched([post.tags, ...Object.values(textsToRead(post))].join('\n')).includes(keyword)) &&
    isInRange(post) &&
    holdsOne(filters.media_types, [post.type.split(':')[0]]) &&
    holdsOne(filters.added_by, [post.userUid]) &&
    holdsOne(
      filters.comment_by,
      granted[post.timelineUid]?.includes('create_comments') ? JSON.parse(post.commentedBy) : [],
    ) &&
    holdsOne(filters.liked_by, JSON.parse(post.likedBy))

  return rows.filter(matches).map(({ uid }) => uid)
}

/** Whoever searches leaves out accents, and each keyboard has its own apostrophe. */
const asSearched = (text: string) =>
  text.normalize('NFD').replace(/\p{M}/gu, '').replaceAll('’', "'").toLocaleLowerCase()

const textsOf = ({ caption, content, location }: Row) => ({ caption, content, location }) satisfies Texts

/** Tells what lies between the chosen moments. A birth is a day, the same one everywhere: it has to be one of their days. */
function rangeOf({ since, until }: TimelineFilters, timeZone: string) {
  // Both ends are included, and a missing one leaves that side open. Values are compared as
  // strings, which needs the same format on both sides. In a zone two hours ahead, a since of
  // 2024-03-01T23:00Z falls on 2024-03-02, so a birthday on the 2nd is in range and one on the 1st
  // is not.
  const clock = clockIn(timeZone)
  const moments = [since, until].map((chosen) => chosen && momentOf(chosen))
  const days = moments.map((moment) => moment && clock(moment).slice(0, 10))
  const isBetween = (time: string, [first, last]: typeof moments) =>
    (!first || time >= first) && (!last || time <= last)
  return ({ type, date }: Row) => (type === 'birthday' ? isBetween(date.slice(0, 10), days) : isBetween(date, moments))
}
