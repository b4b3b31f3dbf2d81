import { useEffect, useEffectEvent } from 'react'
import { Keyboard } from 'react-native'
import { hardwareBack } from '@/platform/input/hardwareBack'

interface Options {
  isOpen: boolean
  /** A sheet that holds a text field goes when the keyboard does. */
  closesWithKeyboard: boolean
  onBack: () => void
}

/** While a sheet is open, the back button concerns it alone and never leaves the screen below. */
export function useBottomSheetBackHandler({ isOpen, closesWithKeyboard, onBack }: Options) {
  const back = useEffectEvent(onBack)

  useEffect(() => {
    if (!isOpen) return
    return hardwareBack.listen(() => {
      back()
      return true
    })
  }, [isOpen])

  useEffect(() => {
    if (!isOpen || !closesWithKeyboard) return
    const subscription = Keyboard.addListener('keyboardDidHide', back)
    return () => subscription.remove()
  }, [isOpen, closesWithKeyboard])
}
