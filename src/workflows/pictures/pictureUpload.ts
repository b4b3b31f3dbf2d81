import { aws } from '@/api/files/aws'
import { getFileSize } from '@/api/files/mediaFiles'
import { showToast } from '@/bridge/toasts'
import { t } from '@/localization/translate'
import { mediaLinks } from '../posts/mediaLinks'
import { fileKinds } from '../uploads/fileKinds'

/** Announces a photo on this device, so that a place is reserved for it. */
export const pictureToCome = async (uri: string) => ({
  disk_name: 's3',
  file_name: '',
  file_path: '',
  mimetype: 'jpg',
  isChosen: 1,
  file_size: await getFileSize(uri),
})

/** The place that the service has reserved for a file. */
interface PictureSlot {
  id: string
  preSignedUrl: string | null
  file_name: string
  specific_prefix: string
}

/** The tabs are often what comes next. */
const aboveTabs = 100

const { type, sizes: everySize } = fileKinds.photo

/** Brings the photo of something new to its place, and gives its address there. Says so when that fails. */
export async function sendPicture(slot: PictureSlot | null, uri: string) {
  const address = !!slot && (await storePicture(slot, uri, { sizes: { ...everySize, isMediumCompress: 0 } }))
  if (!address) showToast('extraToast', { text: t('photoNotUploaded'), bottomIndent: aboveTabs })
  return address
}

interface Storing {
  sizes?: typeof everySize
  /** Asked once the file is there. Until it is registered, nobody sees it in place of the former one. */
  isWanted?: () => boolean
}

/** Gives the address under which the photo is stored, or false. */
export async function storePicture(
  slot: PictureSlot,
  uri: string,
  { sizes = everySize, isWanted = () => true }: Storing = {},
) {
  const { id: mediaId, preSignedUrl, file_name, specific_prefix } = slot
  const { location } = await aws.uploadWatched({ preSignedUrl: preSignedUrl ?? '', uri, type })
  return (
    !!location &&
    isWanted() &&
    mediaLinks.updateMediaLink({ mediaId, file_path: location, file_name, specific_prefix, ...sizes })
  )
}
