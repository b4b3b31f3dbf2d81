import { randomId } from '../randomId'
import { settings } from '../settings'
import type { PushData } from './pushData'

const tokenName = 'pushToken'
const launchName = 'notification'

interface Message {
  title: string
  body: string
  data?: PushData
}

let line: EventSource | undefined

/**
 * The page keeps a line open to the service. What arrives while nobody looks at the page becomes a notification of
 * the system; the service worker brings the page back when it is opened.
 */
function listen(token: string) {
  if (line && line.readyState !== EventSource.CLOSED) return // one that was refused once does not try again by itself
  line = new EventSource(`${settings.apiUrl}/push/${token}`)
  line.onmessage = async ({ data: text }) => {
    if (document.visibilityState === 'visible') return
    const { title, body, data }: Message = JSON.parse(text)
    const worker = await navigator.serviceWorker?.ready
    await worker?.showNotification(title, { body, data, icon: '/icon-192.png' }).catch(() => {}) // not allowed
  }
}

export const pushMessaging = {
  async token(): Promise<string> {
    const token = localStorage.getItem(tokenName) ?? randomId()
    localStorage.setItem(tokenName, token)
    listen(token)
    return token
  },

  async deleteToken() {
    localStorage.removeItem(tokenName)
    line?.close()
    line = undefined
  },

  onTokenRefresh: (_listener: (token: string) => void) => () => {},

  async clearShown() {
    const worker = await navigator.serviceWorker?.getRegistration()
    for (const notification of (await worker?.getNotifications()) ?? []) notification.close()
  },

  async initial(): Promise<PushData | undefined> {
    const launch = new URLSearchParams(location.search).get(launchName)
    if (!launch) return undefined
    history.replaceState(history.state, '', location.pathname)
    return JSON.parse(launch)
  },

  onOpened(listener: (data?: PushData) => void) {
    const tell = ({ data }: MessageEvent) => data?.type === launchName && listener(data.data)
    navigator.serviceWorker?.addEventListener('message', tell)
    return () => navigator.serviceWorker?.removeEventListener('message', tell)
  },
}
