import { Refusal, refusals } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'
import type { Database, Row } from '../database.ts'
import { isOwner, type PermissionWord } from '../subjects/permissions.ts'
import { may, type Timelines } from '../subjects/rules.ts'
import { albumOf, cardOf, itemOf } from './records.ts'

/** Records in albums, each with its Timeline and whether its album is public. */
type InAlbums = (args: any, db: Database) => Row[]

export const album: InAlbums = ({ inputData }, db) => [albumOf(db, inputData.albumUid ?? inputData.id)]
export const card: InAlbums = ({ inputData }, db) => [cardOf(db, inputData.albumCollectionUid ?? inputData.uid)]
export const items =
  (uidsOf: (input: any) => string[]): InAlbums =>
  ({ inputData }, db) =>
    uidsOf(inputData).map((uid) => itemOf(db, uid))
export const item = items((input) => [
  input.albumCollectionTimelineUid ?? input.albumCollectionMediaUid ?? input.albumPostUid,
])

/** What is to be deleted. It may be gone already. */
export const albumOnceThere: InAlbums = ({ inputData }, db) =>
  db.all`SELECT * FROM albums WHERE uid = ${inputData.albumUid}`
export const cardOnceThere: InAlbums = ({ inputData }, db) =>
  db.all`
    SELECT timelineUid, isPublic FROM albumCards JOIN albums ON albums.uid = albumUid
    WHERE albumCards.uid = ${inputData.albumCollectionUid}`
export const itemsOnceThere: InAlbums = ({ albumContentUuids }, db) =>
  db.all`
    SELECT timelineUid, isPublic, userUid FROM json_each(${albumContentUuids})
    JOIN albumItems ON albumItems.uid = value JOIN albumCards ON albumCards.uid = cardUid
    JOIN albums ON albums.uid = albumUid`

/** The caller holds the words there, and no album is private to somebody else. */
export const mayInAlbums =
  (find: InAlbums, ...words: PermissionWord[]): Rule =>
  (args, context) => {
    signedIn(args, context)
    const found = find(args, context.db)
    for (const word of words) may(word, () => found.map(({ timelineUid }) => timelineUid))(args, context)
    const isClosed = found.some(({ isPublic, timelineUid }) => !isPublic && !isOwner(context, timelineUid))
    if (isClosed) throw new Refusal(refusals.albumIsPrivate)
  }

export const timelineOfAlbum: Timelines = ({ inputData }, { db }) => [albumOf(db, inputData.albumUid).timelineUid]

/** Whether an album is private is the choice of its owner. */
export const choosesPrivacy: Rule = ({ inputData }, context) => {
  const { id, timelineId, isPublic, flag = isPublic } = inputData
  const before = id ? albumOf(context.db, id) : { timelineUid: timelineId, isPublic: 1 }
  if (!flag !== !before.isPublic && !isOwner(context, before.timelineUid)) throw new Refusal(refusals.forbidden)
}

/** The caller may change these items: any on an own Timeline, elsewhere only those that are his own. */
export const changesItems =
  (find: InAlbums): Rule =>
  (args, context) => {
    mayInAlbums(find, 'create_album')(args, context)
    const isAllowed = (row: Row) => row.userUid === context.user.uid || isOwner(context, row.timelineUid)
    if (!find(args, context.db).every(isAllowed)) throw new Refusal(refusals.forbidden)
  }
