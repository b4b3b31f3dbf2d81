/*
 * Asks the browser for the connection at each call instead of keeping a state, and lets its own
 * events wake the listeners.
 */
import { useSyncExternalStore } from 'react'
import type { network as phoneNetwork } from './network'

export const network: typeof phoneNetwork = {
  isConnected: () => navigator.onLine !== false,
  listen(listener) {
    for (const event of ['online', 'offline']) addEventListener(event, listener)
    return () => {
      // Needs the same `listener` as above, or it would stay registered.
      for (const event of ['online', 'offline']) removeEventListener(event, listener)
    }
  },
}

export const useIsConnected = () => useSyncExternalStore(network.listen, network.isConnected)
