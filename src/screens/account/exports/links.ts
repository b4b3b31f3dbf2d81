import { instantOf } from '@/formats/dates'
import { store, type TimelineExport, WorkflowRunner } from '@/store'

/** What people are told: that a link is to come, or that it was mailed. */
export type Notice = 'requested' | 'resent'

/**
 * Both give nothing when it has failed. An answer can get lost after the service has acted: then the list, which is
 * loaded anew in any case, tells of it.
 */

/** Has a Timeline packed, and a link to it mailed. */
export async function requestLink({ id, requested_at }: TimelineExport): Promise<Notice | undefined> {
  const isDone = await WorkflowRunner.run(['media', 'exportTimelineAndSendLink'], { bulkDownloadSettingsUid: id })
  const now = await reloaded(id)
  return isDone || (now && now.requested_at !== requested_at) ? 'requested' : undefined
}

/** Mails the latest link again. While the Timeline is still being packed, its link is to come in any case. */
export async function resendLink({ id, link_sent_at }: TimelineExport): Promise<Notice | undefined> {
  const isDone = await WorkflowRunner.run(['media', 'resendBulkDownloadLink'], { bulkDownloadSettingsUid: id })
  const now = await reloaded(id)
  if (!isDone && (!now || now.link_sent_at === link_sent_at)) return undefined
  return now && !isPacked(now) ? 'requested' : 'resent'
}

const isPacked = ({ requested_at, link_sent_at }: TimelineExport) =>
  !!requested_at && !!link_sent_at && instantOf(link_sent_at) >= instantOf(requested_at)

async function reloaded(id: string) {
  await WorkflowRunner.run(['media', 'getTimelinesToExport'])
  return store.getState().timeLinesToExport.find((timeline) => timeline.id === id)
}
