/*
 * Answers what happened on a Timeline: the history page by page, the marks for what was seen, and
 * the live subscription. happeningsOn decides what the caller may know and gives bare rows;
 * isWanted narrows them to what was asked for, and showHappenings turns them into entries with
 * names, pictures and counts. The notices use showHappenings too, so a change to its fields also
 * changes what notifications say and where they lead.
 */
import { ActivityTypes } from '../../src/store/types/activity.ts'
import { cardOf } from '../albums/records.ts'
import { nameOf } from '../albums/show.ts'
import { listen } from '../api/listen.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import type { EventFilterGraphqlV2, Resolvers } from '../generated.ts'
import { showFiles } from '../media/files.ts'
import { pictureOf } from '../media/pictures.ts'
import { now } from '../time.ts'
import { happeningsOn, marksOf, seenUntil } from './happenings.ts'

const usualPage = 40
/**
 * The kinds for which isWanted asks who added something; likes, comments and family news pass
 * whoever they come from.
 */
const uploads: number[] = [
  ActivityTypes.audio,
  ActivityTypes.addBrisval,
  ActivityTypes.measurement,
  ActivityTypes.journal,
  ActivityTypes.timelineMedia,
]

/** What the family does on a Timeline, for those who want to know. */
export const timelineActivities: Resolvers = {
  Query: {
    getEventHistoryV2(_, { queryData }, context) {
      const { timelineUid, skip, limit } = queryData
      // Without a span the whole history is read, as the filter has to run before the page is cut.
      // The costlier showHappenings then gets no more than that page.
      const wanted = happeningsOn(context, timelineUid).filter((each) => isWanted(each, queryData, context.user.uid))
      return showHappenings(context, timelineUid, wanted.slice(skip, skip + (limit || usualPage)))
    },
  },

  Mutation: {
    markActivitiesAsSeenByIdV2: (_, { activities }, context) => markAsSeen(context, activities),

    markActivitiesAsSeenByTimelineIdV2(_, { timelineUid }, { db, user }) {
      // One moment covers all that happened up to now, without a mark for each entry. What comes
      // later has a greater createdAt and is unseen again.
      db.run`INSERT OR REPLACE INTO activitiesSeen VALUES (${user.uid}, ${timelineUid}, ${now()})`
      return []
    },
  },

  Subscription: {
    newActivityFiredV2: listen(
      'happened',
      ({ timelineUid, at }, args, context) =>
        timelineUid === args.timelineUid && happenedAt(context, timelineUid, at).length > 0,
      ({ timelineUid, at }, _, context) =>
        showHappenings(context, timelineUid, happenedAt(context, timelineUid, at))[0],
    ),
  },
}

export function markAsSeen({ db, user }: Context, uids: readonly string[]) {
  // An existing mark is left as it is, so seeing an entry of the mailbox again does not reopen one
  // that was closed.
  for (const uid of uids)
    db.run`INSERT OR IGNORE INTO activityMarks (userUid, activityUid) VALUES (${user.uid}, ${uid})`
  return uids.map((uid) => ({ uid, id: uid, isSeen: 1, isClosed: 0 }))
}

/**
 * The start of a span is excluded and its end included, so a span of one millisecond holds exactly
 * this moment: an at ending in .500Z is read as after .499Z and until .500Z. The result is empty
 * when the caller may not see what was added, and then the subscription sends nothing.
 */
const happenedAt = (context: Context, timelineUid: string, at: string) =>
  happeningsOn(context, timelineUid, { after: new Date(Date.parse(at) - 1).toISOString(), until: at })

function isWanted({ kind, userUid }: Row, filter: EventFilterGraphqlV2, caller: string) {
  const { isAll, types, isMyActivity, isStrangerActivity } = filter
  // With types given, isAll has no effect and the types decide.
  if (isAll && !types.length) return true
  if (!types.includes(kind)) return false
  // With neither flag set, no difference is made between one's own uploads and those of others.
  if (!uploads.includes(kind) || (!isMyActivity && !isStrangerActivity)) return true
  // If just isStrangerActivity is set, the caller's own photo is left out and a grandparent's is
  // kept.
  return !!(userUid === caller ? isMyActivity : isStrangerActivity)
}

/**
 * The position is the number sent as entityType, from 0 for a photo to 4 for a journal, so the
 * order must stay. An entry about album items gets 5, and one without known content, such as an
 * invitation, gets 6.
 */
const entityTypes = ['photo', 'video', 'measurement', 'audio', 'journal']

/** Entries as the API sends them, with everything they name read in one go for all. */
export function showHappenings(context: Context, timelineUid: string, happenings: readonly Row[]): Row[] {
  const { db, user } = context
  const shown = happenings.flatMap(({ posts, items }) => [...posts, ...items])
  // The prefix is cut off so that a 'brisvale:photo' counts as a photo below.
  const contents = db.all`
    SELECT uid, replace(type, 'brisvale:', '') AS type, mediaUid FROM posts
    WHERE uid IN (SELECT value FROM json_each(${shown}))
    UNION ALL
    SELECT uid, replace(type, 'brisvale:', ''), mediaUid FROM albumItems
    WHERE uid IN (SELECT value FROM json_each(${shown}))`
  // The query gives rows in an order of its own. Looking them up by uid restores the order within
  // each entry, on which its cover and its type depend.
  const contentOf = new Map(contents.map((content) => [content.uid, content]))
  const files = showFiles(
    context,
    contents.flatMap(({ mediaUid }) => mediaUid ?? []),
  )
  const people = new Map(
    db.all`SELECT uid, nickname, mediaUid FROM users WHERE uid IN (
      SELECT value FROM json_each(${happenings.map(({ userUid }) => userUid)}))`.map((person) => [person.uid, person]),
  )
  const subject = db.get`SELECT name FROM subjects WHERE timelineUid = ${timelineUid}`
  const seen = seenUntil(context, timelineUid)
  const marks = marksOf(context)

  return happenings.map(({ uid, kind, userUid, createdAt, posts, items, cardUid, text, name }) => {
    const content = [...posts, ...items].flatMap((each) => contentOf.get(each) ?? [])
    // The cover is the first file that is there and is not a sound, so an entry with nothing but
    // m4a files has none.
    const cover = content.map(({ mediaUid }) => files.get(mediaUid)).find((file) => file && file.mimetype !== 'm4a')
    // Rows from the posts and the family carry no cardUid, so for them card and album stay empty.
    const card = cardUid && cardOf(db, cardUid)
    const album = card && db.get`SELECT * FROM albums WHERE uid = ${card.albumUid}`
    const publisher = people.get(userUid)
    const entityType = entityTypes.indexOf(content[0]?.type)
    // A single post goes out as postUid and several as relatedPosts, never both: three photos of
    // one moment give a null postUid, three relatedPosts and a photoCount of 3. What the caller
    // did counts as seen without any mark.
    return {
      activityUid: uid,
      eventTypeId: kind,
      created_at: createdAt,
      isSeen: Number(userUid === user.uid || createdAt <= seen || marks.has(uid)),
      publisherUid: userUid ?? '',
      publisherNickname: publisher?.nickname ?? '',
      publisherAvatarUri: publisher && pictureOf(publisher, null, context)?.file_path,
      subjectName: subject?.name ?? '',
      postUid: posts.length === 1 ? posts[0] : null,
      relatedPosts: posts.length > 1 ? posts : null,
      postType: posts.length ? content[0]?.type : null,
      entityType: items.length ? 5 : entityType < 0 ? 6 : entityType,
      photoCount: content.filter(({ type }) => type === 'photo').length,
      videoCount: content.filter(({ type }) => type === 'video').length,
      activityCoverUri: cover?.file_path,
      commentText: text,
      inviteeName: name,
      albumUid: album?.uid,
      albumName: album && nameOf(album, context),
      albumCardUid: card?.uid,
      albumCardName: card && nameOf(card, context),
      relatedAlbumContentMedia: items.length ? items : null,
    }
  })
}
