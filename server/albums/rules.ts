/*
 * Decides who may see or change albums, cards and items. Small finders turn the arguments of an
 * operation into rows that carry `timelineUid` and `isPublic`, and the rules take such a finder,
 * so that one check serves many shapes of input. Rights on the Timelines are checked first, then
 * privacy, then ownership where it matters. A rule stops an operation by throwing and lets it pass
 * by returning.
 */
import type { RightWord } from '../../src/store/types/subjects.ts'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import { type Rule, signedIn } from '../api/rules.ts'
import type { Context } from '../context.ts'
import type { Database, Row } from '../data/database.ts'
import { isOwner } from '../subjects/permissions.ts'
import { may, type Timelines } from '../subjects/rules.ts'
import { albumOf, cardOf, itemOf } from './records.ts'

/** Records in albums, each with its Timeline and whether its album is public. */
type InAlbums<Args> = (args: Args, db: Database) => Row[]

export const album: InAlbums<{ inputData: { albumUid: string } | { id: string } }> = ({ inputData }, db) => [
  albumOf(db, 'albumUid' in inputData ? inputData.albumUid : inputData.id),
]
export const card: InAlbums<{ inputData: { albumCollectionUid: string } | { uid: string } }> = ({ inputData }, db) => [
  cardOf(db, 'albumCollectionUid' in inputData ? inputData.albumCollectionUid : inputData.uid),
]
/**
 * `uidsOf` says where the uids are in the input, so one finder fits different operations. The
 * items are looked up one by one, in the order given.
 */
export const items =
  <Input>(uidsOf: (input: Input) => readonly string[]): InAlbums<{ inputData: Input }> =>
  ({ inputData }, db) =>
    uidsOf(inputData).map((uid) => itemOf(db, uid))

type WithItem = { albumCollectionTimelineUid: string } | { albumCollectionMediaUid: string } | { albumPostUid: string }
export const item = items((input: WithItem) => {
  if ('albumPostUid' in input) return [input.albumPostUid]
  return ['albumCollectionMediaUid' in input ? input.albumCollectionMediaUid : input.albumCollectionTimelineUid]
})

/** What is to be deleted. It may be gone already. */
export const albumOnceThere: InAlbums<{ inputData: { albumUid: string } }> = ({ inputData }, db) =>
  db.all`SELECT * FROM albums WHERE uid = ${inputData.albumUid}`
/**
 * Finding no row is no error here: in an empty list `some` meets nothing private and `every`
 * holds, so neither check refuses.
 */
export const cardOnceThere: InAlbums<{ inputData: { albumCollectionUid: string } }> = ({ inputData }, db) =>
  db.all`
    SELECT timelineUid, isPublic FROM albumCards JOIN albums ON albums.uid = albumUid
    WHERE albumCards.uid = ${inputData.albumCollectionUid}`
/**
 * Uids without a record drop out in the joins, and the remaining ones are still checked. `userUid`
 * is the column that `changesItems` compares with the caller.
 */
export const itemsOnceThere: InAlbums<{ albumContentUuids: readonly string[] }> = ({ albumContentUuids }, db) =>
  db.all`
    SELECT timelineUid, isPublic, userUid FROM json_each(${albumContentUuids})
    JOIN albumItems ON albumItems.uid = value JOIN albumCards ON albumCards.uid = cardUid
    JOIN albums ON albums.uid = albumUid`

/** The caller holds the words there, and no album is private to somebody else. */
export const mayInAlbums =
  <Args>(find: InAlbums<Args>, ...words: RightWord[]): Rule<Args> =>
  (args, context) => {
    signedIn(args, context)
    const found = find(args, context.db)
    // Each word is checked by a rule of its own, on the Timelines of all the rows found, so the
    // caller needs every one of them.
    for (const word of words) may(word, () => found.map(({ timelineUid }) => timelineUid))(args, context)
    // A single private album on a Timeline that the caller doesn't own refuses the whole request,
    // even if the other rows are public.
    const isClosed = found.some(({ isPublic, timelineUid }) => !isPublic && !isOwner(context, timelineUid))
    if (isClosed) throw new Refusal(ERROR_MESSAGE.ALBUM_IS_PRIVATE)
  }

export const timelineOfAlbum: Timelines<{ inputData: { albumUid: string } }> = ({ inputData }, { db }) => [
  albumOf(db, inputData.albumUid).timelineUid,
]

/** Whether an album is private is the choice of its owner. */
const choosesPrivacy = (before: Row, isPublic: number, context: Context) => {
  // Negating both sides compares truth values, so only a real switch counts: from 1 to 0 needs the
  // owner, from 1 to 1 doesn't.
  if (!isPublic !== !before.isPublic && !isOwner(context, before.timelineUid))
    throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
}
export const createsAlbum: Rule<{ inputData: { timelineId: string; isPublic: number } }> = (args, context) => {
  const { timelineId, isPublic } = args.inputData
  may('create_album', () => [timelineId])(args, context)
  // A new album counts as public until now. With `isPublic` 0 it is therefore a switch that only
  // the owner may make, while 1 passes for whoever may create albums.
  choosesPrivacy({ timelineUid: timelineId, isPublic: 1 }, isPublic, context)
}
export const changesAlbum: Rule<{ inputData: { id: string; flag: number } }> = (args, context) => {
  const { id, flag } = args.inputData
  mayInAlbums(album, 'create_album')(args, context)
  // Somebody else's private album was refused a line above, so what is left to refuse here is a
  // public album being closed by a person who isn't its owner.
  choosesPrivacy(albumOf(context.db, id), flag, context)
}

/** The caller may change these items: any on an own Timeline, elsewhere only those that are his own. */
export const changesItems =
  <Args>(find: InAlbums<Args>): Rule<Args> =>
  (args, context) => {
    mayInAlbums(find, 'create_album')(args, context)
    // The finder has to select `userUid`: in a row without it the first comparison fails, and only
    // the owner would pass.
    const isAllowed = (row: Row) => row.userUid === context.user.uid || isOwner(context, row.timelineUid)
    if (!find(args, context.db).every(isAllowed)) throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  }
