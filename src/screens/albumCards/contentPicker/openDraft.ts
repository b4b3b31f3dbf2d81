/*
 * Chooses the editor screen by the draft's kind: photos and videos get flat parameters with tags
 * joined into one string, while audio and whatever else there is get the draft reshaped as a post,
 * together with the album card it belongs to.
 */
import { rootNavigate } from '@/bridge/navigation'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import { convertDateToStringForSending } from '@/formats/dates'
import { files } from '@/platform/files'
import { type CardContentDraft, kindOf } from '@/store'

/** Opens something that a card is to hold in the editor of its kind. */
export function openDraft(draft: CardContentDraft, albumData: AlbumCardParams) {
  const { draftId, link, caption, location, contentDate, tags = [] } = draft
  const kind = kindOf(draft.postType)
  if (kind === 'photo' || kind === 'video') {
    return rootNavigate('CameraMediaInfo', {
      point: 'album_photo',
      editMode: false,
      draftId,
      link: link ?? '',
      mediaType: draft.postType,
      contentDate,
      caption,
      location,
      tags: tags.join(' '),
      originalFilename: draft.originalFilename ?? '',
    })
  }

  // Only a link that files.isOnDevice recognises goes under local_path. Without a link this
  // address is not used, since media below is then undefined.
  const address = link && files.isOnDevice(link) ? { local_path: link } : { file_path: link }
  const currentPost = {
    ...draft,
    content: draft.journalText,
    postTags: tags,
    date: convertDateToStringForSending(contentDate ?? draft.date),
    media: link ? [address] : undefined,
  }
  if (kind === 'audio') rootNavigate('AudioRecordInfo', { albumData, editPost: true, currentPost })
  else rootNavigate('JournalInfo', { albumData, editJournal: true, currentPost })
}
