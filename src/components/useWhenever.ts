import { type EffectCallback, useEffect, useEffectEvent } from 'react'

/**
 * Acts at first, and again whenever one of the reasons has changed, with what the component knows by then. What it gives
 * back undoes it before the next time. Use `useEffect` where everything that is used is a reason.
 */
export function useWhenever(reasons: readonly unknown[], act: EffectCallback) {
  const latest = useEffectEvent(act)
  // biome-ignore lint/correctness/useExhaustiveDependencies: who calls it names them
  useEffect(() => latest(), reasons)
}
