/*
 * Seeds the demo family: three accounts, three subjects, and the posts, album items, likes and
 * comments that the story files describe as moments. seedFamily creates the accounts first, since
 * all else belongs to them, then the subjects with their moments, and then lets the two others
 * follow Mia. After that it moves the creation times into the past, and last come the studio,
 * recommendations, achievements and films. Dates are reckoned from the day of seeding, so the
 * story is equally fresh whenever it runs.
 */
import { randomUUID } from 'node:crypto'
import { statSync } from 'node:fs'
import dayjs, { type Dayjs } from 'dayjs'
import { giveGems } from '../accounts/gems.ts'
import { createUser } from '../accounts/users.ts'
import { reasonOf } from '../achievements/achievements.ts'
import { goals } from '../achievements/goals.ts'
import { noteAchievements, reachedBy } from '../achievements/reach.ts'
import { createItem } from '../albums/create.ts'
import type { Service } from '../context.ts'
import type { Row } from '../data/database.ts'
import { createPosts, type NewPost } from '../posts/create.ts'
import { acceptInvitation, invite } from '../subjects/invitees.ts'
import { createSubject } from '../subjects/subjects.ts'
import { now } from '../time.ts'
import { openStudio, payForFilms } from './films.ts'
import { addOwnAlbums } from './ownAlbums.ts'
import { sounds } from './painting/sounds.ts'
import { recommendSome } from './recommendations.ts'
import { albumsOfMia } from './story/albums.ts'
import { mia } from './story/mia.ts'
import type { Moment, Person, Time } from './story/moment.ts'
import { biscuit, peanut } from './story/others.ts'

export const demoPassword = 'Brisvale2027'

const people = {
  parent: { nickname: 'Nora', picture: 'portrait-nora' },
  viewer: { nickname: 'Grandma Ruth', picture: 'portrait-ruth' },
  contributor: { nickname: 'Uncle Theo', picture: 'portrait-theo' },
} satisfies Record<Person, object>

const emailOf = (person: string) => `${person}@brisvale.test`

/** Who can be tried out, by their email. */
export const demoAccounts = {
  [emailOf('parent')]: 'Nora, who keeps the Timelines',
  [emailOf('viewer')]: 'Grandma Ruth, who looks on',
  [emailOf('contributor')]: 'Uncle Theo, who adds photos',
}

type Family = Record<Person, Row>

const today = () => dayjs().startOf('day')

/** Nora, who writes everything down, with Mia, the cat and somebody on the way, and two who follow Mia. */
export function seedFamily(service: Service) {
  const { db } = service
  db.atOnce(() => {
    // The cast to Family holds because people must have an entry for every Person.
    const family = Object.fromEntries(
      Object.entries(people).map(([person, { nickname, picture }]) => [
        person,
        join(service, person, nickname, picture),
      ]),
    ) as Family

    const subject = (name: string, type: string, birthday: Dayjs, picture: string, petType?: string) =>
      createSubject(db, {
        name,
        type,
        petType,
        userUid: family.parent.uid,
        birthday: birthday.format('YYYY-MM-DD'),
        mediaUid: keepSample(service, family.parent.uid, `${picture}.jpg`),
      })

    // Mia is always two years and 36 days old on the day of seeding. Peanut, below, has a birthday
    // 49 days ahead.
    const child = subject('Mia', 'child', today().subtract(2, 'year').subtract(36, 'day'), 'portrait-mia')
    addMoments(service, family, child, mia)
    addOwnAlbums(db, child, albumsOfMia)
    addMoments(service, family, subject('Peanut', 'child', today().add(49, 'day'), 'tiny-socks'), peanut)
    addMoments(
      service,
      family,
      subject('Biscuit', 'pet', today().subtract(1761, 'day'), 'cat-portrait', 'cat'),
      biscuit,
    )

    // Only Mia's Timeline is shared. The keys of people serve as permission types here, so these
    // two names must stay valid as both.
    for (const person of ['viewer', 'contributor'] as const) {
      const { token } = invite(db, {
        timelineUid: child.timelineUid,
        createdBy: family.parent.uid,
        name: people[person].nickname,
        permissionType: person,
        isOnlyTimeline: 0,
      })
      acceptInvitation(db, token, family[person].uid)
    }

    // They keep everything on the day it happens.
    db.run`UPDATE posts SET createdAt = min(createdAt, date)`
    // With two arguments min compares within the row, so a createdAt that is already earlier than
    // the date stays.
    db.run`UPDATE albumItems SET createdAt = min(createdAt, date)`

    // They have been together since Mia was born, and only the last days are news.
    const news = today().subtract(4, 'day').toISOString()
    db.run`UPDATE users SET createdAt = ${today().subtract(3, 'year').toISOString()}`
    // The rowid sets the subjects a second apart in the order of their creation: the one with
    // rowid 2 gets two seconds past Mia's birthday. All of them count from her birthday, even
    // those born at another time.
    db.run`
      UPDATE subjects SET createdAt = strftime('%Y-%m-%dT%H:%M:%fZ', ${child.birthday}, rowid || ' seconds')`
    // Invited one day after Mia's birth and confirmed a day later, again a second apart by rowid.
    db.run`
      UPDATE invitees SET createdAt = strftime('%Y-%m-%dT%H:%M:%fZ', ${child.birthday}, '1 day', rowid || ' seconds'),
        confirmedAt = strftime('%Y-%m-%dT%H:%M:%fZ', ${child.birthday}, '2 days', rowid || ' seconds')`
    // The join has no condition, so it pairs every user with every Timeline, and each pair gets
    // the same seenUntil.
    db.run`
      INSERT INTO activitiesSeen (userUid, timelineUid, seenUntil)
      SELECT users.uid, timelineUid, ${news} FROM users JOIN subjects`

    openStudio(db, child)
    recommendSome(db, child)
    rewardEverythingBut('photos', service, family.parent.uid)
    payForFilms(db, family.parent.uid)
  })
}

/** One achievement waits to be claimed. */
function rewardEverythingBut(unclaimed: string, service: Service, userUid: string) {
  const { db } = service
  noteAchievements(service, userUid)
  for (const goal of goals) {
    // A goal that has not been reached is passed over too, so it brings no gems and is not
    // acknowledged.
    if (goal.key === unclaimed || !reachedBy(db, userUid).has(goal.key)) continue
    giveGems(db, userUid, reasonOf(goal), goal.gems)
    db.run`UPDATE achievements SET isAcknowledged = 1 WHERE userUid = ${userUid} AND goal = ${goal.key}`
  }
}

/** An account whose owner has seen the first run to its end. */
function join(service: Service, person: string, nickname: string, picture: string) {
  const { db } = service
  const { uid } = createUser(db, { email: emailOf(person), password: demoPassword, nickname })
  const payload = JSON.stringify({ screenStatus: 'EndFTUE', params: {}, ftueIsCompleted: true })
  db.run`INSERT INTO ftueLogs (userUid, step, payload) VALUES (${uid}, 'END', ${payload})`
  // The picture needs the uid of its owner, so the account comes first and is pointed at its
  // picture afterwards.
  db.run`
    UPDATE users SET isConfirmed = 1, mediaUid = ${keepSample(service, uid, `${picture}.jpg`)}
    WHERE uid = ${uid}`
  // Read back after the update, so that the row has isConfirmed and mediaUid as set above.
  return db.get`SELECT * FROM users WHERE uid = ${uid}` as Row
}

function addMoments(service: Service, family: Family, subject: Row, moments: Moment[]) {
  const birth = dayjs(subject.birthday.slice(0, 10))
  // The story may list its moments in any order; the posts are created from the oldest to the
  // latest.
  const dated = moments
    .map((moment) => ({ moment, date: timeOf(moment, moment.hour, birth) }))
    .sort((a, b) => a.date.getTime() - b.date.getTime())

  const posts = dated.map(({ moment, date }): NewPost => {
    const userUid = family[moment.by ?? 'parent'].uid
    const { caption, place: location, tags } = moment
    const content = contentOf(service, moment, userUid)
    return { timelineUid: subject.timelineUid, userUid, date, caption, location, tags, ...content }
  })
  // The loop below takes uids[i] for the post of dated[i], so this relies on getting the ids in
  // the order of the posts.
  const uids = createPosts(service, posts)

  for (const [i, { moment, date }] of dated.entries()) {
    const postUid = uids[i] as string
    addRemarks(service, family, postUid, moment, date)
    if (moment.card) showInAlbum(service, moment.card, { ...(posts[i] as NewPost), postUid })
  }
}

function showInAlbum(
  { db }: Service,
  milestone: string,
  { timelineUid, type, content, ...post }: NewPost & { postUid: string },
) {
  // The card must exist before the moments are added. addOwnAlbums runs after Mia's moments and
  // cannot supply it.
  const card = db.get`
    SELECT albumCards.uid FROM albumCards JOIN albums ON albums.uid = albumUid
    WHERE timelineUid = ${timelineUid} AND albumCards.milestone = ${milestone}`
  if (!card) throw new Error(`No album has a card ${milestone}`)
  const tags = post.tags ?? []
  // The item keeps the date, caption and file of the post, but has its type with a prefix and its
  // content as journalText.
  createItem(db, { ...post, tags, cardUid: card.uid, type: `brisvale:${type}`, journalText: content })
}

function contentOf(
  service: Service,
  moment: Moment,
  userUid: string,
): Pick<NewPost, 'type' | 'content'> & Partial<NewPost> {
  const keep = (file: string) => keepSample(service, userUid, file)
  // The photo is looked for first, because a moment may have a photo and a text: together they
  // make a journal with a picture, the photo alone a photo post.
  if ('photo' in moment) {
    const mediaUid = keep(`${moment.photo}.jpg`)
    return moment.text ? { type: 'journal', content: moment.text, mediaUid } : { type: 'photo', mediaUid }
  }
  if ('film' in moment) return { type: 'video', mediaUid: keep(`${moment.film}.mp4`) }
  if ('sound' in moment) {
    // The length is given in seconds and stored in milliseconds, so 12 becomes 12000.
    return { type: 'audio', mediaUid: keep(`${moment.sound}.m4a`), duration: sounds[moment.sound].seconds * 1000 }
  }
  if ('height' in moment) return { type: 'measurement', height: moment.height, weight: moment.weight }
  return { type: 'journal', content: moment.text }
}

/** What the others had to say, within the day. */
function addRemarks({ db }: Service, family: Family, postUid: string, moment: Moment, date: Date) {
  // Likes follow the post after 9, 35 and 61 minutes, comments after 14, 45 and 76. The cap at the
  // present keeps remarks on a moment of today from lying in the future.
  const later = (minutes: number) => new Date(Math.min(date.getTime() + minutes * 60_000, Date.now())).toISOString()
  for (const [i, person] of (moment.likes ?? []).entries()) {
    db.run`INSERT INTO likes VALUES (${randomUUID()}, ${postUid}, ${family[person].uid}, ${later(9 + i * 26)})`
  }
  for (const [i, [person, text]] of (moment.comments ?? []).entries()) {
    db.run`INSERT INTO comments VALUES (${randomUUID()}, ${postUid}, ${family[person].uid}, ${text}, ${later(14 + i * 31)})`
  }
}

/**
 * The endings that take the place of the file's own, so samples/cat.jpg has a size at
 * samples/cat_small.jpg. Sound has no sizes.
 */
const variants: Record<string, string[]> = {
  jpg: ['_middle.jpg', '_small.jpg', '_squared.jpg'],
  mp4: ['_thumbnail.jpg', '_squared.jpg', '_small.mp4'],
  m4a: [],
}

/** Gives a user one of the painted files, with its sizes. */
function keepSample({ db, storage }: Service, userUid: string, name: string) {
  const uid = randomUUID()
  const key = `samples/${name}`
  // Taken from the last three letters of the name, which therefore needs an ending of just that
  // length.
  const mimetype = name.slice(-3)
  // The file must have been painted before: statSync throws when it is not there.
  const megabytes = statSync(storage.file(key)).size / 1e6
  db.run`
    INSERT INTO media (uid, userUid, key, isStored, file_size, mimetype, original_filename, uploadProcessKey, createdAt)
    VALUES (${uid}, ${userUid}, ${key}, 1, ${megabytes}, ${mimetype}, ${name}, ${uid}, ${now()})`
  for (const ending of variants[mimetype] ?? []) {
    db.run`
      INSERT INTO mediaSizes
      VALUES (${randomUUID()}, ${uid}, ${key.replace(`.${mimetype}`, ending)}, ${ending.slice(-3)})`
  }
  return uid
}

/**
 * Finds the moment's date in one of three ways: by age in months and days since birth, by days
 * before today, or by a day of the year such as 12-24. The hour may be a fraction: 9.5 becomes
 * 34200 seconds.
 */
function timeOf(time: Time, hour: number, birth: Dayjs): Date {
  const seconds = Math.round(hour * 3600)
  if ('age' in time) return birth.add(time.age[0], 'month').add(time.age[1], 'day').add(seconds, 'second').toDate()
  if ('daysAgo' in time) return today().subtract(time.daysAgo, 'day').add(seconds, 'second').toDate()
  const [month = 1, ofMonth = 1] = time.day.split('-').map(Number)
  // The month is set before the day, since dayjs shortens a day that the new month lacks. The
  // result lies in the year of birth, perhaps before the birth itself.
  const date = birth.month(month - 1).date(ofMonth)
  // Nobody takes a baby of three weeks to the sea.
  const isFirst = date.isAfter(birth.add(21, 'day'))
  // Year 1 means the first such day more than three weeks after birth. For a child born on 15 May,
  // 12-24 in year 1 stays in the year of birth, while 05-20 and 02-10 move to the next; year 2
  // adds one more to each.
  return date
    .add(time.year - (isFirst ? 1 : 0), 'year')
    .add(seconds, 'second')
    .toDate()
}
