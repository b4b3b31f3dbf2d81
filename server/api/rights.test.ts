/*
 * Asks the rule of each operation, as six roles in turn, whether a call may pass, and compares the
 * answers with a table of who is allowed. The top of the module builds one shared world in the
 * database: an owner's Timeline with members of differing rights, posts, comments, albums and a
 * reserved file, whose uids serve as arguments in the table. The rules are called directly and no
 * resolver runs, so asking about a deletion deletes nothing and the same rows serve every case.
 * The last test does delete rows, so it has to stay behind the others.
 */
import { afterAll, describe, expect, test } from 'vitest'
import { createUser } from '../accounts/users.ts'
import { createItem } from '../albums/create.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import { reserveFile } from '../media/files.ts'
import { createPosts } from '../posts/create.ts'
import { createService } from '../service.ts'
import { acceptInvitation, invite } from '../subjects/invitees.ts'
import { createSubject } from '../subjects/subjects.ts'
import type { Operation } from './operations.ts'
import { ERROR_MESSAGE } from './refusal.ts'
import { rights } from './rights.ts'
import { createSchema } from './schema.ts'

/**
 * One service for the whole module: the rows written below, outside any test, are shared by all
 * tests and not reset between them.
 */
const service = createService()
const { db } = service
afterAll(() => service.close())

/**
 * The name serves as both address and nickname, so each user needs a name of their own. The
 * nickname is used again as the name on the invitation in join.
 */
const user = (name: string) => createUser(db, { email: `${name}@brisvale.test`, nickname: name })
const users = {
  owner: user('owner'),
  contributor: user('contributor'),
  viewer: user('viewer'),
  /** Sees the Timeline only, without comments. */
  guest: user('guest'),
  stranger: user('stranger'),
}
/**
 * The visitor is a caller without a session and so has no row among the users; answerTo gives
 * undefined as the user for this role.
 */
type Role = keyof typeof users | 'visitor'
/**
 * The order fixed here, with the visitor last, is the order of both lists that the table test
 * compares.
 */
const roles = [...Object.keys(users), 'visitor'] as Role[]

const child = { type: 'child', name: 'Mia', birthday: '2024-03-05T00:00:00Z' }
const subject = createSubject(db, { ...child, userUid: users.owner.uid })
const { timelineUid } = subject
/**
 * A second Timeline, open to the stranger alone. In a list together with the first it makes a
 * request nobody may send: the owner lacks this one and the stranger lacks the other.
 */
const elsewhere = createSubject(db, { ...child, userUid: users.stranger.uid }).timelineUid

/**
 * Takes the person through the real invitation and acceptance, so that the rules find the same
 * rows as in use. Gives the uid of the invitee, not of the user; cases such as deleteInviteeV2
 * need the former. Leaving out isOnlyTimeline opens the albums too.
 */
function join(person: Row, permissionType: string, isOnlyTimeline = 0) {
  const invitation = { timelineUid, createdBy: users.owner.uid, name: person.nickname, permissionType, isOnlyTimeline }
  return acceptInvitation(db, invite(db, invitation).token, person.uid).invitee.uid as string
}
// The contributor's invitee uid is not kept, since no case acts on that invitation.
join(users.contributor, 'contributor')
const viewerUid = join(users.viewer, 'viewer')
const guestUid = join(users.guest, 'viewer', 1)
// Set directly in the table, because join passes no right to comment. It is what keeps the guest
// out of talkers, while isOnlyTimeline keeps the same guest out of albumReaders.
db.run`UPDATE invitees SET isAllowComments = 0 WHERE uid = ${guestUid}`

/**
 * createPosts takes a list and answers with a list, so the single uid is picked out of it.
 */
const postBy = (author: Row) =>
  createPosts(service, [{ timelineUid, userUid: author.uid, type: 'journal', date: new Date() }])[0] as string
/**
 * Two authors are needed because the right to change a post depends on who wrote it: the
 * contributor may change their own but not the owner's. A deletion that names both posts is
 * therefore open to the owner alone.
 */
const ownersPost = postBy(users.owner)
const contributorsPost = postBy(users.contributor)
// Written by the viewer under the owner's post, so that deleteCommentV2 can tell the writer and
// the owner, who may both remove it, from the contributor, who may not. Without column names the
// values must follow the order of the table's columns.
db.run`INSERT INTO comments VALUES ('comment', ${ownersPost}, ${users.viewer.uid}, 'So big!', '')`
// The group is the viewer's own, which is why even the owner of the Timeline is refused when
// changing or deleting it.
db.run`
  INSERT INTO timelineGroups (uid, userUid, name, timelines, createdAt)
  VALUES ('group', ${users.viewer.uid}, 'Grandchildren', '[]', '')`
/**
 * Reserved by the contributor, so the media cases allow that role alone: a file belongs to its
 * sender, and owning the Timeline gives no right to it.
 */
const mediaUid = reserveFile(db, users.contributor.uid, { mimetype: 'jpg', file_size: 1 }).uid

/** A public album and a private one, each with a card and an item by the owner; the contributor added one too. */
const albumsOf = (timeline: string) =>
  db.all`SELECT uid FROM albums WHERE timelineUid = ${timeline} ORDER BY position`.map(({ uid }) => uid as string)
/**
 * Takes the first two albums by position, which must already exist once the subject is created.
 * The cast does not check this; with fewer albums a uid would be undefined and the cases built on
 * it would fail.
 */
const [albumUid, privateAlbum] = albumsOf(timelineUid) as [string, string]
// Only the second album is closed. The first has to stay public, because the table expects the
// contributor to work in it.
db.run`UPDATE albums SET isPublic = 0 WHERE uid = ${privateAlbum}`
/**
 * Any card of the album will do, so no order is asked for.
 */
const cardIn = (album: string) => db.get`SELECT uid FROM albumCards WHERE albumUid = ${album}`?.uid as string
/**
 * The author matters here as with posts: changing an item depends on who added it, so the table
 * needs one by the owner and one by the contributor in the same card.
 */
const itemBy = (author: Row, album: string) =>
  createItem(db, { cardUid: cardIn(album), userUid: author.uid, type: 'brisvale:journal', date: new Date() })
const [cardUid, privateCard] = [cardIn(albumUid), cardIn(privateAlbum)]
const ownersItem = itemBy(users.owner, albumUid)
const contributorsItem = itemBy(users.contributor, albumUid)
const privateItem = itemBy(users.owner, privateAlbum)
// Shares the comments table with the one above but hangs on an item instead of a post. The two
// removal operations look up what was commented on in different places, so each needs its own.
db.run`INSERT INTO comments VALUES ('albumComment', ${ownersItem}, ${users.viewer.uid}, 'So proud!', '')`

/**
 * The lists from here to owner name the roles that must pass; any role left out must be refused.
 * signedIn includes the stranger, who has an account but no part in this Timeline, and family is
 * everyone who may see it.
 */
const everybody = roles
const signedIn: Role[] = ['owner', 'contributor', 'viewer', 'guest', 'stranger']
const family: Role[] = ['owner', 'contributor', 'viewer', 'guest']
const talkers: Role[] = ['owner', 'contributor', 'viewer']
const makers: Role[] = ['owner', 'contributor']
/**
 * Holds the same roles as talkers but for another reason: the guest is missing here because albums
 * are closed to them, not because of comments.
 */
const albumReaders: Role[] = ['owner', 'contributor', 'viewer']
const owner: Role[] = ['owner']

/**
 * The arguments of one call and the roles it is open to. An empty list of roles means that
 * everybody must be refused.
 */
type Case = [args: object, allowed: Role[]]
const on = (args: object, allowed: Role[]): Case[] => [[args, allowed]]
/**
 * For rules that look at the caller and not at the arguments. A rule that reads a field inside
 * inputData would stumble over the empty object and give an error text that matches neither
 * outcome.
 */
const always = (allowed: Role[]) => on({}, allowed)
const onTimeline = (allowed: Role[]) => on({ timelineUid }, allowed)
const withInput = (inputData: object, allowed: Role[]) => on({ inputData }, allowed)

/**
 * The starting point for the cases of changePermissionV2: a plain viewer with comments and without
 * downloads.
 */
const viewerRights = { permissionType: 'viewer', isOnlyTimeline: 0, isAllowComments: 1, isAllowDownloadContent: 0 }
/**
 * Sends the full set of rights with the given ones replaced, since the later spread wins. For
 * example, isAllowDownloadContent: 1 sends a viewer with values 0, 1 and 1, and the allowed roles
 * shrink from makers to the owner. The difference from the unchanged case then comes from that one
 * field.
 */
const changed = (change: object, allowed: Role[]): Case => [
  { inputData: { inviteeUid: viewerUid, ...viewerRights, ...change } },
  allowed,
]

/** Who may do what with the owner's Timeline. An operation that is not here does not compile. */
const table: Record<Operation, Case[]> = {
  checkApiVersion: always(everybody),
  refreshV2: always(everybody),
  confirmRefresh: always(signedIn),
  login: always(everybody),
  logout: always(everybody),
  registerNewUserWithEmailV3: always(everybody),
  signUpWithGoogleV3: always(everybody),
  signUpWithAppleV3: always(everybody),
  checkIfUserExistsByEmail: always(everybody),
  meV4: always(signedIn),
  getPermissionsForUserV2: always(signedIn),
  addDeviceTokenV2: always(signedIn),
  saveAnalyticsData: always(signedIn),
  recordFTUEstepV2: always(signedIn),

  sendForgotPasswordLink: always(everybody),
  checkForgotPasswordToken: always(everybody),
  createNewPasswordV2: always(everybody),
  changePasswordV2: always(signedIn),
  sendMeVerificationLink: always(signedIn),
  checkEmailVerificationToken: always(signedIn),
  requestChangeEmailV2: always(signedIn),
  validateConfirmationCode: always(signedIn),

  getClientConfig: always(everybody),
  updatePreferencesSettingsV3: always(signedIn),
  updatePushNotificationSettingsV3: always(signedIn),
  updateUserProfileV2: always(signedIn),
  changeUserAvatarV2: always(signedIn),
  changeNicknameV2: always(signedIn),
  setCountryCode: always(signedIn),
  createFeedback: always(signedIn),
  getAlertListV2: always(signedIn),
  getInfoTips: always(signedIn),
  getAdsProductsList: always(signedIn),
  markAdsTabFlagAsVisited: always(signedIn),
  getRecommendedAdsProductsList: always(signedIn),
  getProductRecommendationList: always(signedIn),
  markAdsProductsAsSeen: always(signedIn),
  toggleAdsProductVisibility: always(signedIn),
  newAdsProductTriggered: on({ accountUid: users.owner.accountUid }, owner),
  handleAlertV2: always(signedIn),
  getAccountAchievementsV3: always(signedIn),
  claimReward: always(signedIn),
  acknowledgeAchievementsNotifyStatus: always(signedIn),
  achievementsCompleted: on({ accountUid: users.owner.accountUid }, owner),
  deleteAccount: always(signedIn),

  getEventHistoryV2: on({ queryData: { timelineUid } }, family),
  markActivitiesAsSeenByIdV2: always(signedIn),
  markActivitiesAsSeenByTimelineIdV2: onTimeline(family),
  newActivityFiredV2: [
    [{ timelineUid, userUid: users.owner.uid }, owner],
    [{ timelineUid, userUid: users.stranger.uid }, []],
  ],
  getEventForAccountHistory: always(signedIn),
  markActivitiesForAccountAsSeenById: always(signedIn),
  markAllActivitiesForAccountAsSeen: always(signedIn),
  markActivitiesForAccountAsClosedById: always(signedIn),
  newActivityForAccountFired: on({ accountUid: users.owner.accountUid }, owner),
  getLoveAnimations: always(signedIn),
  sendLove: always(signedIn),

  getSubjectsPaginatedV2: always(signedIn),
  getFollowingSubjectsPaginatedV2: always(signedIn),
  createNewAccountSubjectV4: always(signedIn),
  updateAccountSubjectV2: on({ accountSubjectInput: { uid: subject.uid } }, owner),
  deleteAccountSubjectV2: [
    [{ accountSubjectUid: subject.uid }, owner],
    [{ accountSubjectUid: 'gone' }, []],
  ],
  changeAccountSubjectAvatarV2: withInput({ accountSubjectUid: subject.uid }, owner),
  unfollowTimelineV2: onTimeline(family),
  getDefaultAvatarsV2: always(signedIn),
  getTimelineGroupListV2: always(signedIn),
  createTimelineGroupV2: always(signedIn),
  updateTimelineGroupV2: withInput({ groupUid: 'group' }, ['viewer']),
  deleteTimelineGroupV2: on({ groupUid: 'group' }, ['viewer']),
  getTimelinesToExportV3: always(signedIn),
  exportTimelineAndSendLinkV3: onTimeline(owner),
  resendBulkDownloadLinkV3: onTimeline(owner),

  getInviteInfo: always(everybody),
  acceptInviteeV2: always(signedIn),
  getAccountTimelineInviteesV2: onTimeline(makers),
  retrieveUsersFromTimelineV3: onTimeline(family),
  retrieveUsersFromTimelinesV2: [
    [{ timelines: [timelineUid] }, family],
    [{ timelines: [timelineUid, elsewhere] }, []],
  ],
  createInviteeV2: [
    [{ inputData: { timelineUid, permissionType: 'viewer', isOnlyTimeline: 0 } }, makers],
    [{ inputData: { timelineUid, permissionType: 'contributor', isOnlyTimeline: 1 } }, owner],
  ],
  changePermissionV2: [
    changed({}, makers),
    changed({ isOnlyTimeline: 1 }, makers),
    changed({ isAllowComments: 0 }, makers),
    changed({ isAllowDownloadContent: 1 }, owner), // the contributor may not download either
    changed({ permissionType: 'contributor' }, owner),
  ],
  refreshInviteeToken: on({ inviteeUid: viewerUid }, makers),
  markRefreshedInviteeAsSent: on({ inviteeUid: viewerUid }, makers),
  cancelInviteV2: on({ inviteeUid: viewerUid }, makers),
  deleteInviteeV2: on({ inviteeUid: viewerUid }, makers),

  getAllPostsV5: on({ query: { timelineUid } }, family),
  getActualDataForAccountV5: always(signedIn),
  filterTimelineV2: withInput({ timelineUid }, family),
  filterComboViewV2: on({ query: { timelines: [timelineUid] } }, family),
  getLatestMeasurementsV2: always(signedIn),
  updatePostV3: [
    [{ inputData: { uid: ownersPost } }, owner],
    [{ inputData: { uid: contributorsPost } }, makers],
  ],
  deletePosts: [
    [{ inputData: { postsUids: [contributorsPost] } }, makers],
    [{ inputData: { postsUids: [contributorsPost, ownersPost] } }, owner],
  ],
  updatesForTimelineV2: onTimeline(family),
  updatesForTimelinesV2: on({ timelineUids: [timelineUid] }, family),
  getPromptsByAgeCriteriaV2: onTimeline(family),
  dismissPromptV2: withInput({ timelineUid, albumCollectionUid: cardUid }, makers),
  getTimelineComments: withInput({ postUid: ownersPost }, talkers),
  getTimelineLikes: withInput({ postUid: ownersPost }, family),
  getTimelineTags: withInput({ postUid: ownersPost }, family),
  createCommentV2: withInput({ postUid: ownersPost }, talkers),
  deleteCommentV2: on({ commentUid: 'comment' }, ['owner', 'viewer']),
  likeV2: withInput({ postUid: ownersPost }, family),
  getStickersV2: always(signedIn),

  createPostsV3: [
    [{ inputData: { metadata: [{ timelineUid }] } }, makers],
    [{ inputData: { metadata: [{ timelineUid }, { timelineUid: elsewhere }] } }, []],
  ],
  createJournalPostV3: withInput({ timelineUid }, makers),
  createAudioPostV3: withInput({ timelineUid }, makers),
  createMeasurementPostV2: withInput({ timelineUid }, makers),
  updateMediaLinkV5: withInput({ mediaUid }, ['contributor']),
  bulkUpdateMediaLinksV2: withInput({ links: [{ mediaUid }] }, ['contributor']),
  getNewPreSignedUrlV2: withInput({ mediaUid }, ['contributor']),
  getOriginalMediaDataV2: on({ query: { timelineUid } }, family),
  fileCompressedForMultipleTimelinesV2: always(signedIn),

  getAlbumAndCardsData: always(signedIn),
  getAlbumContentData: always(signedIn),
  getAlbumUpdates: always(signedIn),
  getColors: always(signedIn),
  getCoversV2: always(signedIn),
  createAlbum: [
    [{ inputData: { timelineId: timelineUid, isPublic: 1 } }, makers],
    [{ inputData: { timelineId: timelineUid, isPublic: 0 } }, owner],
  ],
  updateAlbum: [
    [{ inputData: { id: albumUid, flag: 1 } }, makers],
    [{ inputData: { id: albumUid, flag: 0 } }, owner],
  ],
  updateAlbumPrivacyV2: withInput({ albumUid }, owner),
  reorderAlbumsV2: withInput({ timelineUid }, makers),
  detachAlbumFromTimelineV2: withInput({ albumUid }, makers),
  createAlbumCollectionV3: withInput({ albumUid }, makers),
  updateAlbumCollectionV2: withInput({ uid: cardUid }, makers),
  reorderAlbumCardsV2: withInput({ albumUid }, makers),
  detachAlbumCollectionFromTimelineV2: withInput({ albumCollectionUid: cardUid }, makers),
  uploadBrisvaleContentV3: [
    [{ inputData: { albumCollectionUid: cardUid, content: [{}] } }, makers],
    [{ inputData: { albumCollectionUid: cardUid, content: [{}, { albumCardMediaUid: ownersItem }] } }, owner],
  ],
  updateAlbumCollectionMediaV3: [
    [{ inputData: { albumCollectionMediaUid: contributorsItem } }, makers],
    [{ inputData: { albumCollectionMediaUid: ownersItem } }, owner],
  ],
  reorderAlbumCollectionMediaV3: withInput({ albumContentToReorder: [{ albumCardContentUid: ownersItem }] }, makers),
  bulkDeleteAlbumContent: [
    [{ albumContentUuids: [contributorsItem] }, makers],
    [{ albumContentUuids: [contributorsItem, ownersItem] }, owner],
  ],
  bulkDeleteMediaV2: [
    [{ inputData: { albumCollectionTimelineUids: [contributorsItem] } }, makers],
    [{ inputData: { albumCollectionTimelineUids: [ownersItem] } }, owner],
  ],
  copyToTimelineV2: withInput({ albumCollectionTimelineUids: [ownersItem] }, makers),
  copyToAlbumV4: withInput({ albumCollectionUid: cardUid }, makers),
  albumContentLikeV2: withInput({ albumCollectionTimelineUid: ownersItem }, albumReaders),
  createAlbumCollectionCommentV2: withInput({ albumCollectionTimelineUid: ownersItem }, albumReaders),
  removeAlbumCollectionCommentV2: on({ commentUid: 'albumComment' }, ['owner', 'viewer']),
  getAlbumComments: withInput({ albumPostUid: ownersItem }, albumReaders),
  getAlbumLikes: withInput({ albumPostUid: ownersItem }, albumReaders),
  getAlbumTags: withInput({ albumPostUid: ownersItem }, albumReaders),
  fileCompressedForAlbumCardContentV2: onTimeline(albumReaders),

  getStudioTemplatesV2: always(signedIn),
  getStudioVideosV2: always(signedIn),
  getAccountPhotosV2: always(signedIn),
  requestVideoForAccountV2: always(signedIn),
  deleteStudioVideoV2: always(signedIn),
  markStudioVideosAsSeenV2: always(signedIn),
  studioVideoGeneratingResultV2: on({ accountUid: users.owner.accountUid }, owner),
  getStudioSignedUrls: always(signedIn),
  saveStudioOriginals: withInput([{ mediaUid }], ['contributor']),
  checkStatusStudioContent: always(signedIn),
  imageConvertedForStudio: on({ accountUid: users.owner.accountUid }, owner),
  photobookGetMarkets: always(signedIn),
  photobookGetProductsInfo: always(signedIn),
  photobookGenerateWebViewUri: always(signedIn),
}

/**
 * Turns the outcome of a rule into a text that can be compared: 'allowed' when it returns, the
 * message of the error when it throws.
 */
function answerTo(operation: Operation, args: object, role: Role) {
  // Built anew for each question and without a session, so one role's answer cannot colour the
  // next through this object. The database inside the service is shared.
  const context = {
    ...service,
    user: role === 'visitor' ? undefined : users[role],
    origin: '',
    ownOrigin: '',
    timeZone: 'UTC',
  }
  try {
    // What the rule returns is ignored; refusing means throwing at once. A refusal that came as a
    // rejected promise would slip past this catch and count as allowed, so rules have to be
    // synchronous.
    rights[operation](args as never, context as unknown as Context)
    return 'allowed'
  } catch (error) {
    // An unexpected error, such as a TypeError from wrong arguments, ends up here too. Its text
    // equals neither 'allowed' nor a known refusal, so it shows in the comparison instead of
    // passing for a refusal.
    return (error as Error).message
  }
}

describe('every operation is open to exactly those it is for', () => {
  // Each entry is a pair of operation and cases, so %s puts the operation's name into the title of
  // its test.
  test.each(Object.entries(table))('%s', (operation, cases) => {
    // A new operation needs at least one case, since an empty list compares nothing.
    for (const [args, allowed] of cases) {
      // The role stands beside its answer so that a failed comparison shows whose right is wrong.
      const answers = roles.map((role) => [role, answerTo(operation as Operation, args, role)])
      // Expects two kinds of refusal: a visitor is told to sign in, anyone else that the thing is
      // closed to them. For updatePostV3 on the owner's post that makes 'allowed' for the owner,
      // FORBIDDEN_RESOURCE for the next four roles and UNAUTHORIZED for the visitor.
      const wanted = roles.map((role) => [
        role,
        allowed.includes(role)
          ? 'allowed'
          : role === 'visitor'
            ? ERROR_MESSAGE.UNAUTHORIZED
            : ERROR_MESSAGE.FORBIDDEN_RESOURCE,
      ])
      expect(answers).toEqual(wanted)
    }
  })

  // The type of the table follows the generated resolver types; this compares it with the schema
  // as it is built at run time, so the two cannot drift apart unnoticed. It fails on a name too
  // many as well as on one too few.
  test('and none of the schema is missing here', () => {
    const schema = createSchema()
    const types = [schema.getQueryType(), schema.getMutationType(), schema.getSubscriptionType()]
    // A schema may lack one of the three root types, and that one then adds no names.
    const names = types.flatMap((type) => Object.keys(type?.getFields() ?? {}))
    // Both sides are sorted because the table is grouped by topic and the schema has its own
    // order.
    expect(Object.keys(table).sort()).toEqual(names.sort())
  })
})

// Stands apart from the table because the refusal differs: a contributor, who may work in the
// public album, hears ALBUM_IS_PRIVATE and not the general FORBIDDEN_RESOURCE.
test('a private album is closed to everybody but its owner, and says so', () => {
  // Reaches the private album by its own uid, through its card and through its item, as the rules
  // find the album differently for each. updateAlbum with flag 0 is refused to the contributor on
  // the public album as well, but with the general text; here the privacy of the album must speak
  // first.
  const attempts: [Operation, object][] = [
    ['updateAlbum', { id: privateAlbum, flag: 0 }],
    ['detachAlbumFromTimelineV2', { albumUid: privateAlbum }],
    ['createAlbumCollectionV3', { albumUid: privateAlbum }],
    ['detachAlbumCollectionFromTimelineV2', { albumCollectionUid: privateCard }],
    ['uploadBrisvaleContentV3', { albumCollectionUid: privateCard, content: [{}] }],
    ['copyToAlbumV4', { albumCollectionUid: privateCard }],
    ['bulkDeleteMediaV2', { albumCollectionTimelineUids: [privateItem] }],
    ['dismissPromptV2', { timelineUid, albumCollectionUid: privateCard }],
    ['albumContentLikeV2', { albumCollectionTimelineUid: privateItem }],
    ['getAlbumComments', { albumPostUid: privateItem }],
  ]
  for (const [operation, inputData] of attempts) {
    // The owner goes first to show that the arguments are sound, so the contributor's refusal
    // comes from the album being private and not from a bad uid.
    expect(answerTo(operation, { inputData }, 'owner'), operation).toBe('allowed')
    expect(answerTo(operation, { inputData }, 'contributor'), operation).toBe(ERROR_MESSAGE.ALBUM_IS_PRIVATE)
  }
})

test('a Timeline that nobody has made is closed, whatever it is called', () => {
  // The first two names exist on every plain object by inheritance, so a rule that looked
  // Timelines up in such an object could find something under them.
  for (const name of ['constructor', '__proto__', '']) {
    expect(answerTo('getAllPostsV5', { query: { timelineUid: name } }, 'owner')).toBe(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  }
})

// Has to run last, since it removes the viewer's invitation and then the subject that the other
// tests rely on.
test('a right ends with the Timeline, and with the invitation', () => {
  const read = { query: { timelineUid } }
  db.run`DELETE FROM invitees WHERE uid = ${viewerUid}`
  // The viewer passed this same call in the table test, so a right remembered from earlier calls
  // would show here.
  expect(answerTo('getAllPostsV5', read, 'viewer')).toBe(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  db.run`DELETE FROM subjects WHERE uid = ${subject.uid}`
  expect(answerTo('getAllPostsV5', read, 'owner')).toBe(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  // This test never removed the contributor's invitation itself; the right must end with the
  // subject all the same.
  expect(answerTo('getAllPostsV5', read, 'contributor')).toBe(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
})
