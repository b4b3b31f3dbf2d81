import { type BrisvaleType, store, type TimelinePost } from '@/store'
import { timelineOfAlbum } from '../albums/cardItems'
import { queueUploads } from './queueUploads'
import { uploadOfFile } from './uploadOfFile'

/** The place that the service has reserved for the file. */
interface ReservedPlace {
  id: string
  preSignedUrl: string | null
  file_name: string
  specific_prefix: string | null
  uploadProcessKey?: string | null
}

/** What shows the file. */
type Place =
  | { post: Pick<TimelinePost, 'id' | 'timelineId' | 'type'> }
  | { item: { id: string; type: BrisvaleType; albumUid: string; cardId: string } }

/**
 * Has the new photo or video of a post or an album item sent. This device shows it from now on, the others once it has
 * arrived; until then they see the one before.
 */
export function queueReplacement(slot: ReservedPlace, uri: string, place: Place) {
  const { id: mediaId, preSignedUrl, file_name, specific_prefix, uploadProcessKey } = slot
  const file = {
    mediaId,
    preSignedUrl: preSignedUrl ?? '',
    file_name,
    specific_prefix: specific_prefix ?? '',
    uploadProcessKey,
  }
  const upload = uploadOfFile(file, uri, 'post' in place ? { posts: [place.post], items: [] } : itemAlone(place.item))
  if (upload) queueUploads([upload])
}

function itemAlone({ id, type, ...card }: Extract<Place, { item: object }>['item']) {
  const timelineId = timelineOfAlbum(store.getState(), card.albumUid) ?? ''
  return { posts: [], items: [{ id, type, uploadData: { timelineId, ...card } }] }
}
