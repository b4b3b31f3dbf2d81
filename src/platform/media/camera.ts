import { getPendingResultAsync, launchCameraAsync } from 'expo-image-picker'
import { keepNew } from '../localFile'
import { passingName } from '../passingFiles'

export const camera = {
  /** One photo, kept on this device with what it says of itself. Nothing if the person takes none. */
  async takePhoto(): Promise<string | undefined> {
    const { assets } = await launchCameraAsync({ mediaTypes: ['images'], exif: true, quality: 1 })
    return assets?.[0] && keepNew(assets[0].uri, `${passingName('photo')}.jpg`)
  },

  /** The photo that was taken while Android closed the app behind the camera. It is given once, and is yet to be kept. */
  async lostPhoto(): Promise<string | undefined> {
    const result = await getPendingResultAsync()
    return result && 'assets' in result ? result.assets?.[0]?.uri : undefined
  },
}
