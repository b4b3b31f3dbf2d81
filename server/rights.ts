import type { Database, Row } from './database.ts'
import type { Operation } from './operations/index.ts'
import { Refusal, refusals } from './refusal.ts'
import type { Context } from './service.ts'

/** Decides from the arguments and the caller whether an operation may run, and throws when it may not. */
type Rule = (args: any, context: Context) => void

const anyone: Rule = () => {}

const signedIn: Rule = (_, { user }) => {
  if (!user) throw new Refusal(refusals.unauthorized)
}

/** Who may do what: every operation of the schema stands here, and none runs without passing its rule. */
export const rights: Record<Operation, Rule> = {
  checkApiVersion: anyone,
  refreshV2: anyone,
  confirmRefresh: signedIn,

  login: anyone,
  logout: anyone, // whoever holds a refresh token may end its session
  registerNewUserWithEmailV3: anyone,
  checkIfUserExistsByEmail: anyone,
  meV4: signedIn,
  getPermissionsForUserV2: signedIn,
  addDeviceTokenV2: signedIn,
  saveAnalyticsData: signedIn,
}

const ownerWords = [
  'read_album',
  'update_album',
  'create_album',
  'create_album_card',
  'update_timeline',
  'create_timeline',
  'create_invitee',
  'create_comments',
  'content_download',
]

export type PermissionWord = (typeof ownerWords)[number]

function inviteeWords(access: Row): PermissionWord[] {
  const isContributor = access.permissionType === 'contributor'
  const seesAlbums = !access.isOnlyTimeline
  return [
    ...(seesAlbums ? ['read_album'] : []),
    ...(seesAlbums && isContributor ? ['update_album', 'create_album', 'create_album_card'] : []),
    ...(isContributor ? ['update_timeline', 'create_invitee'] : []),
    ...(access.isAllowComments ? ['create_comments'] : []),
    ...(access.isAllowDownloadContent ? ['content_download'] : []),
  ]
}

/** The words of a user on every Timeline that is open to them. */
export function permissionsOf(db: Database, userUid: string): Record<string, PermissionWord[]> {
  const own = db.all`SELECT timelineUid FROM subjects WHERE userUid = ${userUid} AND deletedAt IS NULL`
  const followed = db.all`
    SELECT invitees.* FROM invitees JOIN subjects USING (timelineUid)
    WHERE invitees.userUid = ${userUid} AND confirmedAt IS NOT NULL AND deletedAt IS NULL`
  return Object.fromEntries([
    ...followed.map((access) => [access.timelineUid, inviteeWords(access)]),
    ...own.map(({ timelineUid }) => [timelineUid, ownerWords]),
  ])
}
