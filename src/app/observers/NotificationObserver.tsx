import { useEffect } from 'react'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { useIsConnected } from '@/platform/device/network'
import { permissions } from '@/platform/device/permissions'
import type { PushData } from '@/platform/services/pushData'
import { pushMessaging } from '@/platform/services/pushMessaging'
import { StateHelper, store, useCustomSelector, WorkflowRunner } from '@/store'
import { openNotification } from './openNotification'

/** Keeps this device's address for notifications known to the server, and opens what a notification is about. */
export function NotificationObserver() {
  const isSignedIn = useCustomSelector((state) => !!state.access_token)
  const pushToken = useCustomSelector((state) => state.pushToken)
  const { state: appState } = useAppState()
  const isConnected = useIsConnected()
  const isObsolete = useCustomSelector((state) => state.isPushTokenObsolete && !state.access_token)

  useEffect(() => {
    if (isSignedIn && appState === 'active') register(pushToken)
  }, [isSignedIn, appState, pushToken])

  // Android can't without a connection: it is tried again with each that comes.
  useWhenever([isObsolete, appState, isConnected], () => {
    if (isObsolete) deleteToken()
  })

  useEffect(
    () =>
      pushMessaging.onTokenRefresh((token) => {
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

let deletion: Promise<void> | undefined

function deleteToken() {
  deletion = pushMessaging.deleteToken().then(
    () => StateHelper.setIn(['isPushTokenObsolete'], false),
    () => {},
  )
}

async function register(known: string | null) {
  const { status } = await permissions.check('notifications')
  if (status !== 'granted') return
  await deletion // or the new session would get the token that is about to go
  const token = await pushMessaging.token().catch(() => known)
  if (token && token !== known) WorkflowRunner.run(['pushes', 'savePushToken'], token)
}
