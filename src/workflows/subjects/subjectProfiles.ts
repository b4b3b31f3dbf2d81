import { AnalyticsName } from '@/analytics/names'
import { request } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { knownFailure } from '@/api/failures'
import type { AccountSubjectUpdateGraphqlV2 } from '@/api/generated/graphql'
import { graphql } from '@/api/graphql'
import { whileSignedIn } from '@/api/session/logout'
import { storageFullPopUp } from '@/bridge/popUps'
import { calendarDay } from '@/formats/calendarDay'
import {
  ERROR_MESSAGE,
  isInFirstRun,
  type PetType,
  StateHelper,
  type SubjectType,
  store,
  WorkflowRunner,
} from '@/store'
import { pictureToCome, sendPicture } from '../pictures/pictureUpload'
import { asCurrentSubject } from './currentSubject'

const createNewAccountSubjectV4 = graphql(`
  mutation createNewAccountSubjectV4($accountSubjectInput: AccountSubjectGraphqlInputV2!) {
    createNewAccountSubjectV4(accountSubjectInput: $accountSubjectInput) {
      uid
      type
      name
      birthday
      timeline {
        uid
      }
      media {
        id: uid
        preSignedUrl
        file_path
        file_name
        specific_prefix
      }
    }
  }
`)

const changeAccountSubjectAvatarV2 = graphql(`
  mutation changeAccountSubjectAvatarV2($inputData: AccountSubjectChooseAvatarGraphqlV2!) {
    changeAccountSubjectAvatarV2(inputData: $inputData) {
      id: uid
      media {
        id: uid
        file_name
        file_path
        specific_prefix
        preSignedUrl
      }
    }
  }
`)

const updateAccountSubjectV2 = graphql(`
  mutation updateAccountSubjectV2($accountSubjectInput: AccountSubjectUpdateGraphqlV2!) {
    updateAccountSubjectV2(accountSubjectInput: $accountSubjectInput) {
      birthday
    }
  }
`)

const deleteAccountSubjectV2 = graphql(`
  mutation deleteAccountSubjectV2($accountSubjectUid: String!) {
    deleteAccountSubjectV2(accountSubjectUid: $accountSubjectUid)
  }
`)

const getDefaultAvatarsV2 = graphql(`
  query getDefaultAvatarsV2($query: DefaultAvatarsGraphql!) {
    getDefaultAvatarsV2(query: $query) {
      id: uid
      file_path
    }
  }
`)

interface NewSubject {
  name: string
  /** Birth or due date, as a picker gives it. */
  birthday: Date
  type: SubjectType
  /** Only of a pet. */
  petType?: PetType | null
  /** A photo on this device. */
  content?: string
  /** One of the default avatars. */
  mediaUid?: string | number | null
  /** Stays the same while the person corrects a name or a date. */
  draftId?: string
  /** Whether the form is still in front. Who has gone on to something else goes on with the child that is on screen. */
  isOpen?: () => boolean
}

type Creation = Promise<boolean | typeof ERROR_MESSAGE.STORAGE_FULL>

const creations = new Map<string, Creation>()

/** Children and pets: their names, dates and pictures. */
export const subjectProfiles = {
  /**
   * Creates a child or a pet with its Timeline and shows it. False means that there is none: whatever fails after the
   * creation leaves it in place. A full storage is told here. An impatient second tap waits for the first.
   */
  createTimeline(subject: NewSubject): Creation {
    const key = JSON.stringify(subject)
    const creation =
      creations.get(key) ??
      createSubject(subject)
        .catch(tellFullStorage)
        .finally(() => creations.delete(key))
    creations.set(key, creation)
    return creation
  },

  /** Gives the chosen avatar, or the place reserved for a photo. */
  async changeAccountSubjectAvatar({
    accountSubjectUid,
    mediaUid,
    photo,
    presignedUrlFlag,
  }: {
    accountSubjectUid: string
    mediaUid?: string
    photo?: string
    presignedUrlFlag?: boolean
  }) {
    if (!isInFirstRun(store.getState())) WorkflowRunner.run(['analytics', 'sendSessionId'])
    try {
      const picture = presignedUrlFlag ? { media: await pictureToCome(photo ?? '') } : { mediaUid }
      const inputData = { accountSubjectUid, ...picture }
      return (await request(changeAccountSubjectAvatarV2, { inputData })).changeAccountSubjectAvatarV2
    } catch (failure) {
      const error = tellFullStorage(failure)
      return error && { error }
    }
  },

  /** Gives the server's answer in `data`, or the empty text. */
  async updateBirthdayDate({ petType, ...subject }: AccountSubjectUpdateGraphqlV2 & { petType?: string }) {
    try {
      return { data: await request(updateAccountSubjectV2, { accountSubjectInput: { ...subject, pet_type: petType } }) }
    } catch {
      return ''
    }
  },

  async deleteAccountSubject({ accountSubjectUid }: { accountSubjectUid: string }) {
    try {
      return (await request(deleteAccountSubjectV2, { accountSubjectUid })).deleteAccountSubjectV2 || undefined
    } catch {
      return false
    }
  },

  async getDefaultAvatars() {
    try {
      const avatars = (await request(getDefaultAvatarsV2, { query: { take: 1000, skip: 0 } })).getDefaultAvatarsV2
      StateHelper.setIn(['defaultAvatars'], avatars)
      return avatars
    } catch {
      return undefined
    }
  },
}

/** Any other failure is told by the screen. */
function tellFullStorage(failure: unknown) {
  const error = knownFailure(failure, [ERROR_MESSAGE.STORAGE_FULL])
  if (error) storageFullPopUp()
  return error ?? false
}

async function createSubject({ name, birthday, type, petType, content, mediaUid, draftId, isOpen }: NewSubject) {
  const day = calendarDay(birthday)
  const accountSubjectInput = {
    type,
    name,
    birthday: day,
    pet_type: petType || undefined,
    mediaUid: mediaUid ? String(mediaUid) : undefined,
    media: content ? await pictureToCome(content) : undefined,
  }
  const [created] = await createOnce({
    items: [accountSubjectInput],
    drafts: draftId ? [draftId] : undefined,
    isWary: true,
    alike: ({ name, type, birthday }) =>
      store.getState().accountSubjects.flatMap((subject) => {
        const isSame = subject.name === name && subject.type === type
        return isSame && Date.parse(subject.birthday) === Date.parse(birthday) ? { ...subject, id: subject.uid } : []
      }),
    refresh: () => WorkflowRunner.run(['subjects', 'getSubjectsPaginated']),
    send: async () => [(await request(createNewAccountSubjectV4, { accountSubjectInput })).createNewAccountSubjectV4],
    async adopt({ id, timelineId }, _, corrected) {
      if (corrected) {
        const { media, mediaUid, ...details } = accountSubjectInput
        await request(updateAccountSubjectV2, { accountSubjectInput: { ...details, uid: id } })
        if (mediaUid) await subjectProfiles.changeAccountSubjectAvatar({ accountSubjectUid: id, mediaUid })
      }
      return { uid: id, timeline: { uid: timelineId }, media: content ? await placeForPhoto(id, content) : null }
    },
  })
  if (!created) return false

  const { uid, timeline, media } = created
  WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.Profile,
    params: { birthday: day, action: 'add', profile_type: type, pet_type: petType, name, subject_id: uid },
  })
  const hasPhoto = !!content && (await whileSignedIn(sendPicture(media, content)))
  const subjects = await whileSignedIn(WorkflowRunner.run(['subjects', 'getSubjectsPaginated']))
  const subject = subjects?.find((each) => each.uid === uid) ?? {
    uid,
    name,
    type,
    birthday: day,
    timelineId: timeline.uid,
    originalFilePath: media?.file_path ?? null,
  }
  if (isOpen?.() === false && store.getState().timelineId) return true
  const current = asCurrentSubject(subject)
  StateHelper.setAll({ ...current, ...(hasPhoto && { avatar: { file_path: content } }), petType: petType ?? null })
  return true
}

/** The place for the photo of a subject that is there already. */
async function placeForPhoto(accountSubjectUid: string, photo: string) {
  const answer = await subjectProfiles.changeAccountSubjectAvatar({ accountSubjectUid, photo, presignedUrlFlag: true })
  return answer && 'media' in answer ? answer.media : null
}
