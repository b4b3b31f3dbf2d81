import { ownsMailbox } from '../activities/mailbox.ts'
import { itemOf } from '../albums/records.ts'
import {
  album,
  albumOnceThere,
  card,
  cardOnceThere,
  changesAlbum,
  changesItems,
  createsAlbum,
  item,
  items,
  itemsOnceThere,
  mayInAlbums,
  timelineOfAlbum,
} from '../albums/rules.ts'
import type { UploadBrisvaleContentGraphqlV2 } from '../generated.ts'
import { sendsFiles } from '../media/rules.ts'
import { postOf } from '../posts/records.ts'
import { changesPosts, timelineOfPost } from '../posts/rules.ts'
import { removesComment } from '../remarks/rules.ts'
import {
  manages,
  may,
  owns,
  ownsGroup,
  renewsInvitation,
  sees,
  timelineOf,
  timelineOfInvitee,
  timelineOfSubject,
} from '../subjects/rules.ts'
import { anyone, both, isCaller, type Rights, signedIn } from './rules.ts'

/** Who may do what: every operation of the schema stands here, and none runs without passing its rule. */
export const rights: Rights = {
  checkApiVersion: anyone,
  checkIfUserExistsByEmail: anyone,
  login: anyone,
  refreshV2: anyone,
  confirmRefresh: signedIn,
  logout: anyone, // whoever holds a refresh token may end its session
  registerNewUserWithEmailV3: anyone,
  signUpWithGoogleV3: anyone, // the provider's token tells who it is
  signUpWithAppleV3: anyone,

  sendMeVerificationLink: signedIn,
  checkEmailVerificationToken: signedIn,
  sendForgotPasswordLink: anyone,
  checkForgotPasswordToken: anyone, // the mailed token is the right
  createNewPasswordV2: anyone,
  changePasswordV2: signedIn,
  requestChangeEmailV2: signedIn,
  validateConfirmationCode: signedIn,

  meV4: signedIn,
  getClientConfig: anyone,
  getAlertListV2: signedIn,
  updatePreferencesSettingsV3: signedIn,
  updatePushNotificationSettingsV3: signedIn,
  updateUserProfileV2: signedIn,
  changeNicknameV2: signedIn,
  changeUserAvatarV2: signedIn,
  setCountryCode: signedIn,
  addDeviceTokenV2: signedIn,
  saveAnalyticsData: signedIn,
  recordFTUEstepV2: signedIn,
  handleAlertV2: signedIn,
  createFeedback: signedIn,
  deleteAccount: signedIn,

  getSubjectsPaginatedV2: signedIn,
  getFollowingSubjectsPaginatedV2: signedIn,
  getPermissionsForUserV2: signedIn,
  createNewAccountSubjectV4: signedIn,
  updateAccountSubjectV2: owns(timelineOfSubject(({ accountSubjectInput }) => accountSubjectInput.uid)),
  changeAccountSubjectAvatarV2: owns(timelineOfSubject(({ inputData }) => inputData.accountSubjectUid)),
  deleteAccountSubjectV2: owns(timelineOfSubject(({ accountSubjectUid }) => accountSubjectUid)),
  unfollowTimelineV2: sees(timelineOf),

  getInviteInfo: anyone, // whoever holds an invitation may know from whom it comes
  getAccountTimelineInviteesV2: may('create_invitee', timelineOf),
  retrieveUsersFromTimelineV3: sees(timelineOf),
  retrieveUsersFromTimelinesV2: sees(({ timelines }) => timelines),
  createInviteeV2: manages(timelineOf),
  acceptInviteeV2: signedIn,
  refreshInviteeToken: renewsInvitation,
  markRefreshedInviteeAsSent: may('create_invitee', timelineOfInvitee),
  cancelInviteV2: may('create_invitee', timelineOfInvitee),
  deleteInviteeV2: may('create_invitee', timelineOfInvitee),
  changePermissionV2: manages(timelineOfInvitee),

  getTimelineGroupListV2: signedIn,
  createTimelineGroupV2: signedIn, // refuses Timelines that are closed to the user
  updateTimelineGroupV2: ownsGroup(({ inputData }) => inputData.groupUid),
  deleteTimelineGroupV2: ownsGroup(({ groupUid }) => groupUid),

  getTimelinesToExportV3: signedIn,
  exportTimelineAndSendLinkV3: owns(timelineOf),
  resendBulkDownloadLinkV3: owns(timelineOf),

  getAllPostsV5: sees(({ query }) => [query.timelineUid]),
  getActualDataForAccountV5: signedIn, // gives what is open to the user
  filterTimelineV2: sees(timelineOf),
  filterComboViewV2: sees(({ query }) => query.timelines),
  getLatestMeasurementsV2: signedIn, // passes over Timelines that are closed to the user
  updatePostV3: changesPosts(({ inputData }) => [inputData.uid]),
  deletePosts: changesPosts(({ inputData }) => inputData.postsUids),
  updatesForTimelineV2: sees(timelineOf),
  updatesForTimelinesV2: sees(({ timelineUids }) => timelineUids),

  createPostsV3: may('update_timeline', ({ inputData }) => inputData.metadata.map((each) => each.timelineUid)),
  createJournalPostV3: may('update_timeline', timelineOf),
  createAudioPostV3: may('update_timeline', timelineOf),
  createMeasurementPostV2: may('update_timeline', timelineOf),

  getTimelineComments: may('create_comments', timelineOfPost),
  getTimelineLikes: sees(timelineOfPost),
  getTimelineTags: sees(timelineOfPost),
  createCommentV2: may('create_comments', timelineOfPost),
  deleteCommentV2: removesComment(postOf),
  likeV2: sees(timelineOfPost),

  getEventHistoryV2: sees(({ queryData }) => [queryData.timelineUid]),
  markActivitiesAsSeenByIdV2: signedIn, // marks are the caller's own
  markActivitiesAsSeenByTimelineIdV2: sees(timelineOf),
  newActivityFiredV2: both(isCaller, sees(timelineOf)),
  getEventForAccountHistory: signedIn,
  markActivitiesForAccountAsSeenById: signedIn,
  markAllActivitiesForAccountAsSeen: signedIn,
  markActivitiesForAccountAsClosedById: signedIn,
  newActivityForAccountFired: ownsMailbox,
  getLoveAnimations: signedIn,
  sendLove: signedIn, // refuses accounts whose Timelines the caller does not follow

  getNewPreSignedUrlV2: sendsFiles(({ inputData }) => [inputData.mediaUid]),
  getOriginalMediaDataV2: sees(({ query }) => [query.timelineUid]),
  updateMediaLinkV5: sendsFiles(({ inputData }) => [inputData.mediaUid]),
  bulkUpdateMediaLinksV2: sendsFiles(({ inputData }) => inputData.links.map((link) => link.mediaUid)),
  fileCompressedForMultipleTimelinesV2: signedIn, // tells only of Timelines that are open to the user

  getDefaultAvatarsV2: signedIn,
  getCoversV2: signedIn,
  getStickersV2: signedIn,

  getInfoTips: signedIn,
  getAdsProductsList: signedIn,
  markAdsTabFlagAsVisited: signedIn,
  getRecommendedAdsProductsList: signedIn, // these four are about what was recommended to the caller
  getProductRecommendationList: signedIn,
  markAdsProductsAsSeen: signedIn,
  toggleAdsProductVisibility: signedIn,
  newAdsProductTriggered: ownsMailbox,

  getAccountAchievementsV3: signedIn,
  claimReward: signedIn, // pays the caller's own achievements only
  acknowledgeAchievementsNotifyStatus: signedIn,
  achievementsCompleted: ownsMailbox,

  getAlbumAndCardsData: signedIn, // these three give what is open to the user
  getAlbumContentData: signedIn,
  getAlbumUpdates: signedIn,
  getColors: signedIn,
  createAlbum: createsAlbum,
  updateAlbum: changesAlbum,
  reorderAlbumsV2: may('create_album', timelineOf),
  detachAlbumFromTimelineV2: mayInAlbums(albumOnceThere, 'create_album'),
  updateAlbumPrivacyV2: owns(timelineOfAlbum),

  createAlbumCollectionV3: mayInAlbums(album, 'create_album'),
  updateAlbumCollectionV2: mayInAlbums(card, 'create_album'),
  reorderAlbumCardsV2: mayInAlbums(album, 'create_album'),
  detachAlbumCollectionFromTimelineV2: mayInAlbums(cardOnceThere, 'create_album'),

  uploadBrisvaleContentV3: both(
    mayInAlbums(card, 'create_album', 'update_timeline'),
    changesItems(
      items(({ content }: UploadBrisvaleContentGraphqlV2) => content.flatMap((each) => each.albumCardMediaUid ?? [])),
    ),
  ),
  updateAlbumCollectionMediaV3: changesItems(item),
  reorderAlbumCollectionMediaV3: mayInAlbums(
    items(({ albumContentToReorder }) => albumContentToReorder.map((each) => each.albumCardContentUid)),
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
  fileCompressedForAlbumCardContentV2: may('read_album', timelineOf),

  getAlbumComments: mayInAlbums(item, 'read_album', 'create_comments'),
  getAlbumLikes: mayInAlbums(item, 'read_album'),
  getAlbumTags: mayInAlbums(item, 'read_album'),
  createAlbumCollectionCommentV2: mayInAlbums(item, 'read_album', 'create_comments'),
  removeAlbumCollectionCommentV2: removesComment(itemOf),
  albumContentLikeV2: mayInAlbums(item, 'read_album'),

  getPromptsByAgeCriteriaV2: sees(timelineOf),
  dismissPromptV2: both(may('create_album', timelineOf), mayInAlbums(cardOnceThere, 'create_album')),

  getStudioTemplatesV2: signedIn,
  getStudioVideosV2: signedIn,
  getAccountPhotosV2: signedIn,
  requestVideoForAccountV2: signedIn, // refuses photos of other accounts
  deleteStudioVideoV2: signedIn, // this one and the next act on the caller's own films only
  markStudioVideosAsSeenV2: signedIn,
  studioVideoGeneratingResultV2: ownsMailbox,
  getStudioSignedUrls: signedIn,
  saveStudioOriginals: sendsFiles(({ inputData }) => inputData.map(({ mediaUid }) => mediaUid)),
  checkStatusStudioContent: signedIn, // passes over photos of other accounts
  imageConvertedForStudio: ownsMailbox,
  photobookGetMarkets: signedIn,
  photobookGetProductsInfo: signedIn,
  photobookGenerateWebViewUri: signedIn,
}
