/*
 * Lists the routes of the root stack, in three groups that `RootNavigator` puts together: those
 * for signed-out users or those for signed-in ones, followed by the common ones. Each entry joins
 * a route name to a component from `laterScreen`, which is given an import to run and the name of
 * the export to show. Building the lists therefore imports no screen directly. The order of the
 * entries doesn't decide where the app starts, because the navigator names its initial route
 * itself.
 */
import type { ComponentType } from 'react'
import type { RootParams } from '@/bridge/routes'
import type { StackScreenOptions } from '@/platform/views/stack'
import { laterScreen } from './laterScreen'

export interface RouteEntry {
  /**
   * Also serves as the React key and to look up the route's `getId`, so a name may occur only once
   * among the routes drawn together. It can differ from the export's name: `ActivityTimeline`
   * shows `ActivitiesScreen`.
   */
  name: keyof RootParams
  screen: ComponentType<any>
  /**
   * Laid over the navigator's `screenOptions`, so an entry needs only what differs. Gestures are
   * off there already; the entries that say so themselves would keep them off if that default
   * changed.
   */
  options?: StackScreenOptions
}

/**
 * Screens with a common loader come from one module, so the first of them to load brings the
 * others along. `Welcome` has an import of its own, apart from these forms.
 */
const accountScreens = () => import('@/screens/onboarding/accountScreens')
const settingsScreens = () => import('@/screens/account/settingsScreens')
/**
 * `TimelineShare` belongs to invitations too, but is imported separately and doesn't wait for this
 * module.
 */
const inviteeScreens = () => import('@/screens/invitations/managementScreens')

const activityScreens = () => import('@/screens/activity/screens')
const discoverScreens = () => import('@/screens/discover/screens')
/**
 * The pages that show a recording, a journal entry or a measurement. Their editors are imported
 * one by one, so viewing doesn't ask for them here.
 */
const pageScreens = () => import('@/screens/postViewers/pageScreens')
const studioScreens = () => import('@/screens/studio/screens')

/**
 * These objects are shared by several routes, so a route that needs more spreads them into a new
 * one instead of changing them. What follows the spread wins.
 */
const slideFromRight: StackScreenOptions = { animation: 'slide_from_right' }
/**
 * `TimelineShare`, for example, adds a duration of 300 ms to this; the other routes that use it
 * take it as it is.
 */
const slideFromBottom: StackScreenOptions = { animation: 'slide_from_bottom' }
/**
 * Keeps the screen below visible behind the modal. Both routes that use it add a fade.
 */
const overCurrentScreen: StackScreenOptions = { presentation: 'containedTransparentModal' }

/**
 * `Welcome` has to stay in this list, since the navigator starts there when nobody is signed in.
 * `SignUpEmail` is also opened by name at the start, for somebody who was interrupted while giving
 * their name.
 */
export const signedOutRoutes: RouteEntry[] = [
  { name: 'Welcome', screen: laterScreen(() => import('@/screens/onboarding/welcome/WelcomeScreen'), 'WelcomeScreen') },
  { name: 'Login', screen: laterScreen(accountScreens, 'LoginScreen'), options: slideFromRight },
  { name: 'LoginEmail', screen: laterScreen(accountScreens, 'LoginEmailScreen'), options: slideFromRight },
  { name: 'SignUp', screen: laterScreen(accountScreens, 'SignUpScreen'), options: slideFromRight },
  { name: 'SignUpEmail', screen: laterScreen(accountScreens, 'SignUpEmailScreen'), options: slideFromRight },
]

/**
 * The tabs and their inner screens have no entries here: `reachEveryScreen` turns a call for one
 * of them into a call for `Root` with the tab as its parameter. Since `Root` is missing while
 * signed out, waiting for it, as the confirmation of an address does, means waiting for a sign-in.
 */
export const signedInRoutes: RouteEntry[] = [
  { name: 'Root', screen: laterScreen(() => import('../tabs/BottomTabNavigator'), 'BottomTabNavigator') },
]

/**
 * Can be opened whether or not somebody is signed in. `ResetPassword` needs that: the link
 * `emailforgotpassword/abc` opens it with the token `abc` in either state. Being in both lists
 * doesn't carry an open screen through a sign-out, because the navigation key changes then, from 0
 * to 1 the first time. Signing in leaves that key as it is.
 */
export const commonRoutes: RouteEntry[] = [
  {
    name: 'ImagesLimitedVSFull',
    screen: laterScreen(() => import('@/screens/photoAccess/ImagesLimitedVSFullScreen'), 'ImagesLimitedVSFullScreen'),
  },
  {
    name: 'CreateGroupOfSubjects',
    screen: laterScreen(
      () => import('@/screens/timelineHeader/switcher/CreateGroupOfSubjectsScreen'),
      'CreateGroupOfSubjectsScreen',
    ),
  },
  { name: 'AddBabyPet', screen: laterScreen(() => import('@/screens/onboarding/addBabyPet/AddBabyPet'), 'AddBabyPet') },
  { name: 'NotFound', screen: laterScreen(() => import('./NotFoundScreen'), 'NotFoundScreen') },
  {
    name: 'TimelineShare',
    screen: laterScreen(() => import('@/screens/invitations/inviting/TimelineShareScreen'), 'TimelineShareScreen'),
    options: { ...slideFromBottom, animationDuration: 300 },
  },
  { name: 'InviteeScreen', screen: laterScreen(inviteeScreens, 'InviteeScreen') },
  { name: 'ManageInvitees', screen: laterScreen(inviteeScreens, 'ManageInviteesScreen') },
  {
    name: 'MeasurementInfo',
    screen: laterScreen(
      () => import('@/screens/postEditors/measurements/MeasurementInfoScreen'),
      'MeasurementInfoScreen',
    ),
    options: { ...slideFromRight, gestureEnabled: false },
  },
  {
    name: 'AudioRecordInfo',
    screen: laterScreen(() => import('@/screens/postEditors/audio/AudioRecordInfoScreen'), 'AudioRecordInfoScreen'),
    options: { gestureEnabled: false },
  },
  { name: 'AudioViewInfo', screen: laterScreen(pageScreens, 'AudioViewInfo') },
  {
    name: 'MomentsViewModeGallery',
    screen: laterScreen(
      () => import('@/screens/postViewers/albumItems/MomentsViewModeGallery'),
      'MomentsViewModeGallery',
    ),
  },
  {
    name: 'CameraMediaInfo',
    screen: laterScreen(() => import('@/screens/postEditors/details/CameraMediaInfoScreen'), 'CameraMediaInfoScreen'),
    options: { gestureEnabled: false },
  },
  {
    name: 'KeywordsScreen',
    screen: laterScreen(() => import('@/screens/postEditors/keywords/KeywordsScreen'), 'KeywordsScreen'),
    options: { gestureEnabled: false },
  },
  {
    name: 'JournalInfo',
    screen: laterScreen(() => import('@/screens/postEditors/journal/JournalInfoScreen'), 'JournalInfoScreen'),
    options: { gestureEnabled: false },
  },
  { name: 'JournalView', screen: laterScreen(pageScreens, 'JournalViewScreen') },
  { name: 'Profile', screen: laterScreen(settingsScreens, 'ProfileScreen') },
  { name: 'ProductRecommendations', screen: laterScreen(discoverScreens, 'ProductRecommendationsScreen') },
  {
    name: 'AchievementsScreen',
    screen: laterScreen(() => import('@/screens/achievements/AchievementsScreen'), 'AchievementsScreen'),
  },
  {
    name: 'ManageTimeline',
    screen: laterScreen(() => import('@/screens/account/subject/ManageTimelineScreen'), 'ManageTimelineScreen'),
  },
  { name: 'Preferences', screen: laterScreen(settingsScreens, 'PreferencesScreen') },
  { name: 'Notifications', screen: laterScreen(settingsScreens, 'NotificationsScreen') },
  { name: 'NotificationsFrequency', screen: laterScreen(settingsScreens, 'NotificationsFrequencyScreen') },
  { name: 'MeasurementView', screen: laterScreen(pageScreens, 'MeasurementViewScreen') },
  {
    name: 'ContentPicker',
    screen: laterScreen(() => import('@/screens/addingContent/picker/ContentPickerScreen'), 'ContentPickerScreen'),
    options: { gestureEnabled: false },
  },
  { name: 'StudioContentPicker', screen: laterScreen(studioScreens, 'StudioContentPickerScreen') },
  {
    name: 'ResetPassword',
    screen: laterScreen(() => import('@/screens/onboarding/password/ResetPasswordScreen'), 'ResetPasswordScreen'),
  },
  { name: 'BulkDownload', screen: laterScreen(settingsScreens, 'BulkDownloadScreen') },
  {
    name: 'AlbumContentPicker',
    screen: laterScreen(
      () => import('@/screens/albumCards/contentPicker/AlbumContentPickerScreen'),
      'AlbumContentPickerScreen',
    ),
    options: { gestureEnabled: false },
  },
  { name: 'LikesScreen', screen: laterScreen(activityScreens, 'LikesScreen') },
  { name: 'MultipleMediaScreen', screen: laterScreen(activityScreens, 'MultipleMediaScreen') },
  {
    name: 'PersonalizeScreen',
    screen: laterScreen(studioScreens, 'PersonalizeScreen'),
    options: { gestureEnabled: false },
  },
  {
    name: 'TimeLineViewModeGallery',
    screen: laterScreen(
      () => import('@/screens/postViewers/timeline/TimeLineViewModeGallery'),
      'TimeLineViewModeGallery',
    ),
    options: { animation: 'fade', animationDuration: 500 },
  },
  { name: 'CommentsScreen', screen: laterScreen(activityScreens, 'CommentsScreen') },
  { name: 'ActivityTimeline', screen: laterScreen(activityScreens, 'ActivitiesScreen') },
  { name: 'ActivitiesAccountScreen', screen: laterScreen(activityScreens, 'ActivitiesAccountScreen') },
  {
    name: 'AlbumCollections',
    screen: laterScreen(() => import('@/screens/albumCards/cards/AlbumCollectionsScreen'), 'AlbumCollectionsScreen'),
    options: slideFromRight,
  },
  {
    name: 'SurpriseVideoModal',
    screen: laterScreen(studioScreens, 'SurpriseVideoModal'),
    options: { ...overCurrentScreen, animation: 'fade' },
  },
  {
    name: 'TimelineItemModal',
    screen: laterScreen(() => import('@/screens/postEditors/longPressMenu/TimelineItemModal'), 'TimelineItemModal'),
    options: { ...overCurrentScreen, animation: 'fade' },
  },
  { name: 'VideoPlayerModal', screen: laterScreen(studioScreens, 'VideoPlayerModal'), options: slideFromBottom },
  {
    name: 'AchievementsInviteModal',
    screen: laterScreen(() => import('@/screens/achievements/AchievementsInviteModal'), 'AchievementsInviteModal'),
    options: slideFromBottom,
  },
  {
    name: 'UploadManagerScreen',
    screen: laterScreen(
      () => import('@/screens/addingContent/uploadManager/UploadManagerScreen'),
      'UploadManagerScreen',
    ),
    options: slideFromBottom,
  },
  {
    name: 'StudioEditorResultScreen',
    screen: laterScreen(studioScreens, 'StudioEditorResultScreen'),
    options: { ...slideFromRight, gestureEnabled: false },
  },
  {
    name: 'ChangePassword',
    screen: laterScreen(() => import('@/screens/onboarding/password/ChangePasswordScreen'), 'ChangePasswordScreen'),
  },
  {
    name: 'AlbumsCollectionsSearchScreen',
    screen: laterScreen(
      () => import('@/screens/albumCards/search/AlbumsCollectionsSearchScreen'),
      'AlbumsCollectionsSearchScreen',
    ),
    options: slideFromRight,
  },
  { name: 'Tip', screen: laterScreen(discoverScreens, 'TipScreen') },
]
