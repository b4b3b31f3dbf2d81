/*
 * Keeps one connection state for the whole app, fed by a first query and by the system's later
 * reports, and passes each report on to the listeners, among them the hook.
 */
import { addNetworkStateListener, getNetworkStateAsync, type NetworkState } from 'expo-network'
import { useSyncExternalStore } from 'react'

let connected = false
const listeners = new Set<() => void>()

function note({ isConnected, isInternetReachable }: NetworkState) {
  // Reachability that is still unknown doesn't count against a connection: only `false` does.
  connected = !!isConnected && isInternetReachable !== false
  for (const listener of listeners) listener()
}

// A failed query changes nothing, and the state waits for the next report.
getNetworkStateAsync().then(note, () => {})
addNetworkStateListener(note)

/** Whether the device reports a connection. Until it has reported anything, it does not. */
export const network = {
  isConnected: () => connected,
  listen(listener: () => void) {
    listeners.add(listener)
    return () => {
      listeners.delete(listener)
    }
  },
}

export const useIsConnected = () => useSyncExternalStore(network.listen, network.isConnected)
