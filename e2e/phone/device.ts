import { jest } from '@jest/globals'

/**
 * Stands in for what only a phone has: its permissions, sensors and native views. It grants whatever is asked, and
 * answers as the libraries do, also where they surprise: beside each such answer stands the file that proves it.
 */

require('react-native-gesture-handler/jestSetup')
require('@shopify/flash-list/jestSetup')

const mockNothing = () => ({ remove() {} })
const mockGranted = async () => ({ granted: true, status: 'granted', accessPrivileges: 'all' })

jest.mock('@/platform/settings', () => {
  const url = (globalThis as { serverUrl?: string }).serverUrl
  const addresses = { apiUrl: url, siteUrl: url, nonCachedUrl: `${url}/storage`, cachedUrl: `${url}/cdn` }
  return { settings: { ...addresses, translationsUrl: `${url}/translations`, storeKey: '', isProdEnv: false } }
})
jest.mock('react-native-worklets', () => require('react-native-worklets/src/mock'))
jest.mock('react-native-reanimated', () =>
  Object.assign(require('react-native-reanimated/mock'), {
    useAnimatedRef: () => Object.assign(() => {}, { current: null }),
  }),
)
jest.mock('lottie-react-native', () => ({ __esModule: true, default: require('./views').Animation }))
jest.mock('@gorhom/bottom-sheet', () => require('./views').sheets)
jest.mock('react-native-nitro-modules', () => ({ NitroModules: { createHybridObject: () => ({}) } }))
jest.mock('react-native-safe-area-context', () => require('react-native-safe-area-context/jest/mock').default)
jest.mock('@react-native-community/datetimepicker', () => ({
  __esModule: true,
  default: 'DateTimePicker',
  DateTimePickerAndroid: { open() {}, dismiss() {} },
}))
jest.mock('expo-crypto', () => ({ randomUUID: require('node:crypto').randomUUID }))
jest.mock('expo-font', () => ({ loadAsync: async () => {}, isLoaded: () => true }))
jest.mock('expo-network', () => ({
  getNetworkStateAsync: async () => ({ isConnected: true, isInternetReachable: true }),
  addNetworkStateListener: mockNothing,
}))
jest.mock('expo-audio', () => ({
  getRecordingPermissionsAsync: mockGranted,
  requestRecordingPermissionsAsync: mockGranted,
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => ({ play() {}, pause() {}, remove() {}, seekTo: async () => {}, addListener: mockNothing }),
}))
jest.mock('expo-file-system', () => require('./fileSystem'))
jest.mock('expo-image-manipulator', () => ({ ...require('./library'), SaveFormat: {} }))
/** Android 14 lets people allow some photos only: MediaLibraryPermissionPromiseWrapper.kt. */
const mockLimited = async () => ({ granted: true, status: 'granted', accessPrivileges: 'limited', canAskAgain: true })
jest.mock('expo-media-library', () => ({ getPermissionsAsync: mockLimited, requestPermissionsAsync: mockLimited }))
jest.mock('expo-media-library/legacy', () => require('./library').mediaLibrary)
jest.mock('expo-location', () => ({
  getForegroundPermissionsAsync: mockGranted,
  /** From Android 13 on, a geocoder that fails is never heard of: LocationModule.kt passes no `onError`. */
  reverseGeocodeAsync: () => new Promise(() => {}),
}))
jest.mock('react-native-share', () => ({ __esModule: true, default: require('./library').share }))
jest.mock('react-native-webview', () => ({ WebView: 'WebView' }))
jest.mock('expo-sharing', () => ({ getSharedPayloads: () => [] }))
jest.mock('expo-image-picker', () => ({
  getCameraPermissionsAsync: mockGranted,
  requestCameraPermissionsAsync: mockGranted,
  /** From Android 13 on it asks for no permission, and so has all of them: ImagePickerModule.kt. */
  getMediaLibraryPermissionsAsync: mockGranted,
  requestMediaLibraryPermissionsAsync: mockGranted,
  getPendingResultAsync: require('./library').pendingPhoto,
}))
jest.mock('expo-notifications', () => ({
  AndroidImportance: {},
  getPermissionsAsync: mockGranted,
  requestPermissionsAsync: mockGranted,
  getDevicePushTokenAsync: async () => ({ data: 'token', type: 'android' }),
  setNotificationHandler() {},
  setNotificationChannelAsync: async () => {},
  setBadgeCountAsync: async () => {},
  dismissAllNotificationsAsync: async () => {},
  addNotificationReceivedListener: mockNothing,
  ...require('./library').notificationResponses,
  addPushTokenListener: mockNothing,
}))
