import Share from 'react-native-share'

interface SharedContent {
  message: string
  title?: string
  /** A file of this device, with the name and the media type under which it goes out. */
  file?: { address: string; name: string; type: string }
}

export interface ShareAnswer {
  /** Whether the person has handed the content to another app. */
  success: boolean
  /** Whether they closed the sheet instead. */
  dismissedAction: boolean
}

/** Offers a text or a file to the other apps of the device. Throws when that cannot be done. */
export async function shareSheet({ message, title, file }: SharedContent): Promise<ShareAnswer> {
  const { success, dismissedAction = false } = await Share.open({
    message,
    title,
    subject: title,
    url: file?.address,
    filename: file?.name,
    type: file?.type,
    failOnCancel: false,
  })
  return { success, dismissedAction }
}
