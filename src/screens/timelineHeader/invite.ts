import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { AnalyticsButtons } from '@/analytics/names'
import { rootNavigate } from '@/bridge/navigation'
import { store, WorkflowRunner } from '@/store'

/** Begins an invitation to the Timeline on screen, from its menu or from the reminder. */
export function invite(from: 'timeline' | 'popup') {
  rootNavigate('TimelineShare', { from, timelineId: store.getState().timelineId ?? '' })
  const button = from === 'popup' ? AnalyticsButtons.ButtonInvitePopUp : AnalyticsButtons.Invite
  WorkflowRunner.run(['analytics', 'logButtonTap'], { button })
  logAppsflyerEvent(AppsflyerEvent.invite)
}
