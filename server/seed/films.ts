import { randomUUID } from 'node:crypto'
import type { Service } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { payForFilm } from '../studio/payment.ts'
import { templates } from '../studio/templates/catalogue.ts'

interface Film {
  /** The name of its file. */
  name: string
  templateUid: string
  title: string
  seconds: number
  daysAgo: number
  isSurprise?: boolean
}

const films: readonly Film[] = [
  { name: 'film-grandma', templateUid: 'letter', title: 'For Grandma Ruth', seconds: 22, daysAgo: 19 },
  { name: 'film-two', templateUid: 'birthday', title: 'Two already!', seconds: 19, daysAgo: 34 },
  { name: 'film-surprise', templateUid: 'growing', title: 'Mia', seconds: 24, daysAgo: 0, isSurprise: true },
]

/**
 * Everything there is in the Studio for a parent: two films that she has made of a child, a surprise that waits, and
 * printed books. The films are seen once their files are there.
 */
export function openStudio(db: Database, { userUid, timelineUid, name: subjectName }: Row) {
  db.run`UPDATE users SET allowBookPrinting = 1 WHERE uid = ${userUid}`
  db.run`INSERT INTO studioSurprises VALUES (${userUid}, ${timelineUid})`
  for (const { name, templateUid, title, seconds, daysAgo, isSurprise = false } of films) {
    const [uid, mediaUid] = [randomUUID(), randomUUID()]
    const createdAt = new Date(Date.now() - daysAgo * 86_400_000).toISOString()
    db.run`
      INSERT INTO media (uid, userUid, key, isStored, mimetype, uploadProcessKey, createdAt)
      VALUES (${mediaUid}, ${userUid}, ${`samples/studio/${name}.mp4`}, 1, 'mp4', ${mediaUid}, ${createdAt})`
    db.run`
      INSERT INTO studioVideos (uid, userUid, templateUid, title, subjectName, status, duration, isSeen,
        surpriseFor, mediaUid, createdAt)
      VALUES (${uid}, ${userUid}, ${templateUid}, ${title}, ${subjectName}, 'ready', ${seconds}, ${!isSurprise},
        ${isSurprise ? userUid : null}, ${mediaUid}, ${createdAt})`
  }
}

/** The gems for them, once there are so many. */
export function payForFilms(db: Database, userUid: string) {
  for (const {
    uid,
    templateUid,
  } of db.all`SELECT * FROM studioVideos WHERE userUid = ${userUid} AND NOT isSurpriseVideo`) {
    payForFilm(db, userUid, uid, templates.find((template) => template.uid === templateUid)?.priceGems ?? 0)
  }
}

/** Has them appear where somebody has looked before they were made. */
export function tellOfSampleFilms({ db, events }: Service) {
  const films = db.all`
    SELECT studioVideos.* FROM studioVideos JOIN media ON media.uid = mediaUid WHERE key LIKE 'samples/%'`
  for (const { uid, userUid } of films) events.publish(userUid, 'filmed', uid)
}
