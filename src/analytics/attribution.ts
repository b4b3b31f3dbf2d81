/*
 * Reports milestones to the attribution service and, under the same name, to the app's own
 * analytics. Some events have a second, regional name that is sent in addition.
 */
import { isInIsrael } from '@/platform/device/region'
import { attribution } from '@/platform/services/attribution'
import { settings } from '@/platform/settings'
import { analytics } from './analytics'

export const AppsflyerEvent = {
  signup: 'af_sign_up',
  signIn: 'af_sign_in',
  firstChild: 'af_first_child',
  firstCat: 'af_first_cat',
  firstDog: 'af_first_dog',
  firstOther: 'af_first_other',
  fiveSuccess: 'af_five_success',
  ftueComplete: 'af_ftue_complete',
  brisvalAdded: 'af_brisval_added',
  inviteReady: 'af_invite_ready2go',
  album: 'af_album',
  timeline: 'af_timeline',
  studio: 'af_studio',
  invite: 'af_invite',
  notifEnabled: 'af_notif_enabled',
} as const
type AppsflyerEvent = (typeof AppsflyerEvent)[keyof typeof AppsflyerEvent]

const regionalTwins: Partial<Record<AppsflyerEvent, `af_${string}`>> = {
  af_sign_up: 'af_sign_up_israel',
  af_ftue_complete: 'af_ftue_complete_israel',
  af_invite: 'af_invite_israel',
}

export function logAppsflyerEvent(name?: AppsflyerEvent) {
  if (!name) return
  const send = (eventName: `af_${string}`) => {
    attribution.logEvent(eventName)
    analytics.logEvent({ eventName })
  }
  if (settings.isProdEnv) send(name)
  // The region is asked only for events that have a twin. In production, an af_invite in Israel
  // makes four reports: af_invite and af_invite_israel, each to both services.
  const twin = regionalTwins[name]
  if (twin && isInIsrael()) send(twin)
}
