import { FileMode } from 'expo-file-system'
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator'
import { localFile } from '../localFile'

/** How a HEIC photo begins, and an AVIF one, after the length of its first part. */
const beginning = /^ftyp(hei|hev|mif1|msf1|avi)/

/** Whether a photo is kept as iPhones do it, and Androids that save space. Their names tell nothing: some end in "jpg". */
export function isHeic(address: string): boolean {
  const content = localFile(address).open(FileMode.ReadOnly)
  try {
    return beginning.test(String.fromCharCode(...content.readBytesSync(12).subarray(4)))
  } finally {
    content.close()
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
