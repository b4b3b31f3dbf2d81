/*
 * Lists, creates, changes and deletes groups of Timelines, and keeps the store in step with them.
 * A form passes through `inputOf` into a mutation, whose answer says where a new photo goes;
 * `avatarOf` sends it and decides which picture to show. Fetched lists pass through `storeGroups`,
 * which also updates or leaves the group on screen. Since photos take time to send, creation and
 * change look at the screen again afterwards, before they touch it.
 */
import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { createOnce } from '@/api/createOnce'
import { knownFailure } from '@/api/failures'
import type { ChangedGroupFragment, UpdateTimelineGroupGraphqlV2 } from '@/api/generated/graphql'
import { graphql, withFragments } from '@/api/graphql'
import { newestAnswer } from '@/api/newestAnswer'
import { whileSignedIn } from '@/api/session/logout'
import { ERROR_MESSAGE, everySubject, type RootState, StateHelper, store, type TimelineGroup } from '@/store'
import { pictureToCome, sendPicture } from '../pictures/pictureUpload'
import { asCurrentSubject } from './currentSubject'

const getTimelineGroupListV2 = graphql(`
  query getTimelineGroupListV2 {
    getTimelineGroupListV2 {
      id: uid
      media {
        id: uid
        local_path
        file_path
        original_filename
        mediaSizes {
          size_type
          file_path
        }
      }
      name
      timelines: relatedTimelines
    }
  }
`)

/**
 * Creation and change both answer with this shape, so `avatarOf` can take the group from either of
 * them.
 */
const changedGroup = graphql(`
  fragment ChangedGroup on ChangedTimelineGroup {
    id: uid
    name
    media {
      id: uid
      file_name
      file_path
      specific_prefix
      preSignedUrl
    }
  }
`)

const createTimelineGroupV2 = withFragments(
  graphql(`
    mutation createTimelineGroupV2($inputData: CreateTimelineGroupGraphqlV2!) {
      createTimelineGroupV2(inputData: $inputData) {
        ...ChangedGroup
      }
    }
  `),
  changedGroup,
)

const updateTimelineGroupV2 = withFragments(
  graphql(`
    mutation updateTimelineGroupV2($inputData: UpdateTimelineGroupGraphqlV2!) {
      updateTimelineGroupV2(inputData: $inputData) {
        ...ChangedGroup
      }
    }
  `),
  changedGroup,
)

const deleteTimelineGroupV2 = graphql(`
  mutation deleteTimelineGroupV2($groupUid: String!) {
    deleteTimelineGroupV2(groupUid: $groupUid) {
      uid
    }
  }
`)

interface GroupForm {
  groupName: string
  /** A photo on this device. */
  localUri?: string
  /**
   * The number 0 counts as no choice, because `inputOf` tests for truth; the text "0" would be
   * sent.
   */
  defaultAvatarId?: string | number
  timelines: string[]
}

/**
 * Turns a form into what both mutations take. A change adds only `groupUid` to it.
 */
async function inputOf({ groupName, localUri, defaultAvatarId, timelines }: GroupForm) {
  const cameraPhoto = localUri ? { ...(await pictureToCome(localUri)), local_path: localUri } : undefined
  return {
    name: groupName,
    timelines,
    defaultAvatarUid: defaultAvatarId ? String(defaultAvatarId) : undefined,
    cameraPhoto,
  }
}

const changeGroup = async (inputData: UpdateTimelineGroupGraphqlV2) =>
  (await request(updateTimelineGroupV2, { inputData })).updateTimelineGroupV2

/** What to show of a group from now on; nothing new when its photo did not arrive, now or with an earlier change. */
async function avatarOf({ media }: ChangedGroupFragment, localUri?: string) {
  // Without a new photo on this device, the picture is the one in the answer. Undefined means that
  // there is none to show, and the callers decide what that does to the screen.
  if (!localUri) return media?.file_path ? { file_path: media.file_path } : undefined
  return (await sendPicture(media, localUri)) ? { file_path: localUri } : undefined
}

const failureOf = (error: unknown) => knownFailure(error, [ERROR_MESSAGE.TIMELINE_NOT_EXIST])

/**
 * Lives as long as the module, so that overlapping calls of `getTimelineGroupList` share it. One
 * made for each call would have no other request to compare with.
 */
const keepNewest = newestAnswer()

/**
 * Groups of which nothing is left are not offered. Whoever looks at one, or at one that was deleted elsewhere, returns to
 * the last subject.
 */
function storeGroups(fresh: TimelineGroup[]) {
  const { groupsOfSubjectsId: shown, groupsOfSubjects: known, timelineId } = store.getState()
  const groupsOfSubjects = fresh.filter(({ timelines }) => timelines.length > 0)
  // The order counts here, too: the same groups in another order are stored anew. An equal list
  // leaves the store untouched, and with it the screen.
  if (isEqual(groupsOfSubjects, known)) return
  const isShown = ({ id }: TimelineGroup) => id === shown
  // Only a group that the former list had can be lost. With A and B known, B on screen and only A
  // fetched, B is lost. If B was not among the known ones, it has not been lost, and the screen
  // stays.
  const isLost = known?.some(isShown) && !groupsOfSubjects.some(isShown)
  // The store still holds the `timelineId` of the subject to return to. If no subject has it,
  // nothing is found, and `newsOfGroup` adds nothing as the group is missing.
  const subject = isLost && everySubject().find((each) => each.timelineId === timelineId)
  const news = subject ? asCurrentSubject(subject) : newsOfGroup(groupsOfSubjects.find(isShown), known?.find(isShown))
  // The list and what follows from it are set in one call, so that the screen is not left with a
  // group that the list no longer has.
  StateHelper.setAll({ groupsOfSubjects, ...news })
}

/** What another phone has changed about the group on screen. */
function newsOfGroup(group?: TimelineGroup, before?: TimelineGroup): Partial<RootState> {
  if (!group || !before) return {}
  const picture = group.media?.file_path
  const isNewPicture = picture !== before.media?.file_path
  // The avatar is left out while the path is the same, as it may be showing the local file of a
  // photo just sent. The name is set either way.
  return { baby_name: group.name, ...(isNewPicture && { avatar: { file_path: picture } }) }
}

/** Several Timelines, own and followed, looked at as one. */
export const timelineGroups = {
  async getTimelineGroupList() {
    try {
      await keepNewest(async () => (await request(getTimelineGroupListV2)).getTimelineGroupListV2, storeGroups)
      return true
    } catch {
      return false
    }
  },

  /**
   * Creates a group, and shows it unless its form has been left. Gives true, the text for a Timeline that has gone, or
   * nothing.
   */
  async createTimelineGroup({ draftId, isOpen, ...form }: GroupForm & { draftId?: string; isOpen?: () => boolean }) {
    try {
      const inputData = await inputOf(form)
      const [group] = await createOnce({
        items: [inputData],
        drafts: draftId ? [draftId] : undefined,
        isWary: true,
        // Groups are alike if they have the same name and the same Timelines in the same order:
        // ["a", "b"] does not match ["b", "a"].
        alike: ({ name, timelines }) =>
          (store.getState().groupsOfSubjects ?? []).filter(
            (group) => group.name === name && isEqual(group.timelines, timelines),
          ),
        refresh: timelineGroups.getTimelineGroupList,
        // One item goes in, so one group comes back in an array, to match `items`.
        send: async () => [(await request(createTimelineGroupV2, { inputData })).createTimelineGroupV2],
        adopt: ({ id }) => changeGroup({ ...inputData, groupUid: id }), // which reserves a place for its photo
      })
      if (!group) return undefined
      // The empty object matters: a new group without a picture must not keep the avatar of
      // whatever was on screen before.
      const avatar = (await whileSignedIn(avatarOf(group, form.localUri))) ?? {}
      // Asked only after the photo was sent, so leaving the form in the meantime counts. Without
      // `isOpen` the group is shown. The result is true in both cases, as the group exists.
      if (isOpen?.() ?? true) StateHelper.setAll({ avatar, baby_name: group.name, groupsOfSubjectsId: group.id })
      return true
    } catch (error) {
      return failureOf(error)
    }
  },

  /** Gives the same as its creation. */
  async updateTimelineGroup({ groupUid, ...form }: GroupForm & { groupUid: string }) {
    try {
      const group = await changeGroup({ ...(await inputOf(form)), groupUid })
      const avatar = await avatarOf(group, form.localUri)
      // Read after the photo was sent, because the screen and its avatar may have changed during
      // the wait.
      const state = store.getState()
      if (state.groupsOfSubjectsId !== groupUid) return true // something else is on screen by now
      // With no new picture to show, the present avatar stays.
      StateHelper.setAll({ filterTimeline: null, avatar: avatar ?? state.avatar, baby_name: group.name })
      return true
    } catch (error) {
      return failureOf(error)
    }
  },

  // Gives true, undefined if the answer has no uid, or false if the request failed. The store is
  // not changed here: the group leaves it with the next `getTimelineGroupList`, where
  // `storeGroups` also returns to a subject if that group was on screen.
  async deleteTimelineGroup({ groupUid }: { groupUid: string }) {
    try {
      return !!(await request(deleteTimelineGroupV2, { groupUid })).deleteTimelineGroupV2.uid || undefined
    } catch {
      return false
    }
  },
}
