/*
 * Lists, creates, changes and deletes groups of Timelines, where change and deletion apply to the
 * group whose id the store has as `groupsOfSubjectsId`. A form becomes mutation input in
 * `inputOf`, the answer tells `avatarOf` where to send a photo, and the outcome is written to the
 * store. Creation first lets `findOrCreate` look for a group that already matches the form, and
 * brings such a group up to date instead of making another.
 */
import isEqual from 'fast-deep-equal'
import { request } from '@/api/client'
import { knownFailure } from '@/api/failures'
import { findOrCreate } from '@/api/findOrCreate'
import { graphql } from '@/api/graphql'
import { ERROR_MESSAGE, StateHelper, store, type TimelineGroup } from '@/store'
import { pictureToCome, sendPicture } from './uploads/pictureUpload'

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

const createTimelineGroupV2 = graphql(`
  mutation createTimelineGroupV2($inputData: CreateTimelineGroupGraphqlV2!) {
    createTimelineGroupV2(inputData: $inputData) {
      id: uid
      name
      media {
        file_name
        specific_prefix
        id: uid
        file_path
        preSignedUrl
      }
    }
  }
`)

const updateTimelineGroupV2 = graphql(`
  mutation updateTimelineGroupV2($inputData: UpdateTimelineGroupGraphqlV2!) {
    updateTimelineGroupV2(inputData: $inputData) {
      id: uid
      name
      media {
        file_name
        specific_prefix
        id: uid
        file_path
        preSignedUrl
      }
    }
  }
`)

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
   * The number 0 counts as none in `inputOf`, which tests for truth.
   */
  defaultAvatarId?: string | number
  timelines: string[]
}

async function inputOf({ groupName, localUri, defaultAvatarId, timelines }: GroupForm) {
  const cameraPhoto = localUri ? { ...(await pictureToCome(localUri)), local_path: localUri } : undefined
  return {
    name: groupName,
    timelines,
    defaultAvatarUid: defaultAvatarId ? String(defaultAvatarId) : undefined,
    cameraPhoto,
  }
}

/**
 * Taken from the mutation's answer, so it follows the fields that the query text asks for.
 */
type ChangedGroup = Awaited<ReturnType<typeof changeGroup>>

const changeGroup = async (inputData: Awaited<ReturnType<typeof inputOf>> & { groupUid: string }) =>
  (await request(updateTimelineGroupV2, { inputData })).updateTimelineGroupV2

/** What to show of a group from now on; nothing new when its photo did not arrive. */
async function avatarOf({ media }: ChangedGroup, localUri?: string) {
  // Without a new photo this is an object even if the group has no picture. In
  // `updateTimelineGroup` it therefore replaces the avatar on screen; only a photo that was not
  // sent leaves that avatar as it is.
  if (!localUri) return { file_path: media?.file_path }
  return (await sendPicture(media, localUri)) ? { file_path: localUri } : undefined
}

const failureOf = (error: unknown) => knownFailure(error, [ERROR_MESSAGE.TIMELINE_NOT_EXIST])

/** Several Timelines, own and followed, looked at as one. */
export const timelineGroups = {
  // An empty list is a success, too: it is stored and gives true. Only a failed request, for which
  // `fetchGroups` gives undefined, leaves the store alone and gives false.
  async getTimelineGroupList() {
    const groups = await fetchGroups()
    if (groups) StateHelper.setIn(['groupsOfSubjects'], groups)
    return !!groups
  },

  /** Creates a group and shows it. Gives true, the text for a Timeline that has gone, or nothing. */
  async createTimelineGroup(form: GroupForm) {
    try {
      const inputData = await inputOf(form)
      // The ids known before the request are passed along with the means to fetch the list, so
      // that a group can be told from those that were there already. The same form gives the same
      // key.
      const { found, created } = await findOrCreate({
        key: JSON.stringify(form),
        known: (store.getState().groupsOfSubjects ?? []).map(({ id }) => id),
        list: fetchGroups,
        idOf: ({ id }) => id,
        // Timelines are compared in order: ["a", "b"] is not ["b", "a"].
        isIt: ({ name, timelines }) => name === form.groupName && isEqual(timelines, form.timelines),
        create: async () => (await request(createTimelineGroupV2, { inputData })).createTimelineGroupV2,
      })
      const id = found?.id ?? created?.id
      if (!id) return undefined
      // A group that was found gets the whole form once more. The answer to that change also has
      // the `media` that `avatarOf` needs to send the photo; a group just created brings its own.
      const group = created ?? (await changeGroup({ ...inputData, groupUid: id }))
      // An empty object clears the avatar of what was on screen before, if the photo of the new
      // group was not sent.
      const avatar = (await avatarOf(group, form.localUri)) ?? {}
      StateHelper.setAll({ filterTimeline: null, avatar, baby_name: group.name, groupsOfSubjectsId: id })
      return true
    } catch (error) {
      return failureOf(error)
    }
  },

  /** Changes the group on screen. Gives the same as its creation. */
  async updateTimelineGroup(form: GroupForm) {
    // Held from the start, because another group may come on screen during the requests. The
    // change still goes to this one, and the comparison below keeps its name and picture off the
    // other's screen.
    const groupUid = store.getState().groupsOfSubjectsId ?? ''
    try {
      const group = await changeGroup({ ...(await inputOf(form)), groupUid })
      const avatar = await avatarOf(group, form.localUri)
      // Has to be read after the last wait: both the comparison and the avatar to fall back on
      // need the present state.
      const state = store.getState()
      if (state.groupsOfSubjectsId !== groupUid) return true // something else has come on screen meanwhile
      StateHelper.setAll({ filterTimeline: null, avatar: avatar ?? state.avatar, baby_name: group.name })
      return true
    } catch (error) {
      return failureOf(error)
    }
  },

  /** Deletes the group on screen. */
  async deleteTimelineGroup() {
    // Gives true, undefined if the answer has no uid, or false if the request failed. The store
    // keeps the group and its place on screen until something else changes them.
    try {
      const groupUid = store.getState().groupsOfSubjectsId ?? ''
      return !!(await request(deleteTimelineGroupV2, { groupUid })).deleteTimelineGroupV2.uid || undefined
    } catch {
      return false
    }
  },
}

/**
 * Turns a failure into undefined, which callers can tell from an empty list. It may stand below
 * the methods that use it, since they run only after the module has been loaded.
 */
const fetchGroups = async (): Promise<TimelineGroup[] | undefined> =>
  (await request(getTimelineGroupListV2).catch(() => undefined))?.getTimelineGroupListV2
