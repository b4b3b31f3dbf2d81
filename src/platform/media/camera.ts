import { launchCameraAsync } from 'expo-image-picker'
import { files } from '../files'
import { randomId } from '../randomId'

export const camera = {
  /** One photo, kept on this device with what it says of itself. Nothing if the person takes none. */
  async takePhoto(): Promise<string | undefined> {
    const { assets } = await launchCameraAsync({ mediaTypes: ['images'], exif: true, quality: 1 })
    return assets?.[0] && files.keep(assets[0].uri, `photo-${randomId()}.jpg`)
  },
}
