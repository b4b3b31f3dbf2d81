/*
 * Registers this device for pushes and passes opened notifications on to `openNotification`.
 * `register` runs when a signed-in app comes to the front and compares the service's token with
 * `pushToken` from the store, so only a different one is saved. The token is deleted when
 * authorization ends.
 */
import { useEffect, useRef } from 'react'
import { useAppState } from '@/platform/app/useAppState'
import { permissions } from '@/platform/device/permissions'
import { type PushData, pushMessaging } from '@/platform/services/pushMessaging'
import { store, useCustomSelector, WorkflowRunner } from '@/store'
import { openNotification } from './openNotification'

/** Keeps this device's address for notifications known to the server, and opens what a notification is about. */
export function PushNotifications() {
  const authorized = useCustomSelector((state) => state.authorized)
  const isSignedIn = useCustomSelector((state) => !!state.access_token)
  const pushToken = useCustomSelector((state) => state.pushToken)
  const { state: appState } = useAppState()
  const wasAuthorized = useRef(authorized)

  useEffect(() => {
    if (isSignedIn && appState === 'active') register(pushToken)
  }, [isSignedIn, appState, pushToken])

  useEffect(() => {
    // Only the step from authorized to not authorized counts: a start without a user finds the ref
    // false and deletes nothing.
    if (wasAuthorized.current && !authorized) pushMessaging.deleteToken().catch(() => {})
    wasAuthorized.current = authorized
  }, [authorized])

  useEffect(
    () =>
      pushMessaging.onTokenRefresh((token) => {
        // The listener is set up once, so it asks the store for the present state, not the first
        // render's.
        if (store.getState().authorized) WorkflowRunner.run(['pushes', 'savePushToken'], token)
      }),
    [],
  )

  useEffect(() => {
    const open = (data?: PushData) => data && openNotification(data)
    pushMessaging.initial().then(open)
    return pushMessaging.onOpened(open)
  }, [])

  return null
}

async function register(known: string | null) {
  const { status } = await permissions.check('notifications')
  if (status !== 'granted') return
  // A failed request falls back to the known token, which then counts as unchanged: nothing is
  // saved.
  const token = await pushMessaging.token().catch(() => known)
  if (token && token !== known) WorkflowRunner.run(['pushes', 'savePushToken'], token)
}
