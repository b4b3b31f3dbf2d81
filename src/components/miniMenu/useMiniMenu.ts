import { useEffect, useState } from 'react'
import { useWhenever } from '../useWhenever'

/**
 * Whether a menu is open, and how its rows close it. `menu` goes to its `MiniMenuButton`. When `shownId` changes, something
 * else came into view: an open menu would act on it, so it closes.
 */
export function useMiniMenu(shownId?: string) {
  const [isOpen, setIsOpen] = useState(false)
  useWhenever([shownId], () => setIsOpen(false))
  /** In how many milliseconds it closes by itself. */
  const [leavesIn, setLeavesIn] = useState<number>()

  useEffect(() => {
    if (!isOpen) return setLeavesIn(undefined)
    if (!leavesIn) return
    const timer = setTimeout(() => setIsOpen(false), leavesIn)
    return () => clearTimeout(timer)
  }, [isOpen, leavesIn])

  /** Closes the menu, then acts: after a delay where a sheet opens, so that only one thing moves. */
  const afterClosing = (act: () => unknown, delay = 0) => {
    return () => {
      setIsOpen(false)
      if (delay) setTimeout(act, delay)
      else act()
    }
  }

  /** Acts at once, and closes the menu when what is seen of that in it is over. Until then its rows do nothing. */
  const beforeClosing = (act: () => unknown, duration: number) => () => {
    act()
    setLeavesIn(duration)
  }
  return { menu: { modalState: isOpen, setModalState: setIsOpen, isLeaving: !!leavesIn }, afterClosing, beforeClosing }
}
