/*
 * Checks and requests access to photos, camera and microphone. Requests follow one pattern: ask
 * the system only while the status is undetermined, check afresh, and show a pop-up if access
 * still isn't granted. The photo functions go through `checkPhotos`, so their checks are also
 * logged to analytics.
 */
import { analytics } from '@/analytics/analytics'
import { AnalyticsName } from '@/analytics/names'
import { togglePauseQueue } from '@/bridge/popUpQueue'
import { permissionPopUp } from '@/bridge/popUps'
import { permissions } from '@/platform/device/permissions'
import { PERMISSIONS_TYPES, type PermissionType } from '@/store'

/** Every look at the photo library's permission tells how much of it the app may see. */
async function checkPhotos() {
  const permission = await permissions.check('photos')
  const params = { library_access: permission.accessPrivileges }
  analytics.logEvent({ eventName: AnalyticsName.LibraryAccess, params })
  return permission
}

/**
 * Either permission is enough, but both are checked in any case, so the library event is logged
 * even when the chooser is granted.
 */
export async function getMediaPermissionStatus() {
  const chooser = await permissions.check('photoChooser')
  const library = await checkPhotos()
  return chooser.status === 'granted' || library.status === 'granted'
}

/**
 * Unlike above, both have to agree: full access in one of them means not limited.
 */
export async function checkIsMediaPermissionLimited() {
  const chooser = await permissions.check('photoChooser')
  const library = await checkPhotos()
  return chooser.accessPrivileges === 'limited' && library.accessPrivileges === 'limited'
}

/** Whether the app may see photos. Asks who was never asked, and explains to who refused how to change that. */
export async function requestMediaLibrary() {
  const { status } = await checkPhotos()
  if (status === 'granted') return true
  // The queue is paused only around the system's question, yet `finally` resumes it on every way
  // out: granted, refused or thrown. It runs before the pop-up below is requested.
  try {
    if (status === 'undetermined') {
      togglePauseQueue(true)
      await permissions.request('photos')
    }
    if ((await checkPhotos()).status === 'granted') return true
  } finally {
    togglePauseQueue(false)
  }
  permissionPopUp(PERMISSIONS_TYPES.MEDIA_PERMISSION)
  return false
}

/**
 * The answer to the request isn't used; the second check decides. Who refused earlier is not asked
 * again and gets the pop-up straight away.
 */
async function requestDevice(device: 'camera' | 'microphone', type: PermissionType) {
  if ((await permissions.check(device)).status === 'undetermined') await permissions.request(device)
  if ((await permissions.check(device)).status === 'granted') return true
  permissionPopUp(type)
  return false
}

export const requestCamera = () => requestDevice('camera', PERMISSIONS_TYPES.CAMERA_PERMISSION)
export const requestAudio = () => requestDevice('microphone', PERMISSIONS_TYPES.AUDIO_PERMISSION)
