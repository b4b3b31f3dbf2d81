/*
 * Starts and reports analytics sessions and gives the user's id to the services that count or
 * report by it. A change of user or a long absence starts a session; `sessionId` in the store then
 * decides whether one is reported or the prompts are refreshed. The time of leaving is kept in a
 * ref, and `sessionData` is emptied with each session begun here.
 */
import { useWhenever } from '@/components/useWhenever'
import '../workflows'
import { useEffect, useRef } from 'react'
import { AnalyticsName } from '@/analytics/names'
import { useAppState } from '@/platform/app/useAppState'
import { permissions } from '@/platform/device/permissions'
import { photoLibrary } from '@/platform/media/photoLibrary'
import { analyticsService } from '@/platform/services/analytics'
import { attribution } from '@/platform/services/attribution'
import { crashReporter } from '@/platform/services/crashReporter'
import { facebook } from '@/platform/services/facebook'
import { StateHelper, store, useCustomSelector, WorkflowRunner } from '@/store'

/**
 * In milliseconds, 900,000. A stay of exactly this length is already long enough, as the
 * comparison includes it.
 */
const newSessionAfter = 15 * 60 * 1000

/**
 * Keeps the analytics session: a new one begins with the app, with every change of user, and after a long stay in
 * the background.
 */
export function SessionsObserver() {
  const userId = useCustomSelector((state) => state.userId)
  const sessionId = useCustomSelector((state) => state.sessionId)
  const loginMethod = useCustomSelector((state) => state.loginMethod)
  const appState = useAppState()
  const backgroundedAt = useRef<number>(undefined)

  useEffect(() => {
    // This runs at mount as well, so a session begins even when nobody is signed in.
    startSession()
    if (userId) identify(userId)
  }, [userId])

  // Another way of signing in is reported too.
  useWhenever([sessionId, loginMethod], () => {
    if (sessionId) reportSession()
    else refreshPrompts()
  })

  useEffect(() => {
    if (appState.state !== 'active') {
      // Every state other than `active` writes the time anew, so the stay is counted from the last
      // such change.
      backgroundedAt.current = Date.now()
      return
    }
    // At the first run the app has not been away yet, and without a session there is none to
    // replace.
    if (!backgroundedAt.current || !store.getState().sessionId) return
    if (Date.now() - backgroundedAt.current >= newSessionAfter) {
      startSession()
      refreshPrompts()
      // Cleared, so that the same absence can't start a second session.
      backgroundedAt.current = undefined
    }
    forgetLostAlbum()
  }, [appState])

  return null
}

function startSession() {
  WorkflowRunner.run(['analytics', 'startNewSession'])
  StateHelper.setIn(['sessionData'], null)
}

function identify(userId: string) {
  analyticsService.setUserId(userId)
  attribution.setCustomerUserId(userId)
  facebook.setUserId(userId)
  crashReporter.setUser(userId)
}

/** The pickers open on the device album chosen last, unless it was renamed or deleted meanwhile. */
async function forgetLostAlbum() {
  const title = store.getState().sessionData?.lastUserAlbum?.title
  if (!title) return
  const albums = await photoLibrary.albums().catch(() => undefined)
  // When the library can't be read, `albums` is undefined and the choice is kept. An empty list
  // clears it, as no title matches.
  if (albums && !albums.some((album) => album.title === title))
    StateHelper.mergeIn(['sessionData'], { lastUserAlbum: null })
}

function refreshPrompts() {
  const { access_token, prompt, timelineId } = store.getState()
  if (access_token && prompt && timelineId) WorkflowRunner.run(['media', 'getPromptsByAgeCriteria'], { timelineId })
}

async function reportSession() {
  // The id in the store spares the question to the service. Without either, the session is not
  // reported.
  const appsflyerId = store.getState().appsflyerId ?? (await attribution.installationId().catch(() => null))
  if (!appsflyerId) return
  StateHelper.setIn(['appsflyerId'], appsflyerId)
  const [notifications, photos] = await Promise.all([permissions.check('notifications'), permissions.check('photos')])
  // Read only after the waits above, so the counts and the sign-in method are those of the moment
  // of sending.
  const { accountSubjects, followingAccountSubjects, invitees, loginMethod } = store.getState()
  WorkflowRunner.run(['analytics', 'logEvent'], {
    eventName: AnalyticsName.SessionStart,
    params: {
      appsflyer_id: appsflyerId,
      push_enabled: notifications.status === 'granted',
      library_access: photos.accessPrivileges ?? 'none',
      own_profiles_count: accountSubjects.length,
      following_profiles_count: followingAccountSubjects.length,
      pending_invites_count: invitees?.pendingInvitees.length ?? 0,
      login_method: loginMethod,
    },
  })
}
