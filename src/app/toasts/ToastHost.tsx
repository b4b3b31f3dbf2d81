import { type ComponentType, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { SlideInDown, SlideInUp, SlideOutDown, SlideOutUp } from 'react-native-reanimated'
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
  const { id, type, data, placement, duration } = toast
  const Content = renderTypes[type] as ComponentType<{ data: unknown; id: string }>
  const isTop = placement === 'top'

  useEffect(() => {
    const timer = setTimeout(() => hideToast(id), duration)
    return () => clearTimeout(timer)
  }, [id, duration])

  return (
    <View style={[styles.place, isTop ? styles.top : styles.bottom]}>
      <Animated.View
        entering={isTop ? SlideInUp : SlideInDown}
        exiting={isTop ? SlideOutUp : SlideOutDown}
        role="status"
      >
        <Content data={data} id={id} />
      </Animated.View>
    </View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, zIndex: 2, alignItems: 'center', pointerEvents: 'box-none' },
  top: { top: ELEMENTS_DIMENSIONS.headerHeight + DeviceMetrics.statusBar + 20 },
  bottom: { bottom: 0 },
})
