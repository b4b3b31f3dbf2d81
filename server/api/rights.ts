import { albumOf } from '../albums/records.ts'
import {
  album,
  albumOnceThere,
  card,
  cardOnceThere,
  changesItems,
  item,
  items,
  itemsOnceThere,
  mayInAlbums,
  removesAlbumComment,
} from '../albums/rules.ts'
import type { Database, Row } from '../database.ts'
import type { Context } from '../service.ts'
import type { Operation } from './operations.ts'
import { Refusal, refusals } from './refusal.ts'

/** Decides from the arguments and the caller whether an operation may run, and throws when it may not. */
export type Rule = (args: any, context: Context) => void

const anyone: Rule = () => {}

export const signedIn: Rule = (_, { user }) => {
  if (!user) throw new Refusal(refusals.unauthorized)
}

type Timelines = (args: any, context: Context) => string[]

/** The caller holds the permission word on every Timeline that the operation touches. */
export const may =
  (word: PermissionWord, timelines: Timelines): Rule =>
  (args, context) => {
    signedIn(args, context)
    const granted = permissionsOf(context.db, context.user.uid)
    if (!timelines(args, context).every((timeline) => granted[timeline]?.includes(word))) {
      throw new Refusal(refusals.forbidden)
    }
  }

/** The caller can open every Timeline that the operation reads. */
export const sees =
  (timelines: Timelines): Rule =>
  (args, context) => {
    signedIn(args, context)
    const granted = permissionsOf(context.db, context.user.uid)
    if (!timelines(args, context).every((timeline) => timeline in granted)) throw new Refusal(refusals.forbidden)
  }

export const isOwner = ({ db, user }: Context, timelineUid: string) =>
  !!db.get`
    SELECT 1 FROM subjects WHERE timelineUid = ${timelineUid} AND userUid = ${user.uid} AND deletedAt IS NULL`

/** The subject is the caller's own. */
const owns =
  (timelines: Timelines): Rule =>
  (args, context) => {
    signedIn(args, context)
    if (!timelines(args, context).every((timeline) => isOwner(context, timeline))) throw new Refusal(refusals.forbidden)
  }

const timelineOf: Timelines = ({ timelineUid, inputData }) => [timelineUid ?? inputData.timelineUid]

const timelineOfSubject =
  (uidOf: (args: any) => string): Timelines =>
  (args, { db }) => [db.get`SELECT timelineUid FROM subjects WHERE uid = ${uidOf(args)}`?.timelineUid]

const timelineOfInvitee: Timelines = ({ inviteeUid, inputData }, { db }) => [
  db.get`SELECT timelineUid FROM invitees WHERE uid = ${inviteeUid ?? inputData.inviteeUid}`?.timelineUid,
]

/** Nobody gives or takes a right that they do not hold themselves, and who may add content is the owner's choice. */
const manages =
  (timelines: Timelines): Rule =>
  (args, context) => {
    may('create_invitee', timelines)(args, context)
    const { inviteeUid, ...given } = args.inputData
    const before =
      context.db.get`SELECT * FROM invitees WHERE uid = ${inviteeUid}` ??
      ({ permissionType: 'viewer', isOnlyTimeline: 1 } as Row)
    const isChanged = (right: string) => right in given && given[right] !== before[right]
    if (isChanged('permissionType')) owns(timelines)(args, context)
    if (isChanged('isOnlyTimeline')) may('update_album', timelines)(args, context)
    if (isChanged('isAllowComments')) may('create_comments', timelines)(args, context)
    if (isChanged('isAllowDownloadContent')) may('content_download', timelines)(args, context)
  }

const timelineOfPost: Timelines = ({ inputData }, { db }) => {
  const post = db.get`SELECT timelineUid FROM posts WHERE uid = ${inputData.postUid} AND deletedAt IS NULL`
  if (!post) throw new Refusal(refusals.postNotExist)
  return [post.timelineUid]
}

/** Those who wrote a comment may remove it, and those on whose Timeline it stands. */
const removesComment: Rule = ({ commentUid }, context) => {
  signedIn(undefined, context)
  const comment = context.db.get`
    SELECT comments.userUid AS author, subjects.userUid AS owner, posts.deletedAt FROM comments
    JOIN posts ON posts.uid = postUid JOIN subjects USING (timelineUid) WHERE comments.uid = ${commentUid}`
  if (!comment) return // it is gone already
  if (comment.deletedAt) throw new Refusal(refusals.postNotExist)
  if (![comment.author, comment.owner].includes(context.user.uid)) throw new Refusal(refusals.forbidden)
}

/** The caller may change these posts: any on an own Timeline, elsewhere only those that are his own. */
const changesPosts =
  (posts: (args: any) => string[]): Rule =>
  (args, context) => {
    signedIn(args, context)
    const { db, user } = context
    const granted = permissionsOf(db, user.uid)
    for (const { timelineUid, userUid } of db.all`
      SELECT posts.timelineUid, posts.userUid FROM posts JOIN json_each(${JSON.stringify(posts(args))}) ON uid = value`) {
      const isOwner = db.get`SELECT 1 FROM subjects WHERE timelineUid = ${timelineUid} AND userUid = ${user.uid}`
      const isAllowed = granted[timelineUid]?.includes('update_timeline') && (isOwner || userUid === user.uid)
      if (!isAllowed) throw new Refusal(refusals.forbidden)
    }
  }

/** Only who announced a file may send and register it. */
const sendsFiles =
  (files: (args: any) => string[]): Rule =>
  (args, context) => {
    signedIn(args, context)
    const { db, user } = context
    const isOwn = (uid: string) => db.get`SELECT 1 FROM media WHERE uid = ${uid} AND userUid = ${user.uid}`
    if (!files(args).every(isOwn)) throw new Refusal(refusals.forbidden)
  }

/** A private album is the owner's choice. */
const choosesPrivacy =
  (timelines: Timelines, isChosen: (args: any, context: Context) => boolean): Rule =>
  (args, context) => {
    if (isChosen(args, context)) owns(timelines)(args, context)
  }

const all =
  (...rules: Rule[]): Rule =>
  (args, context) => {
    for (const rule of rules) rule(args, context)
  }

const ownsGroup =
  (uidOf: (args: any) => string): Rule =>
  (args, context) => {
    signedIn(args, context)
    const { db, user } = context
    if (!db.get`SELECT 1 FROM timelineGroups WHERE uid = ${uidOf(args)} AND userUid = ${user.uid}`) {
      throw new Refusal(refusals.forbidden)
    }
  }

const timelineOfAlbum: Timelines = ({ inputData }, { db }) => [
  albumOf(db, inputData.albumUid ?? inputData.id).timelineUid,
]

/** Who may do what: every operation of the schema stands here, and none runs without passing its rule. */
export const rights: Record<Operation, Rule> = {
  checkApiVersion: anyone,
  refreshV2: anyone,
  confirmRefresh: signedIn,

  login: anyone,
  logout: anyone, // whoever holds a refresh token may end its session
  registerNewUserWithEmailV3: anyone,
  signUpWithGoogleV3: anyone, // the provider's token tells who it is
  signUpWithAppleV3: anyone,
  checkIfUserExistsByEmail: anyone,
  meV4: signedIn,
  getPermissionsForUserV2: signedIn,
  addDeviceTokenV2: signedIn,
  saveAnalyticsData: signedIn,
  recordFTUEstepV2: signedIn,

  sendForgotPasswordLink: anyone,
  checkForgotPasswordToken: anyone, // the mailed token is the right
  createNewPasswordV2: anyone,
  changePasswordV2: signedIn,
  sendMeVerificationLink: signedIn,
  checkEmailVerificationToken: signedIn,
  requestChangeEmailV2: signedIn,
  validateConfirmationCode: signedIn,

  getClientConfig: anyone,
  updatePreferencesSettingsV3: signedIn,
  updatePushNotificationSettingsV3: signedIn,
  updateUserProfileV2: signedIn,
  changeUserAvatarV2: signedIn,
  changeNicknameV2: signedIn,
  setCountryCode: signedIn,
  createFeedback: signedIn,
  getAlertListV2: signedIn,
  getInfoTips: signedIn,
  handleAlertV2: signedIn,
  deleteAccount: signedIn,

  getSubjectsPaginatedV2: signedIn,
  getFollowingSubjectsPaginatedV2: signedIn,
  createNewAccountSubjectV4: signedIn,
  updateAccountSubjectV2: owns(timelineOfSubject(({ accountSubjectInput }) => accountSubjectInput.uid)),
  deleteAccountSubjectV2: owns(timelineOfSubject(({ accountSubjectUid }) => accountSubjectUid)),
  changeAccountSubjectAvatarV2: owns(timelineOfSubject(({ inputData }) => inputData.accountSubjectUid)),
  unfollowTimelineV2: sees(timelineOf),
  getDefaultAvatarsV2: signedIn,
  getTimelineGroupListV2: signedIn,
  createTimelineGroupV2: signedIn, // refuses Timelines that are closed to the user
  updateTimelineGroupV2: ownsGroup(({ inputData }) => inputData.groupUid),
  deleteTimelineGroupV2: ownsGroup(({ groupUid }) => groupUid),

  getTimelinesToExportV3: signedIn,
  exportTimelineAndSendLinkV3: owns(timelineOf),
  resendBulkDownloadLinkV3: owns(timelineOf),

  getInviteInfo: anyone, // whoever holds an invitation may know from whom it comes
  acceptInviteeV2: signedIn,
  getAccountTimelineInviteesV2: may('create_invitee', timelineOf),
  retrieveUsersFromTimelineV3: sees(timelineOf),
  retrieveUsersFromTimelinesV2: sees(({ timelines }) => timelines),
  createInviteeV2: manages(timelineOf),
  changePermissionV2: manages(timelineOfInvitee),
  cancelInviteV2: may('create_invitee', timelineOfInvitee),
  deleteInviteeV2: may('create_invitee', timelineOfInvitee),
  getAllPostsV5: sees(({ query }) => [query.timelineUid]),
  getActualDataForAccountV5: signedIn, // gives what is open to the user
  filterTimelineV2: sees(timelineOf),
  filterComboViewV2: sees(({ query }) => query.timelines),
  getLatestMeasurementsV2: signedIn, // passes over Timelines that are closed to the user
  updatePostV3: changesPosts(({ inputData }) => [inputData.uid]),
  deletePosts: changesPosts(({ inputData }) => inputData.postsUids),
  updatesForTimelineV2: sees(timelineOf),
  getTimelineComments: may('create_comments', timelineOfPost),
  getTimelineLikes: sees(timelineOfPost),
  getTimelineTags: sees(timelineOfPost),
  createCommentV2: may('create_comments', timelineOfPost),
  deleteCommentV2: removesComment,
  getStickersV2: signedIn,
  likeV2: sees(timelineOfPost),
  getPromptsByAgeCriteriaV2: sees(timelineOf),
  dismissPromptV2: may('create_album', timelineOf),
  updatesForTimelinesV2: sees(({ timelineUids }) => timelineUids),

  createPostsV3: may('update_timeline', ({ inputData }) => inputData.metadata.map((each: any) => each.timelineUid)),
  createJournalPostV3: may('update_timeline', timelineOf),
  createAudioPostV3: may('update_timeline', timelineOf),
  createMeasurementPostV2: may('update_timeline', timelineOf),
  updateMediaLinkV5: sendsFiles(({ inputData }) => [inputData.mediaUid]),
  bulkUpdateMediaLinksV2: sendsFiles(({ inputData }) => inputData.links.map((link: any) => link.mediaUid)),
  getNewPreSignedUrlV2: sendsFiles(({ inputData }) => [inputData.mediaUid]),
  getOriginalMediaDataV2: sees(({ query }) => [query.timelineUid]),
  fileCompressedForMultipleTimelinesV2: signedIn, // tells only of Timelines that are open to the user

  getAlbumAndCardsData: signedIn, // these three give what is open to the user
  getAlbumContentData: signedIn,
  getAlbumUpdates: signedIn,
  getColors: signedIn,
  getCoversV2: signedIn,
  createAlbum: all(
    may('create_album', ({ inputData }) => [inputData.timelineId]),
    choosesPrivacy(
      ({ inputData }) => [inputData.timelineId],
      ({ inputData }) => !inputData.isPublic,
    ),
  ),
  updateAlbum: all(
    mayInAlbums(album, 'create_album'),
    choosesPrivacy(timelineOfAlbum, ({ inputData }, { db }) => !albumOf(db, inputData.id).isPublic !== !inputData.flag),
  ),
  updateAlbumPrivacyV2: owns(timelineOfAlbum),
  reorderAlbumsV2: may('create_album', timelineOf),
  detachAlbumFromTimelineV2: mayInAlbums(albumOnceThere, 'create_album'),
  createAlbumCollectionV3: mayInAlbums(album, 'create_album'),
  updateAlbumCollectionV2: mayInAlbums(card, 'create_album'),
  reorderAlbumCardsV2: mayInAlbums(album, 'create_album'),
  detachAlbumCollectionFromTimelineV2: mayInAlbums(cardOnceThere, 'create_album'),

  uploadBrisvaleContentV3: all(
    mayInAlbums(card, 'create_album', 'update_timeline'),
    changesItems(items(({ content }) => content.flatMap((each: any) => each.albumCardMediaUid ?? []))),
  ),
  updateAlbumCollectionMediaV3: changesItems(item),
  reorderAlbumCollectionMediaV3: mayInAlbums(
    items(({ albumContentToReorder }) => albumContentToReorder.map((each: any) => each.albumCardContentUid)),
    'create_album',
  ),
  bulkDeleteAlbumContent: changesItems(itemsOnceThere),
  bulkDeleteMediaV2: changesItems(items(({ albumCollectionTimelineUids }) => albumCollectionTimelineUids)),
  copyToTimelineV2: mayInAlbums(
    items(({ albumCollectionTimelineUids }) => albumCollectionTimelineUids),
    'read_album',
    'update_timeline',
  ),
  copyToAlbumV4: mayInAlbums(card, 'create_album'), // refuses posts of other Timelines
  albumContentLikeV2: mayInAlbums(item, 'read_album'),
  createAlbumCollectionCommentV2: mayInAlbums(item, 'read_album', 'create_comments'),
  removeAlbumCollectionCommentV2: removesAlbumComment,
  getAlbumComments: mayInAlbums(item, 'read_album', 'create_comments'),
  getAlbumLikes: mayInAlbums(item, 'read_album'),
  getAlbumTags: mayInAlbums(item, 'read_album'),
  fileCompressedForAlbumCardContentV2: may('read_album', timelineOf),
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
] as const

export type PermissionWord = (typeof ownerWords)[number]

function inviteeWords(access: Row): PermissionWord[] {
  const isContributor = access.permissionType === 'contributor'
  const seesAlbums = !access.isOnlyTimeline
  const has: Record<PermissionWord, boolean> = {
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
  return ownerWords.filter((word) => has[word])
}

/** The words of a user on every Timeline that is open to them. */
export function permissionsOf(db: Database, userUid: string): Record<string, readonly PermissionWord[]> {
  const own = db.all`SELECT timelineUid FROM subjects WHERE userUid = ${userUid} AND deletedAt IS NULL`
  const followed = db.all`
    SELECT invitees.* FROM invitees JOIN subjects USING (timelineUid)
    WHERE invitees.userUid = ${userUid} AND confirmedAt IS NOT NULL AND deletedAt IS NULL`
  return Object.fromEntries([
    ...followed.map((access) => [access.timelineUid, inviteeWords(access)]),
    ...own.map(({ timelineUid }) => [timelineUid, ownerWords]),
  ])
}
