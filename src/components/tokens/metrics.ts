import { PixelRatio } from 'react-native'
import { deviceSize } from '@/platform/device/deviceSize'

const { window, screen, topInset, statusBar } = deviceSize()

/** What the device measures, read once at start. Only the height of a browser's window changes later. */
export const DeviceMetrics = {
  window: topInset === undefined ? { width: window.width, height: window.height + statusBar } : window,
  screen,
  insets: { top: topInset ?? 0 },
  isSmallDevice: window.width <= 375,
  /** The height of the system's own navigation bar, 0 where there is none. */
  systemBottomNav: Math.max(0, screen.height - window.height - statusBar),
  statusBar,
  bottomNavHeight: 56,
}

/** Sizes that many screens share. */
export const ELEMENTS_DIMENSIONS = {
  buttonAndInputWidth: Math.round(screen.width * 0.9),
  buttonHeight: 55,
  inputHeight: 45,
  indicatorWidth: 35,
  indicatorHeight: 5,
  labelWidth: 74,
  labelMargin: 25,
  backNavigationButton: 40,
  headerHeight: 70,
  contentPickerSubHeaderHeight: 45,
  contentPickerHeaderHeight: 115 + DeviceMetrics.insets.top,
  viewModeFooter: 70 + DeviceMetrics.insets.top,
}

const scale = (factor: number) => (size: number) => Math.floor(PixelRatio.roundToNearestPixel(size * factor))

/** A size of the 375 by 812 design frame, as it is on this device. */
export const horizontalScale = scale(window.width / 375)
export const verticalScale = scale(window.height / 812)
