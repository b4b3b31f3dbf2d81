import { useStore } from 'zustand'
import { createStore } from 'zustand/vanilla'
import { AnalyticsName } from '@/analytics/names'
import { inTurn } from '@/api/inTurn'
import { rootNavigate, rootReset } from '@/bridge/navigation'
import { inviteWarningModalPopUp } from '@/bridge/popUps'
import { showNotificationNativeAlert } from '@/deviceAccess/notifications'
import { t } from '@/localization/translate'
import { isAmidFirstRun, isInFirstRun, pendingLink, QueueVariant, StateHelper, store, WorkflowRunner } from '@/store'
import { setFTUEOnPause, setFTUESatus } from '@/workflows/account/firstRun'
import { showFirstSubject } from '@/workflows/account/firstSubject'
import { acceptInvite } from '@/workflows/people/acceptInvite'
import { dropInvite, getInviteData, inviteEvent, keepForSignIn, keepLink } from '@/workflows/people/waitingInvites'

/** Whom an invitation invites to see, and who has sent it. */
export interface InviteInfo {
  nickname: string
  /** The address of the child's picture; without one, the text "null". */
  uri: string
  babyName: string
}

/** What is shown of an invitation. `isUnanswered` says that the last try found no connection. */
type Step =
  | { name: 'none' }
  | { name: 'waiting'; token: string }
  | { name: 'unread'; token: string }
  | { name: 'invitation' | 'signUp'; token: string; info: InviteInfo; isUnanswered?: boolean }
  /** `next` is the one that waited already when this was said. */
  | { name: 'expired'; next?: string | null }
  | { name: 'refused'; text: string }
  | { name: 'accepted'; info?: InviteInfo }

interface Acceptance {
  step: Step
  isBusy: boolean
}

export const acceptance = createStore<Acceptance>(() => ({ step: { name: 'none' }, isBusy: false }))
export const useAcceptance = () => useStore(acceptance)
export type AcceptanceStep = Step

const show = (step: Step) => acceptance.setState({ step })
const tokenOnScreen = () => {
  const { step } = acceptance.getState()
  return 'token' in step ? step.token : undefined
}

/** What was said of an invitation stays until somebody has read it. */
const isNoticeShown = () => ['accepted', 'expired', 'refused'].includes(acceptance.getState().step.name)

/** Whoever opens the new link that they have asked for must not read that it has expired, too. */
const isNewLink = (token: string) => {
  const { step } = acceptance.getState()
  return step.name === 'expired' && step.next !== token
}

/** It names somebody, and a child: both belong to whoever was signed in. */
store.subscribe(({ authorized }, before) => {
  if (before.authorized && !authorized && isNoticeShown()) show({ name: 'none' })
})

/** One invitation is dealt with at a time. Another one that arrives meanwhile comes after it. */
const oneAfterAnother = inTurn()

async function busily(work: () => Promise<unknown>) {
  acceptance.setState({ isBusy: true })
  try {
    await work()
  } finally {
    acceptance.setState({ isBusy: false })
  }
}

/** Deals with the invitation that waits: the one somebody has signed in for, else the one whose link was just opened. */
export const takeUpInvitation = oneAfterAnother(async () => {
  const { authorized, ftueStatus } = store.getState()
  const token = waitingToken()
  if (!token || token === tokenOnScreen() || (isNoticeShown() && !isNewLink(token))) return
  // Somebody who has just signed in may be in the middle of a first run on another phone.
  if (authorized) await setFTUESatus(ftueStatus).catch(() => {})
  if (isAmidFirstRun(store.getState())) return putOff(token)

  if (authorized && token === store.getState().deepLinksQueue?.invite) {
    return busily(async () => {
      const info = await read(token)
      if (info) await accept(token, info)
    })
  }
  show({ name: 'waiting', token })
  const info = await read(token)
  if (info) show({ name: 'invitation', token, info })
})

/** Said once the old invitation was dropped. */
const expired = (): Step => ({ name: 'expired', next: waitingToken() })

function waitingToken() {
  const { authorized, deepLinksQueue, currentDeepLinkData } = store.getState()
  return (authorized && deepLinksQueue?.invite) || currentDeepLinkData?.inviteToken
}

/** Gives what the invitation says, or shows why it can't be read. Nothing comes of it when its sheet is closed meanwhile. */
async function read(token: string): Promise<InviteInfo | undefined> {
  const { step } = acceptance.getState()
  const { error, errorMessage, nickname = '', uri = '', babyName = '' } = await getInviteData(token)
  if (acceptance.getState().step !== step) return
  if (!error) return { nickname, uri, babyName }
  if (!errorMessage?.includes('expired')) {
    if (step.name !== 'unread') show({ name: 'unread', token })
  } else if (store.getState().authorized) {
    await accept(token) // refused as well, but whoever sees the child already is told so
  } else {
    await dropInvite(token)
    show(expired())
  }
}

/** The invitation waits on the device for another occasion. */
async function putBack(token: string) {
  await keepLink(inviteEvent(token))
  const { deepLinksQueue } = store.getState()
  StateHelper.setAll({
    currentDeepLinkData: null,
    ...(deepLinksQueue?.invite === token && { deepLinksQueue: { refInvite: deepLinksQueue.refInvite } }),
  })
}

/** Tells new parents that there is an invitation once they have finished. */
async function putOff(token: string) {
  await putBack(token)
  const { error, babyName = '', uri } = await getInviteData(token)
  if (error) return // it is shown at the end of the first run
  if (store.getState().popUpQueue.queue.some(({ variant }) => variant === QueueVariant.INVITE_WARING_MODAL)) {
    const params = { action: 'invite_bottom_sheet_shown', step: 6 }
    WorkflowRunner.run(['analytics', 'logEvent'], { eventName: AnalyticsName.Invite, params })
  } else {
    inviteWarningModalPopUp(babyName, uri?.includes('http') ? uri : undefined)
  }
}

async function accept(token: string, info?: InviteInfo) {
  const { step } = acceptance.getState()
  const { ftueStatus: before, timelineId } = store.getState()
  if (info && isInFirstRun(store.getState())) await setFTUEOnPause()
  let isAccepted = false
  const failure = await acceptInvite(token, {
    onDone() {
      isAccepted = true
    },
  })
  if (isAccepted) {
    // Whoever had nobody to look at was asked for a first child. The Timeline takes the place of that, behind the welcome.
    if (!timelineId) rootReset('Root')
    return show({ name: 'accepted', info })
  }
  if (!failure) return show({ name: 'none' }) // whoever accepted has signed out meanwhile
  StateHelper.setIn(['ftueStatus'], before)
  if (acceptance.getState().step !== step) return // somebody has closed it meanwhile
  if (!failure.isRefused) {
    return show(info ? { name: 'invitation', token, info, isUnanswered: true } : { name: 'unread', token })
  }
  await dropInvite(token)
  show(refusal(failure.message, info))
}

function refusal(message: string, info?: InviteInfo): Step {
  if (message.includes('expired')) return expired()
  if (message.includes('created by you')) return { name: 'refused', text: t('ownInviteAcceptError') }
  if (!message.includes('duplicating')) return { name: 'refused', text: t('OopsSomethingWentWrongPleaseTryAgain') }
  const { accountSubjectNickname, timelineUid } = recordIn(message)
  // Who taps an old invitation once more wants to see that child, not the one who was on screen last.
  if (timelineUid) WorkflowRunner.run(['subjects', 'switchToTimeline'], { timelineId: timelineUid })
  const userName = store.getState().nicknameData?.nickname ?? ''
  const babyName = accountSubjectNickname?.trim() || info?.babyName
  return { name: 'refused', text: t('allreadyHaveAccessToTimelineErrorMessage', { userName, babyName }) }
}

/** The server tells whom somebody follows already in a record behind the name of the error. */
function recordIn(message: string): { accountSubjectNickname?: string; timelineUid?: string } {
  try {
    return JSON.parse(message.slice(message.indexOf(': ') + 2))
  } catch {
    return {}
  }
}

/** The main button: accepts, or leads a visitor to the sign-up in two steps. */
export async function goOn() {
  if (!acceptance.getState().isBusy) await busily(oneAfterAnother(proceed))
}

async function proceed() {
  const { step } = acceptance.getState()
  if (step.name === 'unread') {
    await readAgain()
  } else if (step.name === 'invitation' && store.getState().authorized) {
    await accept(step.token, step.info)
  } else if (step.name === 'invitation') {
    await keepForSignUp(step.token)
    show({ ...step, name: 'signUp', isUnanswered: false })
  } else if (step.name === 'signUp') {
    await openSignUp(step)
  }
}

/** Without a press, it holds nobody up: whoever closes the invitation meanwhile, or opens another one, is done with it. */
export async function readAgain() {
  const { step } = acceptance.getState()
  if (step.name !== 'unread') return
  const info = await read(step.token)
  if (info) show({ name: 'invitation', token: step.token, info })
}

async function keepForSignUp(token: string) {
  keepForSignIn(token)
  StateHelper.setIn(['currentDeepLinkData'], null)
  await pendingLink.forget()
}

async function openSignUp(step: Extract<Step, { info: InviteInfo; token: string }>) {
  const { error, errorMessage } = await getInviteData(step.token)
  if (!error) {
    show({ name: 'none' })
    rootNavigate('SignUp', { acceptInvite: true })
  } else if (errorMessage?.includes('expired')) {
    await dropInvite(step.token)
    show(expired())
  } else {
    show({ ...step, isUnanswered: true })
  }
}

/**
 * Closes what is shown. An invitation that was declined is gone, one that could not be had comes back another time.
 * Who has no child or pet to look at makes one.
 */
export async function leave() {
  const { step } = acceptance.getState()
  show({ name: 'none' })
  if (step.name === 'waiting' || step.name === 'unread' || ('isUnanswered' in step && step.isUnanswered)) {
    await putBack(step.token)
  } else if ('token' in step) {
    await dropInvite(step.token)
  } else if (step.name === 'expired') {
    StateHelper.updateIn(['currentDeepLinkData'], (link) => ({ ...link, inviteExpired: true }))
  }
  const { authorized, accountSubjectsId } = store.getState()
  if (waitingToken()) takeUpInvitation()
  else if (authorized && !accountSubjectsId && !(await showFirstSubject())) {
    StateHelper.setIn(['isWithoutTimeline'], true)
    rootNavigate('AddBabyPet')
  }
}

const untilNotifications = 500

export function endCongratulation() {
  if (acceptance.getState().step.name !== 'accepted') return
  show({ name: 'none' })
  setTimeout(showNotificationNativeAlert, untilNotifications)
  takeUpInvitation()
}
