import { AppsflyerEvent, logAppsflyerEvent } from '@/analytics/attribution'
import { logFacebookEvent } from '@/analytics/facebook'
import { FacebookAnalyticsName } from '@/analytics/names'
import { isRefusal } from '@/api/failures'
import { comeIn } from '@/api/session/leftBehind'
import { rootNavigate, rootReset, screenIsThere } from '@/bridge/navigation'
import { requestFailedPopUp } from '@/bridge/popUps'
import { getNotificationPermissionStatus } from '@/deviceAccess/notifications'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { languagesStorage } from '@/localization/languagesStorage'
import type { AppleCredential, GoogleAccount } from '@/platform/services/signInProvider'
import { LoginMethodEnum, persist, type RootState, StateHelper, store, WorkflowRunner } from '@/store'
import { setFTUEOnPause, setFTUESatus } from '@/workflows/account/firstRun'
import { firstSubjectParams } from '@/workflows/account/firstSubject'
import { asCurrentSubject } from '@/workflows/subjects/currentSubject'
import { getUpdatedPosts } from '@/workflows/updates'
import { forgetAccount, type Session, type SignedInUser, storeSession, storeUser } from './account'
import { checkInvitation } from './invitation'
import { login, readProfile } from './signIn'

/**
 * The ways into the app. Each signs in, brings what the first screen shows, and opens that screen. One that fails
 * says so and leaves nothing of the account on the device.
 */

/** What was refused was typed wrong. A failure says nothing of it. */
type Outcome = 'signedIn' | 'refused' | 'failed'

export async function signInWithEmail(email: string, password: string): Promise<Outcome> {
  try {
    const session = await login(email, password)
    storeSession(session, LoginMethodEnum.EMAIL)
  } catch (error) {
    return isRefusal(error) ? 'refused' : 'failed'
  }
  try {
    storeUser(await readProfile())
    const subject = await loadSubjects()
    if (subject) await loadPosts(subject) // the Timeline asks for what is missing
  } catch {
    forgetAccount()
    return 'failed'
  }
  logAppsflyerEvent(AppsflyerEvent.signIn)
  await openFirstScreen()
  return 'signedIn'
}

interface Newcomer {
  email: string
  password: string
  nickname: string
}

export async function registerWithEmail(newcomer: Newcomer): Promise<Outcome> {
  const invitation = await checkInvitation()
  const user = await WorkflowRunner.run(['signUp', 'registerNewUserWithEmail'], { data: newcomer, ...origins() })
  if (!user) {
    // An earlier try may have made the account although nobody heard of it.
    const outcome = await signInWithEmail(newcomer.email, newcomer.password)
    if (outcome === 'signedIn' || (outcome === 'refused' && user === null)) return outcome
    requestFailedPopUp()
    return 'failed'
  }

  logNewcomer()
  storeSession(user, LoginMethodEnum.EMAIL)
  storeUser(user)
  if (invitation === 'valid') await openInvitation()
  else openNewUserFlow()
  return 'signedIn'
}

export async function createGoogleAccount(userInfo: GoogleAccount) {
  const invitation = await checkInvitation()
  const user = await WorkflowRunner.run(['signUp', 'signUpWithGoogle'], { userInfo, ...origins() })
  return !!user && enter(user, { loginMethod: LoginMethodEnum.GOOGLE, invitation, asksForName: true })
}

type NamedAppleCredential = AppleCredential & { email: string }

/** The service decides whether somebody who comes this way is asked for a name. */
export async function createAppleAccount({ fullName, ...credential }: NamedAppleCredential, asksForName: boolean) {
  const invitation = await checkInvitation()
  const newcomer = { ...credential, nickname: fullName, ...origins() }
  const user = await WorkflowRunner.run(['signUp', 'signUpWithApple'], newcomer)
  return !!user && enter(user, { loginMethod: LoginMethodEnum.APPLE, invitation, asksForName })
}

const origins = () => ({ deepLinksQueue: store.getState().deepLinksQueue, language: languagesStorage.current() })

interface Way {
  loginMethod: NonNullable<RootState['loginMethod']>
  invitation: Awaited<ReturnType<typeof checkInvitation>>
  asksForName: boolean
}

/** A provider's account opens the one that belongs to it, or a new one. */
async function enter(
  user: SignedInUser & Session & { appEnterType?: string | null },
  { loginMethod, invitation, asksForName }: Way,
) {
  const isNew = user.appEnterType === 'signUp'
  if (isNew) logNewcomer()
  else logAppsflyerEvent(AppsflyerEvent.signIn)
  storeSession(user, loginMethod)
  storeUser(user)

  if (isNew && invitation === 'valid') {
    StateHelper.setIn(['isSocialConnected'], true)
    await openInvitation()
  } else if (isNew && invitation === 'none') {
    StateHelper.setAll({ isSocialConnected: true, isAppleOrGoogleSignUp: true })
    if (asksForName) openNameStep()
    else openNewUserFlow()
    getUpdatedPosts()
  } else {
    try {
      const subject = await loadSubjects()
      if (subject) await loadPosts(subject) // the Timeline asks for what is missing
    } catch {
      forgetAccount()
      return false
    }
    StateHelper.setIn(['isSocialConnected'], true)
    await openFirstScreen(asksForName && invitation === 'none')
  }
  return true
}

/** A new account waits for a name: somebody is known, but has not come in yet. */
export const isNamePending = ({ authorized, isSocialConnected }: RootState) => !authorized && isSocialConnected

function openNameStep() {
  persist.flush()
  rootReset('SignUpEmail', { appleOrGoogleSignUp: true })
}

export function enterWithName(name: string) {
  const nickname = name.trim()
  const { email, nicknameData } = store.getState()
  StateHelper.setAll({
    nicknameData: { nickname, isDefaultNickname: 0 },
    nicknameToReplace: nicknameData?.nickname ?? null,
    isAppleOrGoogleSignUp: true,
  })
  openNewUserFlow()
  WorkflowRunner.run(['media', 'updateUserProfile'], { email, nickname })
}

function logNewcomer() {
  logAppsflyerEvent(AppsflyerEvent.signup)
  logFacebookEvent({ eventName: FacebookAnalyticsName.CompleteRegistration })
}

/** Puts the first own subject on the screen, else the first one of somebody else. Gives its Timeline, if any. */
async function loadSubjects() {
  const [own, followed] = await Promise.all([
    WorkflowRunner.run(['subjects', 'getSubjectsPaginated']),
    WorkflowRunner.run(['subjects', 'getFollowingSubjectsPaginated']),
    WorkflowRunner.run(['subjects', 'getTimelineGroupList']),
    WorkflowRunner.run(['permissions', 'getPermissionsForUser']),
  ])
  // A list that is missing is not an empty one: somebody with children must not be asked for their first.
  if (!own || !followed) throw new Error('The subjects did not arrive')
  const subject = own[0] ?? followed[0]
  if (subject) StateHelper.setAll(asCurrentSubject(subject))
  return subject?.timelineId
}

async function loadPosts(timelineId: string) {
  await WorkflowRunner.run(['media', 'getAllPosts'], timelineId)
  await persist.writeAhead()
}

function authorize() {
  comeIn()
  persist.flush()
}

/**
 * Somebody without a subject makes the first one, or goes on with it, unless an invitation brings one. Who comes from a
 * provider may not have been asked for a name yet: the answer that made the account can have got lost.
 */
async function openFirstScreen(asksForName = false) {
  const { timelineId, deepLinksQueue } = store.getState()
  if (timelineId || deepLinksQueue?.invite) {
    authorize()
    await screenIsThere('Root')
    rootNavigate('Root', { shouldFetchData: true })
  } else {
    StateHelper.setIn(['isWithoutTimeline'], true) // which leaves them the way to their account
    await setFTUESatus(null).catch(() => {}) // another phone may have begun
    if (asksForName) return openNameStep()
    openNewUserFlow()
  }
  askForPermissions()
}

async function askForPermissions() {
  await requestMediaLibrary()
  await getNotificationPermissionStatus()
}

/** The invitation is accepted as soon as somebody is signed in. */
async function openInvitation() {
  authorize()
  await setFTUEOnPause()
}

function openNewUserFlow() {
  authorize()
  rootReset('AddBabyPet', firstSubjectParams(store.getState()) || undefined)
}
