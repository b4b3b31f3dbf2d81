import { ftueSteps, linkingParamsKey, StateHelper, storageOfLinks, store, WorkflowRunner } from '@/store'
import { trackingFTUE } from '@/workflows/account/firstRun'

/** What an invitation's link brings, in the shape in which links wait for somebody to deal with them. */
export async function keepInvitation(token: string) {
  const link = { deepLinkStatus: 'FOUND', data: { campaign: 'invite', deep_link_value: token } }
  await (await storageOfLinks()).write(new Map([[linkingParamsKey, JSON.stringify(link)]]))
}

/** Gives true when the invitation had expired and was dropped. One that cannot be looked up counts as good. */
export async function dropExpiredQueuedInvite(token: string) {
  const info = await WorkflowRunner.run(['subjects', 'getInviteInfo'], { token })
  if (!info.errorMessage?.includes('expired')) return false
  await (await storageOfLinks()).write(new Map([[linkingParamsKey, undefined]]))
  StateHelper.updateIn(['deepLinksQueue'], (links) => links && { refInvite: links.refInvite })
  return true
}

/** What became of the invitation that brought somebody here. */
export async function checkInvitation() {
  const invite = store.getState().deepLinksQueue?.invite
  if (!invite) return 'none'
  return (await dropExpiredQueuedInvite(invite)) ? 'expired' : 'valid'
}

/** Whoever was invited to a Timeline does not have to make one first. */
export const setFTUEOnPause = () =>
  trackingFTUE(ftueSteps.STEP_START, { screenStatus: '', params: {}, ftueIsCompleted: false })
