import { type RightWord, rightWords } from '../../src/store/types/subjects.ts'
import type { Database, Row } from '../data/database.ts'
import { momentOf } from '../time.ts'

interface Caller {
  db: Database
  user: Row
}

function inviteeWords(access: Row): RightWord[] {
  const isContributor = access.permissionType === 'contributor'
  const seesAlbums = !access.isOnlyTimeline
  const has: Record<RightWord, boolean> = {
    read_album: seesAlbums,
    update_album: seesAlbums && isContributor,
    create_album: seesAlbums && isContributor,
    create_album_card: seesAlbums && isContributor,
    update_timeline: isContributor,
    create_timeline: false,
    create_invitee: isContributor,
    create_comments: !!access.isAllowComments,
    content_download: !!access.isAllowDownloadContent,
  }
  return rightWords.filter((word) => has[word])
}

/** The words of a user on every Timeline that is open to them. */
export function permissionsOf(db: Database, userUid: string): Record<string, readonly RightWord[]> {
  const own = db.all`SELECT timelineUid FROM subjects WHERE userUid = ${userUid}`
  const followed = db.all`SELECT * FROM invitees WHERE userUid = ${userUid} AND confirmedAt IS NOT NULL`
  const open = Object.fromEntries([
    ...followed.map((access) => [access.timelineUid, inviteeWords(access)]),
    ...own.map(({ timelineUid }) => [timelineUid, rightWords]),
  ])
  return { __proto__: null, ...open } // a Timeline called "constructor" is open to nobody
}

/** Whether an invitation opens nothing that is closed to the caller: its link would do so for them too. */
export function holdsAllOf({ db, user }: Caller, invitee: Row) {
  const own = permissionsOf(db, user.uid)[invitee.timelineUid]
  return inviteeWords(invitee).every((word) => own?.includes(word))
}

/**
 * The Timelines that are open to a user, each with the moment from which its changes are news to them. One that was
 * opened meanwhile, or shows more than before, is news from its beginning.
 */
export function openTimelines({ db, user }: Caller, lastSync?: string | null) {
  const since = lastSync ? momentOf(lastSync) : ''
  const renewed = db.all`SELECT timelineUid FROM invitees WHERE userUid = ${user.uid} AND openedAt > ${since}`
  return Object.entries(permissionsOf(db, user.uid)).map(([timelineUid, words]) => ({
    timelineUid,
    words,
    isOwn: Number(words === rightWords),
    since: renewed.some((opened) => opened.timelineUid === timelineUid) ? '' : since,
  }))
}

export const isOwner = ({ db, user }: Caller, timelineUid: string) =>
  !!db.get`SELECT 1 FROM subjects WHERE timelineUid = ${timelineUid} AND userUid = ${user.uid}`

/** Everybody to whom a Timeline is open. */
export const peopleOf = (db: Database, timelineUid: string): string[] =>
  db.all`
    SELECT userUid FROM subjects WHERE timelineUid = ${timelineUid}
    UNION SELECT userUid FROM invitees WHERE timelineUid = ${timelineUid} AND confirmedAt IS NOT NULL`.map(
    ({ userUid }) => userUid,
  )
