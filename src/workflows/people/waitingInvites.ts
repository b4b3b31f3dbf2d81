import { CustomDeepLinksCampaigns } from '@/platform/services/attribution'
import { type DeepLinkEvent, pendingLink, persist, type RootState, StateHelper, store, WorkflowRunner } from '@/store'

/*
 * Several invitations may be opened before one is dealt with, one for each child. The one that waits for the sign-in
 * stands in `deepLinksQueue`, the one on the screen in `currentDeepLinkData`, and the others follow them one by one.
 */

/** What an invitation says, or why it can't be read. */
export const getInviteData = (token: string) => WorkflowRunner.run(['subjects', 'getInviteInfo'], { token })

export const inviteEvent = (token: string): DeepLinkEvent => ({
  deepLinkStatus: 'FOUND',
  data: { campaign: CustomDeepLinksCampaigns.INVITE, deep_link_value: token },
})

export const campaignOf = ({ data }: DeepLinkEvent) => data?.campaign || data?.deep_link_sub1

export const onScreen = (token: string): RootState['currentDeepLinkData'] => ({
  inviteToken: token,
  detectedInvite: true,
})

/** Somebody who has agreed to an invitation signs in next. */
export function keepForSignIn(token: string) {
  const { deepLinksQueue, laterInvites } = store.getState()
  const others = laterInvites.filter((each) => each.token !== token)
  const isFirst = !deepLinksQueue?.invite || deepLinksQueue.invite === token
  StateHelper.setAll({
    deepLinksQueue: isFirst ? { ...deepLinksQueue, invite: token } : deepLinksQueue,
    laterInvites: isFirst ? others : [...others, { token, isAgreed: true }],
  })
  persist.flush()
}

/** Keeps a link through restarts. There is room for one: an invitation that was there goes on waiting behind it. */
export async function keepLink(event: DeepLinkEvent) {
  const before = await pendingLink.read()
  await pendingLink.keep(event)
  const token = before?.data?.deep_link_value
  if (!token || token === event.data?.deep_link_value || campaignOf(before) !== CustomDeepLinksCampaigns.INVITE) return
  StateHelper.updateIn(['laterInvites'], (later) =>
    later.some((each) => each.token === token) ? later : [...later, { token, isAgreed: false }],
  )
}

/** An invitation has been dealt with. The next one takes its place. */
export async function dropInvite(token: string) {
  const { authorized, deepLinksQueue: queue, currentDeepLinkData: opened, laterInvites } = store.getState()
  const later = laterInvites.filter((each) => each.token !== token)
  const next = later.find(({ isAgreed }) => isAgreed || !authorized)
  if (queue?.invite === token) {
    const deepLinksQueue = { refInvite: queue.refInvite, ...(next && { invite: next.token }) }
    StateHelper.setAll({ deepLinksQueue, laterInvites: later.filter((each) => each !== next) })
  } else {
    StateHelper.setIn(['laterInvites'], later)
  }
  if (opened?.inviteToken === token) StateHelper.setIn(['currentDeepLinkData'], null)
  if ((await pendingLink.read())?.data?.deep_link_value === token) await pendingLink.forget()
  openLaterInvite()
}

/** Puts the next invitation on the screen that nobody has answered yet, unless another one is there. */
export function openLaterInvite() {
  const { deepLinksQueue, currentDeepLinkData, laterInvites } = store.getState()
  const [next] = laterInvites
  if (!next || deepLinksQueue?.invite || currentDeepLinkData?.inviteToken) return
  StateHelper.setIn(['currentDeepLinkData'], onScreen(next.token))
}
