import * as Notifications from 'expo-notifications'
import type { PushData } from './pushData'

type Stop = () => void

const isText = (entry: [string, unknown]): entry is [string, string] => typeof entry[1] === 'string'

/** On an iPhone, `data` holds only what Expo's own service sends. What others send stands in the payload. */
function dataOf(response: Notifications.NotificationResponse | null): PushData | undefined {
  if (!response) return undefined
  const { content, trigger } = response.notification.request
  const payload = trigger && 'payload' in trigger ? trigger.payload : undefined
  const texts = Object.entries({ ...payload, ...content.data }).filter(isText)
  return Object.fromEntries(texts) as PushData // what a newer service may add, `openNotification` ignores
}

/** Notifications from the service: the device's address for them, and the ones the person opens. */
export const pushMessaging = {
  token: async (): Promise<string> => String((await Notifications.getDevicePushTokenAsync()).data),

  deleteToken: () => Notifications.unregisterForNotificationsAsync(),

  onTokenRefresh(listener: (token: string) => void): Stop {
    const subscription = Notifications.addPushTokenListener(({ data }) => listener(String(data)))
    return () => subscription.remove()
  },

  /** Takes what the system still shows of them away. */
  clearShown: () => Notifications.dismissAllNotificationsAsync().catch(() => {}),

  /** The notification that started the app, if one did. */
  async initial(): Promise<PushData | undefined> {
    const response = Notifications.getLastNotificationResponse()
    Notifications.clearLastNotificationResponse() // Android would name it again when its last window was closed
    return dataOf(response)
  },

  onOpened(listener: (data?: PushData) => void): Stop {
    const subscription = Notifications.addNotificationResponseReceivedListener((response) => {
      Notifications.clearLastNotificationResponse()
      listener(dataOf(response))
    })
    return () => subscription.remove()
  },
}
