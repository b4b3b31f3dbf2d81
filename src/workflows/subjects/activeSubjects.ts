import type { FeedContext } from '@/bridge/routeRecords'
import type { AccountSubject, RootState } from '@/store'

interface Subjects extends Pick<RootState, 'groupsOfSubjectsId' | 'groupsOfSubjects'> {
  listOfAllSubjects: AccountSubject[]
}

/** What the posts of a group need to know of those whose posts they are, by Timeline. */
export function getDataOfActiveSubjects({ groupsOfSubjectsId, groupsOfSubjects, listOfAllSubjects }: Subjects) {
  const group = groupsOfSubjects?.find(({ id }) => id === groupsOfSubjectsId)
  const groupData = group?.timelines.flatMap((id): NonNullable<FeedContext['groupData']> => {
    const subject = listOfAllSubjects.find(({ timelineId }) => timelineId === id)
    if (!subject) return []
    const { type, name, originalFilePath } = subject
    return [{ id, metaData: { type, avatar: { file_path: originalFilePath }, baby_name: name } }]
  })
  return { type: null, avatar: undefined, groupData }
}
