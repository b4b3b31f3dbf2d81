import { useCallback, useLayoutEffect, useRef } from 'react'

/** The same function each time, doing what the latest one does: the items of a list are not drawn again for it. */
export function useStableCallback<Args extends unknown[], Result>(callback: (...args: Args) => Result) {
  const latest = useRef(callback)
  useLayoutEffect(() => {
    latest.current = callback
  })
  return useCallback((...args: Args) => latest.current(...args), [])
}
