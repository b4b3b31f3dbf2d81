import { randomUUID } from 'node:crypto'
import { statSync } from 'node:fs'
import { keptTime, type Row } from '../database.ts'
import { acceptInvitation, invite } from '../operations/invitees.ts'
import { createUser } from '../operations/session.ts'
import { createSubject } from '../operations/subjects.ts'
import { createPosts, type NewPost } from '../posts.ts'
import type { Service } from '../service.ts'
import { sounds } from './painting/sounds.ts'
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

export const demoAccounts = Object.keys(people).map(emailOf)

type Family = Record<Person, Row>

/** Nora, who writes everything down, with Mia, the cat and somebody on the way, and two who follow Mia. */
export async function seedFamily(service: Service) {
  const { db } = service
  db.atOnce(() => {
    const family = Object.fromEntries(
      Object.entries(people).map(([person, { nickname, picture }]) => [
        person,
        join(service, person, nickname, picture),
      ]),
    ) as Family

    const birth = daysFromNow(-36)
    birth.setUTCFullYear(birth.getUTCFullYear() - 2)
    const subject = (name: string, type: string, birthday: Date, picture: string, petType?: string) =>
      createSubject(db, {
        ...{ name, type, petType, userUid: family.parent.uid, birthday: birthday.toISOString() },
        mediaUid: keepSample(service, family.parent.uid, `${picture}.jpg`, birthday),
      })

    const child = subject('Mia', 'child', birth, 'portrait-mia')
    addMoments(service, family, child, mia)
    addMoments(service, family, subject('Peanut', 'child', daysFromNow(49), 'tiny-socks'), peanut)
    addMoments(service, family, subject('Biscuit', 'pet', daysFromNow(-1761), 'cat-portrait', 'cat'), biscuit)

    for (const person of ['viewer', 'contributor'] as const) {
      const { token } = invite(db, {
        ...{ timelineUid: child.timelineUid, createdBy: family.parent.uid, name: people[person].nickname },
        ...{ permissionType: person, isOnlyTimeline: 0 },
      })
      acceptInvitation(db, token, family[person].uid)
    }
  })
}

/** An account whose owner has seen the first run to its end. */
function join(service: Service, person: string, nickname: string, picture: string) {
  const { db } = service
  const { uid } = createUser(db, { email: emailOf(person), password: demoPassword, nickname })
  const payload = JSON.stringify({ screenStatus: 'EndFTUE', params: {}, ftueIsCompleted: true })
  db.run`INSERT INTO ftueLogs (userUid, step, payload) VALUES (${uid}, 'END', ${payload})`
  db.run`
    UPDATE users SET isConfirmed = 1, mediaUid = ${keepSample(service, uid, `${picture}.jpg`, new Date())}
    WHERE uid = ${uid}`
  return db.get`SELECT * FROM users WHERE uid = ${uid}` as Row
}

function addMoments(service: Service, family: Family, subject: Row, moments: Moment[]) {
  const birth = new Date(subject.birthday)
  const dated = moments
    .map((moment) => ({ moment, date: timeOf(moment, moment.hour, birth) }))
    .sort((a, b) => a.date.getTime() - b.date.getTime())

  const posts = createPosts(
    service,
    dated.map(({ moment, date }): NewPost => {
      const userUid = family[moment.by ?? 'parent'].uid
      const { caption, place: location, tags } = moment
      return {
        timelineUid: subject.timelineUid,
        userUid,
        date,
        caption,
        location,
        tags,
        ...contentOf(service, moment, userUid, date),
      }
    }),
  )
  for (const [i, { moment, date }] of dated.entries()) addRemarks(service, family, posts[i] as string, moment, date)
}

function contentOf(
  service: Service,
  moment: Moment,
  userUid: string,
  date: Date,
): Pick<NewPost, 'type' | 'content'> & Partial<NewPost> {
  const keep = (file: string) => keepSample(service, userUid, file, date)
  if ('photo' in moment) return { type: 'photo', mediaUid: keep(`${moment.photo}.jpg`) }
  if ('film' in moment) return { type: 'video', mediaUid: keep(`${moment.film}.mp4`) }
  if ('sound' in moment) {
    return { type: 'audio', mediaUid: keep(`${moment.sound}.m4a`), duration: sounds[moment.sound].seconds * 1000 }
  }
  if ('height' in moment) return { type: 'measurement', height: moment.height, weight: moment.weight }
  return { type: 'journal', content: moment.text }
}

/** What the others had to say, within the day. */
function addRemarks({ db }: Service, family: Family, postUid: string, moment: Moment, date: Date) {
  const later = (minutes: number) => keptTime(Math.min(date.getTime() + minutes * 60_000, Date.now()))
  for (const [i, person] of (moment.likes ?? []).entries()) {
    db.run`INSERT INTO likes VALUES (${randomUUID()}, ${postUid}, ${family[person].uid}, ${later(9 + i * 26)})`
  }
  for (const [i, [person, text]] of (moment.comments ?? []).entries()) {
    db.run`INSERT INTO comments VALUES (${randomUUID()}, ${postUid}, ${family[person].uid}, ${text}, ${later(14 + i * 31)})`
  }
}

const variants: Record<string, string[]> = {
  jpg: ['_middle.jpg', '_small.jpg', '_squared.jpg'],
  mp4: ['_thumbnail.jpg', '_squared.jpg', '_small.mp4'],
  m4a: [],
}

/** Gives a user one of the painted files, with its sizes. */
function keepSample({ db, storage }: Service, userUid: string, name: string, date: Date) {
  const uid = randomUUID()
  const key = `samples/${name}`
  const mimetype = name.slice(-3)
  const megabytes = statSync(storage.file(key)).size / 1e6
  db.run`
    INSERT INTO media (uid, userUid, key, isStored, file_size, mimetype, original_filename, uploadProcessKey, createdAt)
    VALUES (${uid}, ${userUid}, ${key}, 1, ${megabytes}, ${mimetype}, ${name}, ${uid}, ${keptTime(date.getTime())})`
  for (const ending of variants[mimetype] ?? []) {
    db.run`
      INSERT INTO mediaSizes
      VALUES (${randomUUID()}, ${uid}, ${key.replace(`.${mimetype}`, ending)}, ${ending.slice(-3)})`
  }
  return uid
}

const day = 24 * 3600 * 1000

/** Midnight of a day, as birthdays are kept. */
const daysFromNow = (days: number) => new Date(Math.floor(Date.now() / day + days) * day)

function timeOf(time: Time, hour: number, birth: Date) {
  const date = new Date(birth)
  if ('age' in time) date.setUTCMonth(date.getUTCMonth() + time.age[0], date.getUTCDate() + time.age[1])
  else if ('daysAgo' in time) date.setTime(daysFromNow(-time.daysAgo).getTime())
  else {
    const [month = 1, ofMonth = 1] = time.day.split('-').map(Number)
    date.setUTCMonth(month - 1, ofMonth)
    // Nobody takes a baby of three weeks to the sea.
    if (date.getTime() < birth.getTime() + 21 * day) date.setUTCFullYear(date.getUTCFullYear() + 1)
    date.setUTCFullYear(date.getUTCFullYear() + time.year - 1)
  }
  return new Date(date.getTime() + hour * 3600 * 1000)
}
