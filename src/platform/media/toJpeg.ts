import { FileMode } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import { localFile } from '../localFile'
import { isUncommon, tellingBytes } from './uncommonPhotos'

function beginningOf(address: string): Uint8Array {
  const content = localFile(address).open(FileMode.ReadOnly)
  try {
    return content.readBytesSync(tellingBytes)
  } finally {
    content.close()
  }
}

/** Whether a photo of the device has to be converted before it is sent: most often it is HEIC. */
export const isForFewDevices = (address: string) => isUncommon(beginningOf(address))

/** Whether a picture may be seen through in places, which JPEG shows in black. */
export function mayBeTransparent(address: string): boolean {
  try {
    return /^(.PNG|GIF|RIFF)/s.test(String.fromCharCode(...beginningOf(address)))
  } catch {
    return false // it lies in the cloud, where only photos are
  }
}

/** Writes a photo of the device as JPEG, which every phone, browser and printer reads. Gives a file to move away. */
export async function toJpeg(address: string): Promise<string> {
  const loaded = ImageManipulator.manipulate(address)
  const picture = await loaded.renderAsync()
  try {
    return (await picture.saveAsync({ format: SaveFormat.JPEG, compress: 0.92 })).uri
  } finally {
    // Fifty photos in a row would otherwise fill the memory before anybody tidies up.
    picture.release()
    loaded.release()
  }
}
