import { t } from '@/localization/translate'
import {
  type AccountSubject,
  type FollowedSubject,
  StateHelper,
  store,
  type TimelineGroup,
  WorkflowRunner,
} from '@/store'
import { asCurrentSubject } from '@/workflows/subjects/currentSubject'
import { getUpdatedPosts, updateAlbums } from '@/workflows/updates'

/** Shows a child or pet everywhere in the app. Its posts are there already, its news follow. */
export function showSubject(subject: AccountSubject | FollowedSubject) {
  StateHelper.setAll(asCurrentSubject(subject))
  getUpdatedPosts() // open apps hear only of what is on screen
  updateAlbums()
}

/** Shows several Timelines as one. The last child or pet stays behind the group. */
export function showGroup(group: TimelineGroup) {
  StateHelper.setAll({
    groupsOfSubjectsId: group.id,
    avatar: { file_path: pictureOf(group) },
    baby_name: group.name,
    ownerName: store.getState().nicknameData?.nickname || t('ownCommentName'),
  })
  WorkflowRunner.run(['subjects', 'getTimelineGroupList'])
  getUpdatedPosts()
}

/** A photo that is still on its way can be seen on the phone that sends it. */
export const pictureOf = ({ media }: TimelineGroup) => media?.file_path || media?.local_path
