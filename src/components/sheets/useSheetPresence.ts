import { useCallback, useEffect, useEffectEvent, useRef, useState } from 'react'

interface Presence {
  /** Another one each time the sheet comes. */
  id: number
  /** False while it is leaving. */
  isShown: boolean
}

/** Whether a sheet is there. It can be called at any moment: one that is still leaving comes again when it is gone. */
export function useSheetPresence(onDismiss?: () => void, onClosing?: () => void) {
  const [presence, setPresence] = useState<Presence>()
  const latest = useRef<Presence>(undefined)
  const isWantedAgain = useRef(false)
  const waiting = useRef<(() => void)[]>([])

  const set = useCallback((next?: Presence) => {
    latest.current = next
    setPresence(next)
  }, [])

  const present = useCallback(() => {
    if (!latest.current) set({ id: Date.now(), isShown: true })
    else if (!latest.current.isShown) isWantedAgain.current = true
  }, [set])

  const tellOfClosing = useEffectEvent(() => onClosing?.())

  const dismiss = useCallback(async () => {
    isWantedAgain.current = false
    if (!latest.current) return
    if (latest.current.isShown) {
      set({ ...latest.current, isShown: false })
      tellOfClosing()
    }
    await new Promise<void>((resolve) => waiting.current.push(resolve))
  }, [set])

  const finish = useEffectEvent(() => {
    onDismiss?.()
    for (const resolve of waiting.current.splice(0)) resolve()
  })

  const leave = () => {
    if (!latest.current) return
    const isComing = isWantedAgain.current
    isWantedAgain.current = false
    set()
    finish()
    if (isComing) present()
  }

  // The screen may close before the sheet has gone.
  useEffect(
    () => () => {
      if (latest.current?.isShown === false) finish()
    },
    [],
  )

  return { presence, present, dismiss, leave }
}
