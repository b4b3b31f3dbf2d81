import type { ComponentType } from 'react'
import type { RootParams } from '@/bridge/routes'
import { fetchScript, later } from '@/components/later'
import type { StackScreenOptions } from '@/platform/views/stack'

export interface RouteEntry {
  name: keyof RootParams
  screen: ComponentType<any>
  options?: StackScreenOptions
}

const placeholder = later(() => import('@/screens/placeholder'), 'PlaceholderScreen')
const accountScreens = () => import('@/screens/onboarding/accountScreens')
const addBabyPet = () => import('@/screens/onboarding/addBabyPet/AddBabyPet')
const tabs = () => import('../tabs/BottomTabNavigator')

/** What a visitor comes to next, so that none of it has to be waited for. */
export const loadAhead = () => [accountScreens, addBabyPet, tabs].map(fetchScript)

const slideFromRight: StackScreenOptions = { animation: 'slide_from_right' }
const slideFromBottom: StackScreenOptions = { animation: 'slide_from_bottom' }
const overCurrentScreen: StackScreenOptions = { presentation: 'containedTransparentModal' }

export const signedInRoutes: RouteEntry[] = [{ name: 'Root', screen: later(tabs, 'BottomTabNavigator') }]

export const signedOutRoutes: RouteEntry[] = [
  { name: 'Welcome', screen: later(() => import('@/screens/onboarding/welcome/WelcomeScreen'), 'WelcomeScreen') },
  { name: 'Login', screen: later(accountScreens, 'LoginScreen'), options: slideFromRight },
  { name: 'LoginEmail', screen: later(accountScreens, 'LoginEmailScreen'), options: slideFromRight },
  { name: 'SignUp', screen: later(accountScreens, 'SignUpScreen'), options: slideFromRight },
  { name: 'SignUpEmail', screen: later(accountScreens, 'SignUpEmailScreen'), options: slideFromRight },
]

export const commonRoutes: RouteEntry[] = [
  {
    name: 'ImagesLimitedVSFull',
    screen: later(() => import('@/screens/photoAccess/ImagesLimitedVSFullScreen'), 'ImagesLimitedVSFullScreen'),
  },
  { name: 'CreateGroupOfSubjects', screen: placeholder },
  { name: 'AddBabyPet', screen: later(addBabyPet, 'AddBabyPet') },
  { name: 'NotFound', screen: later(() => import('./NotFoundScreen'), 'NotFoundScreen') },
  {
    name: 'TimelineShare',
    screen: placeholder,
    options: { ...slideFromBottom, animationDuration: 300 },
  },
  { name: 'InviteeScreen', screen: placeholder },
  { name: 'ManageInvitees', screen: placeholder },
  { name: 'MeasurementInfo', screen: placeholder, options: slideFromRight },
  { name: 'AudioRecordInfo', screen: placeholder },
  { name: 'AudioViewInfo', screen: placeholder },
  { name: 'MomentsViewModeGallery', screen: placeholder },
  { name: 'CameraMediaInfo', screen: placeholder },
  { name: 'KeywordsScreen', screen: placeholder },
  { name: 'JournalInfo', screen: placeholder },
  { name: 'JournalView', screen: placeholder },
  { name: 'Profile', screen: placeholder },
  { name: 'ProductRecommendations', screen: placeholder },
  { name: 'AchievementsScreen', screen: placeholder },
  { name: 'ManageTimeline', screen: placeholder },
  { name: 'Preferences', screen: placeholder },
  { name: 'Notifications', screen: placeholder },
  { name: 'NotificationsFrequency', screen: placeholder },
  { name: 'MeasurementView', screen: placeholder },
  { name: 'ContentPicker', screen: placeholder },
  { name: 'StudioContentPicker', screen: placeholder },
  {
    name: 'ResetPassword',
    screen: later(() => import('@/screens/onboarding/password/ResetPasswordScreen'), 'ResetPasswordScreen'),
  },
  { name: 'BulkDownload', screen: placeholder },
  { name: 'AlbumContentPicker', screen: placeholder },
  { name: 'LikesScreen', screen: placeholder },
  { name: 'MultipleMediaScreen', screen: placeholder },
  { name: 'PersonalizeScreen', screen: placeholder },
  {
    name: 'TimeLineViewModeGallery',
    screen: placeholder,
    options: { animation: 'fade', animationDuration: 500 },
  },
  { name: 'CommentsScreen', screen: placeholder },
  { name: 'ActivityTimeline', screen: placeholder },
  { name: 'ActivitiesAccountScreen', screen: placeholder },
  { name: 'AlbumCollections', screen: placeholder, options: slideFromRight },
  { name: 'SurpriseVideoModal', screen: placeholder, options: overCurrentScreen },
  { name: 'TimelineItemModal', screen: placeholder, options: { ...overCurrentScreen, animation: 'fade' } },
  { name: 'VideoPlayerModal', screen: placeholder, options: slideFromBottom },
  { name: 'AchievementsInviteModal', screen: placeholder, options: slideFromBottom },
  { name: 'UploadManagerScreen', screen: placeholder, options: slideFromBottom },
  { name: 'StudioEditorResultScreen', screen: placeholder, options: slideFromRight },
  {
    name: 'ChangePassword',
    screen: later(() => import('@/screens/onboarding/password/ChangePasswordScreen'), 'ChangePasswordScreen'),
  },
  { name: 'AlbumsCollectionsSearchScreen', screen: placeholder, options: slideFromRight },
  { name: 'Tip', screen: placeholder },
]
