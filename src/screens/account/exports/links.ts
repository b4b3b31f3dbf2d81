import { store, type TimelineExport, WorkflowRunner } from '@/store'

/**
 * Both give whether the mail is under way. An answer can get lost after the service has acted: then the list, which is
 * loaded anew in any case, tells of it.
 */

/** Has a Timeline packed, and a link to it mailed. */
export async function requestLink({ id, requested_at }: TimelineExport) {
  const isDone = await WorkflowRunner.run(['media', 'exportTimelineAndSendLink'], { bulkDownloadSettingsUid: id })
  const now = await reloaded(id)
  return !!isDone || (!!now && now.requested_at !== requested_at)
}

/** Mails the latest link again. */
export async function resendLink({ id, link_sent_at }: TimelineExport) {
  const isDone = await WorkflowRunner.run(['media', 'resendBulkDownloadLink'], { bulkDownloadSettingsUid: id })
  const now = await reloaded(id)
  return !!isDone || (!!now && now.link_sent_at !== link_sent_at)
}

async function reloaded(id: string) {
  await WorkflowRunner.run(['media', 'getTimelinesToExport'])
  return store.getState().timeLinesToExport.find((timeline) => timeline.id === id)
}
