import { type AccountSubject, type FollowedSubject, may, type RootState } from '@/store'

/** To whose Timelines the user can add: the own subjects, then those of others who allow it. */
export const writableSubjects = (state: RootState): (AccountSubject | FollowedSubject)[] => [
  ...state.accountSubjects,
  ...state.followingAccountSubjects.filter(({ timelineId }) => may('update_timeline', timelineId)(state)),
]
