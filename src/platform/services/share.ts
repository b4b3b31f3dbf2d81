import { File, Paths } from 'expo-file-system'
import { Platform } from 'react-native'
import Share from 'react-native-share'
import { bringTo } from '../localFile'

export interface SharedContent {
  message: string
  title?: string
  /** A file of this device or of the service, with the name and the media type under which it goes out. */
  file?: { address: string; name: string; type: string }
  /** The words of the sheet, where the device has none of its own. */
  words: Record<'title' | 'save' | 'copy' | 'cancel', string>
  /** Asked when the file is there, which can take a while: whoever has left by then gets no sheet. */
  isWanted: () => boolean
}

export interface ShareAnswer {
  /** Whether the person has handed the content to another app. */
  success: boolean
  /** Whether they closed the sheet instead. Neither is known of Android, which says the same either way. */
  dismissedAction: boolean
}

let count = 0
const keptAtMost = 8

/**
 * Other apps may read the cache folder only, and take the name from the file. Each share gets one of its own, because an
 * app may still read the one before.
 */
const lend = ({ address, name }: { address: string; name: string }) =>
  bringTo(new File(Paths.cache, 'shared', String(count++ % keptAtMost), name), address)

/** Offers a text or a file to the other apps of the device, if it is still wanted. Throws when that cannot be done. */
export async function shareSheet({ message, title, file, isWanted }: SharedContent): Promise<ShareAnswer | null> {
  const url = file && (await lend(file))
  if (!isWanted()) return null
  const { success, dismissedAction = false } = await Share.open({
    message,
    title,
    subject: title,
    url,
    type: file?.type,
    failOnCancel: false,
  })
  return { success, dismissedAction: dismissedAction && Platform.OS !== 'android' }
}
