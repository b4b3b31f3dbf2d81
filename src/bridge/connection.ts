import { network } from '@/platform/device/network'

let hasAnswered = true

/** Whether the service has answered the latest request, be it with a failure of its own. */
export function noteAnswer(came: boolean) {
  hasAnswered = came
}

/** Whether there is a way to the service. On a train, a device is often connected to a network that leads nowhere. */
export const isOnline = () => network.isConnected() && hasAnswered
