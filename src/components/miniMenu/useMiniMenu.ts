import { useState } from 'react'
import { useWhenever } from '../useWhenever'

/**
 * Whether a menu is open, and how its rows close it. `menu` goes to its `MiniMenuButton`. When `shownId` changes, something
 * else came into view: an open menu would act on it, so it closes.
 */
export function useMiniMenu(shownId?: string) {
  const [isOpen, setIsOpen] = useState(false)
  useWhenever([shownId], () => setIsOpen(false))

  /** Closes the menu, then acts: after a delay where a sheet opens, so that only one thing moves. */
  const afterClosing = (act: () => unknown, delay = 0) => {
    return () => {
      setIsOpen(false)
      if (delay) setTimeout(act, delay)
      else act()
    }
  }
  return { menu: { modalState: isOpen, setModalState: setIsOpen }, afterClosing }
}
