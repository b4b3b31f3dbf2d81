import { useNavigation } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { DeviceMetrics, ELEMENTS_DIMENSIONS } from '@/components/tokens'

/** The upload manager has covered the viewer by then. */
const untilCovered = 500

/** What lies around the pages of a viewer: its bars, which a tap takes away, and the footer that can be pulled up. */
export function useGalleryFrame() {
  const navigation = useNavigation()
  const { top, bottom } = useSafeAreaInsets()
  const [isOnlyContentMode, setIsOnlyContentMode] = useState(false)
  const [isRaised, setIsRaised] = useState(false)
  /** Until the footer comes, it is below the screen. */
  const footerPosition = useSharedValue(DeviceMetrics.window.height)
  const bar = Math.max(ELEMENTS_DIMENSIONS.viewModeFooter, ELEMENTS_DIMENSIONS.headerHeight + Math.max(top, bottom))

  return {
    isOnlyContentMode,
    /** Above and below the pages. */
    room: isOnlyContentMode ? 0 : bar,
    isRaised,
    setIsRaised,
    footerPosition,
    tap: useCallback(() => setIsOnlyContentMode((isOn) => !isOn), []),
    openModal: useCallback(() => setIsRaised(true), []),
    onUploadIconPress: useCallback(() => {
      navigation.navigate('UploadManagerScreen')
      setTimeout(() => setIsOnlyContentMode(false), untilCovered)
    }, [navigation]),
  }
}
