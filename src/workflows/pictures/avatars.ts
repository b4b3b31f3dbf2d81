import { AnalyticsName } from '@/analytics/names'
import { request } from '@/api/client'
import { graphql } from '@/api/graphql'
import { type AccountSubject, WorkflowRunner } from '@/store'
import { pictureToCome, storePicture } from './pictureUpload'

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

interface NewAvatar {
  image: string
  /** Whether somebody still wants it once its file has arrived. */
  isWanted?: () => boolean
}

/**
 * Changes the user's own picture, which shows nowhere by itself. Gives nothing when it did not arrive, and fails with the
 * server's own words when that refuses it.
 */
export async function uploadAndUpdateUserAvatar({ image, mediaUid, isWanted }: NewAvatar & { mediaUid?: string | 0 }) {
  WorkflowRunner.run(['analytics', 'sendSessionId'])
  const inputData = mediaUid ? { mediaUid } : { media: await pictureToCome(image) }
  const { media } = (await request(changeUserAvatarV2, { inputData })).changeUserAvatarV2
  if (!media) return undefined
  const location = mediaUid ? media.file_path : await storePicture(media, image, { isWanted })
  return location ? { uid: media.id, file_name: media.file_name, location } : undefined
}

/** The same for a child or pet, but what refuses it is in the answer. */
export async function changeSubjectAvatar({ image, subject, isWanted }: NewAvatar & { subject: AccountSubject }) {
  const { uid: accountSubjectUid, name, type: profile_type, birthday } = subject
  const answer = await WorkflowRunner.run(['media', 'changeAccountSubjectAvatar'], {
    accountSubjectUid,
    photo: image,
    presignedUrlFlag: true,
  })
  if (!answer || 'error' in answer) return answer || undefined
  const file_path = answer.media && (await storePicture(answer.media, image, { isWanted }))
  if (!answer.media || !file_path) return undefined
  const about = { name, profile_type, subject_id: accountSubjectUid, birthday }
  WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.Profile,
    params: { action: 'edit', info: 'change_avatar', ...about },
  })
  return { file_path, file_name: answer.media.file_name }
}
