/*
 * Measures the window, the screen and what lies above the app, for a single reading or, by the
 * hook, for a width that stays current.
 */
import { Dimensions, StatusBar, useWindowDimensions } from 'react-native'
import { initialWindowMetrics } from 'react-native-safe-area-context'

interface Size {
  width: number
  height: number
}

export interface DeviceSize {
  window: Size
  screen: Size
  /** Unknown where the system reports no safe area. */
  topInset?: number
  /**
   * Zero where the system tells no height, as on an iPhone.
   */
  statusBar: number
}

export function deviceSize(): DeviceSize {
  // The window's measures are those from the app's start, where they are known.
  return {
    window: initialWindowMetrics?.frame ?? Dimensions.get('window'),
    screen: Dimensions.get('screen'),
    topInset: initialWindowMetrics?.insets.top,
    statusBar: StatusBar.currentHeight ?? 0,
  }
}

/** It follows the window. */
export const useWindowWidth = () => useWindowDimensions().width
