import { Refusal } from '../api/refusal.ts'
import type { Row } from '../database.ts'
import { defaultAvatars } from '../seed/catalogue.ts'
import type { Context } from '../service.ts'
import { type AnnouncedFile, reserveFile, showFiles, slotOf } from './files.ts'
import { requireSpace } from './space.ts'

/** What somebody chose as the picture of a person, a pet or a group: one of the service's own, or a photo to come. */
export interface ChosenPicture {
  avatarUid?: string | null
  photo?: AnnouncedFile | null
}

/**
 * Gives the id of the file that will show the choice, or null for none. Until a photo has arrived, the picture that it
 * replaces stays to be seen.
 */
export function choosePicture(context: Context, { avatarUid, photo }: ChosenPicture, replaced?: string | null) {
  const { db, user } = context
  if (avatarUid) {
    if (!defaultAvatars.some(({ uid }) => uid === avatarUid)) throw new Refusal('There is no such avatar')
    return avatarUid
  }
  if (!photo) return null
  requireSpace(context, user.uid, photo.file_size)
  const { uid } = reserveFile(db, user.uid, photo)
  db.run`UPDATE media SET replaces = ${shownMedia(context, replaced)?.uid} WHERE uid = ${uid}`
  return uid as string
}

/** A picture that was just chosen. One that is still to come has an address to send it to. */
export function pictureSlot({ mediaUid }: Row, _: unknown, context: Context): Row | null {
  const media = mediaUid && context.db.get`SELECT * FROM media WHERE uid = ${mediaUid}`
  if (!media) return null
  const slot = slotOf(media, context)
  return media.isStored ? { ...slot, preSignedUrl: null } : slot
}

/** The picture of a subject, a group or a user, as everybody sees it. */
export function pictureOf({ mediaUid }: Row, _: unknown, context: Context): Row | null {
  const media = shownMedia(context, mediaUid)
  return media ? { ...showFiles(context, [media.uid]).get(media.uid), isChosen: media.isChosen } : null
}

function shownMedia({ db }: Pick<Context, 'db'>, mediaUid?: string | null): Row | undefined {
  return db.get`
    SELECT shown.* FROM media AS chosen JOIN media AS shown ON shown.uid IN (chosen.uid, chosen.replaces)
    WHERE chosen.uid = ${mediaUid} AND shown.isStored ORDER BY shown.uid = chosen.uid DESC`
}
