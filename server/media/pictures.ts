import { Refusal } from '../api/refusal.ts'
import { defaultAvatars } from '../catalogue/offers.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { now } from '../time.ts'
import { type AnnouncedFile, reserveFile, showFiles, slotOf } from './files.ts'
import { requireSpace } from './space.ts'

/** Lets everybody have one of the default avatars, which are files like any other then. */
export function keepDefaultAvatars(db: Database) {
  for (const { uid, key } of defaultAvatars) {
    db.run`
      INSERT OR IGNORE INTO media (uid, key, isStored, mimetype, isChosen, uploadProcessKey, createdAt)
      VALUES (${uid}, ${key}, 1, 'jpg', 1, ${uid}, ${now()})`
    for (const size of ['_small.jpg', '_middle.jpg', '_squared.jpg']) {
      db.run`INSERT OR IGNORE INTO mediaSizes VALUES (${uid + size}, ${uid}, ${key.replace('.jpg', size)}, 'jpg')`
    }
  }
}

/** What somebody chose as the picture of a person, a pet or a group: one of the service's own, or a photo to come. */
interface ChosenPicture {
  avatarUid?: string | null
  photo?: AnnouncedFile | null
}

/** Gives the id of the file that will show the choice in place of the former one, or null for none. */
export function choosePicture(
  context: Context,
  { avatarUid, photo }: ChosenPicture,
  replaced?: string | null,
): string | null {
  if (avatarUid) {
    if (!defaultAvatars.some(({ uid }) => uid === avatarUid)) throw new Refusal('There is no such avatar')
    return avatarUid
  }
  if (!photo) return null
  requireSpace(context, context.user.uid, photo.file_size)
  return reserveFile(context.db, context.user.uid, photo, { replaced }).uid
}

/** A picture that was just chosen. One that is still to come has an address to send it to. */
export function pictureSlot({ mediaUid }: Row, _: unknown, context: Context): Row | null {
  const media = context.db.get`SELECT * FROM media WHERE uid = ${mediaUid}`
  return media ? slotOf(media, context) : null
}

/** The picture of a subject, a group or a user, as everybody sees it. */
export function pictureOf({ mediaUid }: Row, _: unknown, context: Context): Row | null {
  const picture = mediaUid && showFiles(context, [mediaUid]).get(mediaUid)
  return picture?.file_path ? picture : null
}
