import { activityKey } from '../../src/localization/activityKeys.ts'
import type { PushData } from '../../src/platform/services/pushData.ts'
import { ActivityTypes } from '../../src/store/types/activity.ts'
import { push } from '../accounts/push.ts'
import type { Context, Service } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import type { News } from '../events.ts'
import { peopleOf } from '../subjects/permissions.ts'
import { unseenOn } from './happenings.ts'
import { plainText } from './plainText.ts'
import { remindOwners } from './reminders.ts'
import { showHappenings } from './timelineActivities.ts'

const second = 1000
const hour = 3600 * second
const week = 7 * 24 * hour

/** A Timeline has to be quiet for so long: a like may be taken back, and more photos may follow. */
const quiet = 8 * second
/** Where it never is, people hear of it all the same. */
const longestWait = 60 * second

/** The machine's clock may be set back at any time: what is still to come then was before, and waits no longer. */
const between = (earlier: number, time: number) => Math.abs(time - earlier)

/** Sends the notifications of what happens in families, and reminds parents, until it is told to stop. */
export function startNotices(service: Service) {
  // Not at once: after a restart, the devices first have to find back.
  const startedAt = Date.now()
  let remindedAt = startedAt
  const work = () => {
    const time = Date.now()
    if (between(startedAt, time) > quiet) tellPeople(service, time)
    const minute = (service.settings.daySeconds * second) / (24 * 60)
    if (between(remindedAt, time) < minute) return
    remindedAt = time
    remindOwners(service, time)
  }
  const timer = setInterval(() => {
    try {
      work()
    } catch (error) {
      console.error(error)
    }
  }, second).unref()
  return () => clearInterval(timer)
}

/** Tells everybody who may know and wants to, once it is quiet on a Timeline, what others did there. */
export function tellPeople(service: Service, time = Date.now()) {
  const { db } = service
  db.run`DELETE FROM untold WHERE at < ${new Date(time - week).toISOString()}`
  const ready = db.all`SELECT * FROM untold`.filter((moment) => hasArrived(db, moment, time))
  for (const [timelineUid, waiting] of Map.groupBy(ready, (moment) => moment.timelineUid as string)) {
    const moments = waiting.map(({ at }) => at as string)
    const ages = moments.map((at) => between(Date.parse(at), time))
    if (Math.min(...ages) < quiet && Math.max(...ages) < longestWait) continue
    db.run`
      DELETE FROM untold WHERE timelineUid = ${timelineUid} AND at IN (SELECT value FROM json_each(${moments}))`
    tellOf(service, timelineUid, withoutToldLikes(db, moments))
  }
}

/** Whether the files of what was added are there. Some may never come: after an hour, the others are enough. */
function hasArrived(db: Database, { timelineUid, at }: Row, time: number) {
  const files = db.get`
    SELECT sum(isStored) AS stored, sum(NOT isStored) AS missing FROM media WHERE uid IN (
      SELECT mediaUid FROM posts
      WHERE timelineUid = ${timelineUid} AND updatedAt >= ${at} AND createdAt = ${at} AND deletedAt IS NULL
      UNION ALL
      SELECT albumItems.mediaUid FROM albums JOIN albumCards ON albumUid = albums.uid JOIN albumItems ON cardUid = albumCards.uid
      WHERE timelineUid = ${timelineUid} AND albumItems.createdAt = ${at} AND albumItems.deletedAt IS NULL)`
  return !files?.missing || (files.stored > 0 && between(Date.parse(at), time) > hour)
}

function withoutToldLikes(db: Database, moments: string[]) {
  const likes = db.all`SELECT * FROM likes WHERE createdAt IN (SELECT value FROM json_each(${moments}))`
  const again = likes.filter(
    ({ about, userUid }) => !db.run`INSERT OR IGNORE INTO toldLikes VALUES (${about}, ${userUid})`.changes,
  )
  return moments.filter((at) => !again.some(({ createdAt }) => createdAt === at))
}

/** The setting of a user that decides whether they hear of a kind. */
const switches: Partial<Record<number, string>> = {
  [ActivityTypes.comment]: 'on_comments',
  [ActivityTypes.albumComment]: 'on_comments',
  [ActivityTypes.like]: 'on_likes',
  [ActivityTypes.albumLike]: 'on_likes',
  [ActivityTypes.timelineMedia]: 'on_timeline_upload',
  [ActivityTypes.audio]: 'on_timeline_upload',
  [ActivityTypes.journal]: 'on_timeline_upload',
  [ActivityTypes.measurement]: 'on_timeline_upload',
  [ActivityTypes.addBrisval]: 'on_album_upload',
}

function tellOf(service: Service, timelineUid: string, moments: string[]) {
  const { db } = service
  const [first] = moments.toSorted()
  if (!first) return
  const people = db.all`
    SELECT * FROM users WHERE uid IN (SELECT value FROM json_each(${peopleOf(db, timelineUid)}))
      AND uid IN (SELECT userUid FROM sessions JOIN devices ON sessionUid = sessions.uid)`
  for (const user of people) {
    const context = { ...service, user, origin: '', ownOrigin: '', timeZone: 'UTC' }
    const news = unseenOn(context, timelineUid, new Date(Date.parse(first) - 1).toISOString()).filter(
      ({ userUid, createdAt, kind }) => userUid && moments.includes(createdAt) && user[switches[kind] ?? ''],
    )
    for (const theirs of Map.groupBy(news, ({ userUid }) => userUid).values()) {
      push(service, user.uid, noticeOf(context, timelineUid, theirs))
    }
  }
}

/** What one person did on a Timeline within a short while is one notification, with a line for each thing. */
function noticeOf(context: Context, timelineUid: string, news: Row[]): News['push'] {
  const { db, user } = context
  const subject = db.get`SELECT uid, name FROM subjects WHERE timelineUid = ${timelineUid}`
  const entries = showHappenings(context, timelineUid, joined(news)).reverse()
  const lines = entries.map((entry) => {
    const { eventTypeId, entityType, photoCount, videoCount, relatedAlbumContentMedia: items } = entry
    const [key, count] = activityKey({ eventTypeId, entityType, photoCount, videoCount }, items?.length)
    return key ? plainText(user.lang, key, { ...entry, publisherName: entry.publisherNickname }, count) : ''
  })
  return {
    title: subject?.name,
    body: [...new Set(lines)].join('\n'),
    data: { accountSubjectUid: subject?.uid, ...targetOf(entries) },
  }
}

/** Photos and videos that came one after the other are counted together. */
function joined(news: Row[]): Row[] {
  const places = Map.groupBy(news, ({ uid, kind, cardUid }) =>
    kind === ActivityTypes.timelineMedia || kind === ActivityTypes.addBrisval ? `${kind} ${cardUid}` : uid,
  )
  return [...places.values()].map((group) => ({
    ...(group[0] as Row),
    posts: group.flatMap(({ posts }) => posts),
    items: group.flatMap(({ items }) => items),
  }))
}

/** Where the app goes: to the one thing that all entries are about, or else to the list of what happened. */
function targetOf(entries: Row[]): PushData {
  const entry = entries.find(({ commentText }) => commentText) ?? entries[0]
  const things = new Set(
    entries.map((each) => String(each.postUid ?? each.relatedPosts ?? each.relatedAlbumContentMedia)),
  )
  if (!entry || things.size > 1) return { navigateTo: 'activity' }

  const { postUid, photoCount, videoCount, relatedPosts, relatedAlbumContentMedia, commentText } = entry
  if (postUid) return { navigateTo: commentText ? 'comments' : 'view', uid: postUid }
  if (relatedAlbumContentMedia) {
    return {
      navigateTo: commentText ? 'momentsComments' : 'momentsView',
      categoryUid: entry.albumUid,
      albumCollectionUid: entry.albumCardUid,
      cardContentUid: relatedAlbumContentMedia[0],
    }
  }
  if (!photoCount && !videoCount) return { navigateTo: 'activity' }
  return {
    navigateTo: 'multipleView',
    uids: relatedPosts.join(),
    publisherUid: entry.publisherUid,
    publisherNickname: entry.publisherNickname,
    photoCount: String(photoCount),
    videoCount: String(videoCount),
  }
}
