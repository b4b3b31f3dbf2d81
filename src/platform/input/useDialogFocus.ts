import type { ComponentRef, RefObject } from 'react'
import type { View } from 'react-native'

/** A phone's screen reader stays in a dialog by itself. */
export function useDialogFocus(_view: RefObject<ComponentRef<typeof View> | null>, _isOpen = true) {}
