import { inTurn } from '@/api/inTurn'
import { isSubjectBegun, navigationRef, rootNavigate } from '@/bridge/navigation'
import { CustomDeepLinksCampaigns } from '@/platform/services/attribution'
import { type DeepLinkEvent, isAmidFirstRun, pendingLink, StateHelper, store } from '@/store'
import { campaignOf, keepLink, onScreen, openLaterInvite } from '@/workflows/people/waitingInvites'

const oneAfterAnother = inTurn()

/** Takes up a link that has just opened the app. It waits on the device until somebody has dealt with it. */
export const receiveDeepLink = (event: DeepLinkEvent) =>
  oneAfterAnother(async () => {
    if (event.deepLinkStatus !== 'FOUND' || !event.data) return
    // Kept until after the sign-out, it would count somebody who has an account as new.
    if (campaignOf(event) === CustomDeepLinksCampaigns.REF && store.getState().authorized) return
    await keepLink(event)
    follow(event)
  })()

/** Takes up what a restart or the first run has interrupted. */
export const replayDeepLink = oneAfterAnother(async () => {
  const event = await pendingLink.read()
  if (event?.deepLinkStatus !== 'FOUND') return isAmidFirstRun(store.getState()) ? undefined : openLaterInvite()
  const isInvitation = campaignOf(event) === CustomDeepLinksCampaigns.INVITE
  if (isInvitation && isAmidFirstRun(store.getState())) return
  follow(event)
  StateHelper.setIn(['updateInProgressSession'], '')
  if (!isInvitation) await pendingLink.forget()
})

function follow(event: DeepLinkEvent) {
  const token = event.data?.deep_link_value
  if (!token) return
  const campaign = campaignOf(event)
  if (campaign === CustomDeepLinksCampaigns.INVITE) openInvitation(token)
  if (campaign === CustomDeepLinksCampaigns.REF && !store.getState().authorized) {
    StateHelper.updateIn(['deepLinksQueue'], (links) => ({ ...links, refInvite: token }))
  }
}

/** Leads to where the invitation can be shown, and hands it over. An app that is still starting goes there by itself. */
function openInvitation(token: string) {
  const state = store.getState()
  if (state.currentDeepLinkData?.inviteToken === token) return
  if (!state.authorized) {
    const isWelcomeOpen = navigationRef.isReady() && hasRoute('Welcome')
    if (isWelcomeOpen) rootNavigate('Welcome')
  } else if (state.timelineId && !isAmidFirstRun(state) && !isSubjectBegun()) {
    rootNavigate('Timeline')
  }
  StateHelper.setIn(['currentDeepLinkData'], onScreen(token))
}

const hasRoute = (name: string) => !!navigationRef.getRootState()?.routes.some((route) => route.name === name)
