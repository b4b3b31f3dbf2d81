import { type AccountSubject, WorkflowRunner } from '@/store'
import { changeSubjectAvatar } from '@/workflows/pictures/avatars'
import { changeOwnSubject } from '@/workflows/subjects/lostSubjects'
import type { ChosenPicture } from './ownPicture'

/**
 * Changes the picture of a child or pet, whoever is on screen by then. Gives whether that worked, or nothing when a full
 * storage has been told of.
 */
export async function saveSubjectPicture(
  subject: AccountSubject,
  { image, id }: ChosenPicture,
  isWanted?: () => boolean,
): Promise<boolean | undefined> {
  const picture = id ? await chooseDefault(subject.uid, id) : await changeSubjectAvatar({ image, subject, isWanted })
  if (!picture) return false
  if ('error' in picture) return undefined
  changeOwnSubject(subject.uid, { originalFilePath: picture.file_path })
  WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated'])
  WorkflowRunner.run(['subjects', 'getSubjectsPaginated'])
  return true
}

async function chooseDefault(accountSubjectUid: string, mediaUid: string) {
  const answer = await WorkflowRunner.run(['media', 'changeAccountSubjectAvatar'], { accountSubjectUid, mediaUid })
  return answer && 'media' in answer ? answer.media : answer
}
