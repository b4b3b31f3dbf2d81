import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import type { ButtonName } from '@/analytics/names'
import { rootNavigate } from '@/bridge/navigation'
import type { RootParams } from '@/bridge/routes'
import { store, WorkflowRunner } from '@/store'

interface Beginning {
  from: RootParams['TimelineShare']['from']
  /** What was pressed, if that is counted. */
  button?: ButtonName
  /** The one on screen unless another is named. */
  timelineId?: string
}

/** Begins an invitation to a Timeline. */
export function openInvitation({ from, button, timelineId = store.getState().timelineId ?? '' }: Beginning) {
  rootNavigate('TimelineShare', { from, timelineId })
  if (button) WorkflowRunner.run(['analytics', 'logButtonTap'], { button })
  logAppsflyerEvent(AppsflyerEvent.invite)
}
