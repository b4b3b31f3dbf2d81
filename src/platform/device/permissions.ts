import { getRecordingPermissionsAsync, requestRecordingPermissionsAsync } from 'expo-audio'
import {
  getCameraPermissionsAsync,
  getMediaLibraryPermissionsAsync,
  requestCameraPermissionsAsync,
  requestMediaLibraryPermissionsAsync,
} from 'expo-image-picker'
import { openSettings } from 'expo-linking'
import {
  getForegroundPermissionsAsync as getLocation,
  requestForegroundPermissionsAsync as requestLocation,
} from 'expo-location'
import {
  getPermissionsAsync as getPhotos,
  presentPermissionsPicker,
  requestPermissionsAsync as requestPhotos,
} from 'expo-media-library'
import {
  getPermissionsAsync as getNotifications,
  requestPermissionsAsync as requestNotifications,
} from 'expo-notifications'
import { Platform } from 'react-native'

export interface Permission {
  status: `${'granted' | 'denied' | 'undetermined'}`
  /** Of photos and videos: all of them, or only those the person has selected. */
  accessPrivileges?: 'all' | 'limited' | 'none'
  /** Whether the system would still show its question. */
  canAskAgain: boolean
}

const isAndroid = Platform.OS === 'android'
const checkPhotos = () => getPhotos(false, ['photo', 'video'])
const askForPhotos = () => requestPhotos(false, ['photo', 'video'])

const services = {
  photos: [checkPhotos, askForPhotos],
  /** The iPhone's own chooser of photos has a say of its own. Android's says "all" whatever the person has allowed. */
  photoChooser: isAndroid
    ? [checkPhotos, askForPhotos]
    : [getMediaLibraryPermissionsAsync, requestMediaLibraryPermissionsAsync],
  camera: [getCameraPermissionsAsync, requestCameraPermissionsAsync],
  microphone: [getRecordingPermissionsAsync, requestRecordingPermissionsAsync],
  notifications: [getNotifications, requestNotifications],
  /** While the app is in front. */
  location: [getLocation, requestLocation],
} satisfies Record<string, [() => Promise<Permission>, () => Promise<Permission>]>

export type Guarded = keyof typeof services

/** What the person lets the app do on this device. */
export const permissions = {
  check: (guarded: Guarded): Promise<Permission> => services[guarded][0](),
  /** Shows the system's question, if it still may be asked. */
  request: (guarded: Guarded): Promise<Permission> => services[guarded][1](),
  /** Whether there can be any. An iPhone shows none for a page in its browser, whatever its settings say. */
  hasNotifications: () => true,
  /** Whether the question about notifications lies over the app until it is answered. */
  notificationsCoverApp: true,
  /** Under limited access: lets the person select photos and videos anew. */
  async selectPhotos() {
    await (isAndroid ? askForPhotos() : presentPermissionsPicker())
  },
  openSettings,
}
