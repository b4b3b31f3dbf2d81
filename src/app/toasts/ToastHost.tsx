import { type ComponentType, useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated, { Easing, Keyframe } from 'react-native-reanimated'
import { useStore } from 'zustand'
import { hideToast, type ShownToast, shownToasts, type ToastData, type ToastType } from '@/bridge/toasts'
import { DeviceMetrics, ELEMENTS_DIMENSIONS } from '@/components/tokens'
import {
  CopyToAlbumToast,
  ExtraToast,
  StudioStartUploadingToast,
  TimelineMultipleDeleteToast,
  TimelinePostEditedToast,
} from './toasts'

type RenderTypes = { [T in ToastType]: ComponentType<{ data: ToastData[T]; id: string }> }

const renderTypes: RenderTypes = {
  copyToAlbumToast: CopyToAlbumToast,
  timelinePostEditedToast: TimelinePostEditedToast,
  studioStartUploadingToast: StudioStartUploadingToast,
  timelineMultipleDeleteToast: TimelineMultipleDeleteToast,
  extraToast: ExtraToast,
}

/** Shows the toasts over everything else, each for its time. */
export function ToastHost() {
  const toasts = useStore(shownToasts)
  return toasts.map((toast) => <Toast key={toast.id} toast={toast} />)
}

function Toast({ toast }: { toast: ShownToast }) {
  const { id, type, data, placement } = toast
  const Content = renderTypes[type] as ComponentType<{ data: unknown; id: string }>
  const isTop = placement === 'top'

  useEffect(() => {
    const timer = setTimeout(() => hideToast(toast.id), toast.duration)
    return () => clearTimeout(timer)
  }, [toast]) // one that comes again has its whole time

  return (
    <Animated.View
      entering={isTop ? fromAbove.entering : fromBelow.entering}
      exiting={isTop ? fromAbove.exiting : fromBelow.exiting}
      role="status"
      aria-live="polite" // a role alone is not read out by Android
      pointerEvents="box-none" // among the styles, it does nothing for an animated view in a browser
      style={[styles.place, isTop ? styles.top : styles.bottom]}
    >
      <Content data={data} id={id} />
    </Animated.View>
  )
}

/** A short way, so that the eye can follow. */
function slide(distance: number) {
  const away = { opacity: 0, transform: [{ translateY: distance }] }
  const there = { opacity: 1, transform: [{ translateY: 0 }] }
  return {
    entering: new Keyframe({ 0: away, 100: { ...there, easing: Easing.out(Easing.cubic) } }).duration(300),
    exiting: new Keyframe({ 0: there, 100: away }).duration(200),
  }
}
const fromAbove = slide(-80)
const fromBelow = slide(80)

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, zIndex: 2, alignItems: 'center' },
  top: { top: ELEMENTS_DIMENSIONS.headerHeight + DeviceMetrics.statusBar + 20 },
  bottom: { bottom: 0 },
})
