import { pendingLink, StateHelper, store, WorkflowRunner } from '@/store'

/** Gives true when the invitation had expired and was dropped. One that cannot be looked up counts as good. */
export async function dropExpiredQueuedInvite(token: string) {
  const info = await WorkflowRunner.run(['subjects', 'getInviteInfo'], { token })
  if (!info.errorMessage?.includes('expired')) return false
  await pendingLink.forget()
  StateHelper.updateIn(['deepLinksQueue'], (links) => links && { refInvite: links.refInvite })
  return true
}

/** What became of the invitation that brought somebody here. */
export async function checkInvitation() {
  const invite = store.getState().deepLinksQueue?.invite
  if (!invite) return 'none'
  return (await dropExpiredQueuedInvite(invite)) ? 'expired' : 'valid'
}
