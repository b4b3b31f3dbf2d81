import { AnalyticsName } from '@/analytics/names'
import { request } from '@/api/client'
import { isErrorText } from '@/api/failures'
import { getFileSize } from '@/api/files/mediaFiles'
import { graphql } from '@/api/graphql'
import { convertDateToStringForSending } from '@/formats/dates'
import { store, type TimelinePostType, WorkflowRunner } from '@/store'
import { fileKinds } from '@/workflows/uploads/fileKinds'
import { pictureToCome, storePicture } from '@/workflows/uploads/pictureUpload'

const changeUserAvatarV2 = graphql(`
  mutation changeUserAvatarV2($inputData: ChangeAvatarGraphqlV2!) {
    changeUserAvatarV2(inputData: $inputData) {
      id: uid
      nickname
      email
      media {
        id: uid
        file_name
        preSignedUrl
        specific_prefix
        file_path
      }
    }
  }
`)

interface PostChange {
  id: string
  /** A journal stays one, whatever file is put into it. */
  type: TimelinePostType
  caption: string
  location: string
  date: string | number | Date
  /** Left out, the text and the keywords stay as they are. */
  content?: string
  tags?: string[]
  /** The new file. Without it the present one stays. */
  uri?: string
  mimetype?: string
  original_filename?: string
  local_path?: string
}

/** Replaces pictures and files that the service has already. None of this shows anything by itself. */
const uploaders = {
  /** Gives nothing when the picture did not arrive. Fails with the server's own words when that refuses it. */
  async uploadAndUpdateUserAvatar({ image, mediaUid }: { image: string; mediaUid?: string | 0 }) {
    WorkflowRunner.run(['analytics', 'sendSessionId'])
    const inputData = mediaUid ? { mediaUid } : { media: await pictureToCome(image) }
    const { media } = (await request(changeUserAvatarV2, { inputData })).changeUserAvatarV2
    if (!media) return undefined
    const location = mediaUid ? media.file_path : await storePicture(media, image)
    return location ? { uid: media.id, file_name: media.file_name, location } : undefined
  },

  /** Of the subject on screen. */
  async changeSubjectAvatar({ image }: { image: string }) {
    const { accountSubjectsId, baby_name: name, type: profile_type, birthday } = store.getState()
    const accountSubjectUid = accountSubjectsId ?? ''
    const answer = await WorkflowRunner.run(['media', 'changeAccountSubjectAvatar'], {
      accountSubjectUid,
      photo: image,
      presignedUrlFlag: true,
    })
    if (!answer || 'error' in answer) return answer || undefined
    const file_path = answer.media && (await storePicture(answer.media, image))
    if (!answer.media || !file_path) return undefined
    const about = { name, profile_type, subject_id: accountSubjectUid, birthday }
    WorkflowRunner.run(['analytics', 'logEvent'], {
      eventName: AnalyticsName.Profile,
      params: { action: 'edit', info: 'change_avatar', ...about },
    })
    return { file_path, file_name: answer.media.file_name }
  },

  /** Changes a post and, if there is a new one, its file. Gives false or the server's words when that fails. */
  async uploadAndUpdatePhoto(change: PostChange) {
    const { uri = '', mimetype = 'jpg', original_filename = '', local_path, date, ...details } = change
    const file = { disk_name: 's3', file_name: '', file_path: '', mimetype, original_filename }
    const slot = await WorkflowRunner.run(['media', 'updatePost'], {
      ...details,
      date: convertDateToStringForSending(date),
      media: local_path ? { ...file, local_path, file_size: await getFileSize(uri) } : undefined,
    })
    if (!slot) return false
    if (typeof slot === 'string') return isErrorText(slot) ? slot : !local_path
    if (!local_path) return true

    const { type, sizes } = fileKinds[mimetype === 'jpg' ? 'photo' : 'video']
    const { location } = await WorkflowRunner.run(['aws', 'uploadMediaPresignedUrl'], {
      preSignedUrl: slot.preSignedUrl ?? '',
      uri,
      type,
    })
    if (!location) return false
    const { id: mediaUid, file_name, specific_prefix, uploadProcessKey } = slot
    const links = [{ mediaUid, file_path: location, file_name, specific_prefix: specific_prefix ?? '', ...sizes }]
    return WorkflowRunner.run(['media', 'bulkUpdateMediaLinks'], { links, uploadProcessKey })
  },
}

export const useUploadMediaWithPresignedUrl = () => uploaders
