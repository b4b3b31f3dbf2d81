import { somethingWentWrongPopUp } from '@/bridge/popUps'
import { camera } from '@/platform/media/camera'
import { requestCamera } from './photosCameraMicrophone'

/** Takes a photo, once the app may. Gives its address on this device, or nothing if there is none. */
export async function takePhoto() {
  if (!(await requestCamera())) return undefined
  try {
    return await camera.takePhoto()
  } catch {
    somethingWentWrongPopUp()
    return undefined
  }
}
