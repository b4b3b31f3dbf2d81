/*
 * Turns an order from the Studio into a queued film. orderFilm checks the template, has the form
 * read into entries, lets addFilm write the rows, takes the gems under the new film's id, and then
 * tells the user's listeners and wakes the queue. addFilm touches neither gems nor queue, so a
 * caller that uses it alone has to start the filming itself.
 */
import { randomUUID } from 'node:crypto'
import { GenerateVideoErrors, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { Database } from '../data/database.ts'
import type { RequestVideoGeneratingGraphqlV2 } from '../generated.ts'
import { now } from '../time.ts'
import { payForFilm } from './payment.ts'
import { ownPhotoAt } from './photos.ts'
import { type Template, templatesFor } from './templates/catalogue.ts'
import { type Entries, readEntries } from './templates/entries.ts'

/** Takes the gems for a film and puts it into the queue, or does neither. Gives its id. */
export function orderFilm(context: Context, input: RequestVideoGeneratingGraphqlV2): string {
  const { db, user, events, filming } = context
  const template = templatesFor(user.referredBy).find(({ uid }) => uid === input.templateUid)
  // A template that this user isn't offered, an unknown uid and a storyboardId that differs all
  // end in the same refusal, before anything is written.
  if (!template || input.storyboardId !== template.uid)
    throw new Refusal(GenerateVideoErrors.TEMPLATE_SETTINGS_NOT_FOUND)
  const form = new Map(input.data.map(({ key, val }) => [key, val]))
  if (input.videoTitle != null) form.set('video_title', input.videoTitle)
  const entries = readEntries(context, template, form, (address) => ownPhotoAt(context, address))

  const uid = addFilm(db, { userUid: user.uid, template, entries, paidGems: template.priceGems })
  // The payment is booked under the film's id, so the film comes first. A refusal thrown here
  // skips the event and the start below.
  payForFilm(db, user.uid, uid, template.priceGems)
  events.publish(user.uid, 'filmed', uid)
  filming.start()
  return uid
}

interface NewFilm {
  userUid: string
  template: Template
  entries: Entries
  paidGems?: number
  isSurprise?: boolean
}

/** Puts a film into the queue. Gives its id. */
export function addFilm(db: Database, { userUid, template, entries, paidGems = 0, isSurprise }: NewFilm): string {
  const uid = randomUUID()
  const photos = template.fields.filter(({ type }) => type === 'photo').map(({ key }) => key)
  // Used when the entries hold no name: the own Timeline with the most posts of the chosen photos.
  // With two posts on one and one on another, the counts are 2 and 1, and the first gives its
  // name.
  const shown = db.get`
    SELECT name FROM posts JOIN subjects USING (timelineUid)
    WHERE subjects.userUid = ${userUid} AND deletedAt IS NULL
      AND posts.mediaUid IN (SELECT value FROM json_each(${photos.map((key) => entries[key])}))
    GROUP BY timelineUid ORDER BY count(*) DESC`
  db.run`
    INSERT INTO studioVideos (uid, userUid, templateUid, title, subjectName, surpriseFor, createdAt)
    VALUES (${uid}, ${userUid}, ${template.uid}, ${entries.video_title}, ${entries.name ?? shown?.name},
      ${isSurprise ? userUid : null}, ${now()})`
  db.run`INSERT INTO studioWork (videoUid, entries, paidGems) VALUES (${uid}, ${JSON.stringify(entries)}, ${paidGems})`
  for (const key of photos) db.run`INSERT INTO studioPhotos VALUES (${uid}, ${key}, ${entries[key]})`
  return uid
}
