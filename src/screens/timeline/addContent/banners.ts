import type { AccountAchievement, RootState } from '@/store'
import { may, ownsTimeline } from '@/store'

/** Whether there may be banners: on one's own Timeline not before the first run is over. */
const showsBanners = (state: RootState) => !!state.ftueStatus?.payload?.ftueIsCompleted || !ownsTimeline()(state)

export const showsInviteBanner = (state: RootState) => showsBanners(state) && may('create_invitee')(state)

/** One of the achievements that are left to reach. */
export function chooseAchievement(state: RootState): AccountAchievement | undefined {
  const left = showsBanners(state) ? (state.achievements ?? []).filter(({ isDone }) => !isDone) : []
  return left[Math.floor(Math.random() * left.length)]
}

/** Its place on the screen that lists what is not claimed yet. */
export function placeOfAchievement({ achievements }: RootState, achievement: AccountAchievement) {
  const place = (achievements ?? []).filter(({ isClaimed }) => !isClaimed).indexOf(achievement)
  return place < 0 ? undefined : place
}
