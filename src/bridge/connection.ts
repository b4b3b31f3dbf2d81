import { network } from '@/platform/device/network'

let hasAnswered = true
const listeners = new Set<() => void>()

function tellOfReturn() {
  hasAnswered = true
  for (const listener of listeners) listener()
}

network.listen(() => network.isConnected() && tellOfReturn())

/** Whether the service has answered the latest request, be it with a failure of its own. */
export function noteAnswer(came: boolean) {
  if (came && !hasAnswered) tellOfReturn()
  hasAnswered = came
}

/** Whether there is a way to the service. On a train, a device is often connected to a network that leads nowhere. */
export const isOnline = () => network.isConnected() && hasAnswered

/** Listens until the returned function is called. */
export function whenOnlineAgain(listener: () => void) {
  listeners.add(listener)
  return () => {
    listeners.delete(listener)
  }
}
