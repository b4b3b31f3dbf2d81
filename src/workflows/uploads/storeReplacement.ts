import { aws } from '@/api/files/aws'
import { mediaLinks } from '../posts/mediaLinks'
import { fileKinds } from './fileKinds'

/** The place that the service has reserved for the file. */
interface ReservedPlace {
  id: string
  preSignedUrl: string | null
  file_name: string
  specific_prefix: string | null
  uploadProcessKey?: string | null
}

/** Brings the new photo or video of a post or an album item to its place. Gives whether it is shown from now on. */
export async function storeReplacement(place: ReservedPlace, uri: string, kind: 'photo' | 'video') {
  const { id: mediaUid, preSignedUrl, file_name, specific_prefix, uploadProcessKey } = place
  const { type, sizes } = fileKinds[kind]
  const { location } = await aws.uploadMediaPresignedUrl({ preSignedUrl: preSignedUrl ?? '', uri, type })
  if (!location) return false
  const links = [{ mediaUid, file_path: location, file_name, specific_prefix: specific_prefix ?? '', ...sizes }]
  return mediaLinks.bulkUpdateMediaLinks({ links, uploadProcessKey })
}
