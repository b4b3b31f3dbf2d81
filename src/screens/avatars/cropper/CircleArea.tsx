/*
 * Draws a photo under a fixed circle and lets gestures move and zoom it. The shared zoom and the
 * place from `useCrop` drive the photo's transform, while the parent reads the cut through `ref`
 * when it needs it.
 */
import { type Ref, useEffect, useImperativeHandle, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { GestureDetector } from 'react-native-gesture-handler'
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated'
import { type crop, getImageStyles, getMaxImageScale, type Size } from '@/components/crop/geometry'
import { useCrop } from '@/components/crop/useCrop'
import { black25 } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { centre, frame, openingZoom, RADIUS } from './circle'

export interface CircleAreaRef {
  /** What lies in the circle. */
  part: () => ReturnType<typeof crop>
}

interface CircleAreaProps {
  ref: Ref<CircleAreaRef>
  picture: Size & { uri: string }
  onLoad: () => void
  onError: () => void
}

/** A photo that is moved and brought nearer beneath a circle. */
export function CircleArea({ ref, picture, onLoad, onError }: CircleAreaProps) {
  const { t } = useTranslation()
  // Worked out once per mount, so another `picture` needs a new mount to get its own layout.
  const [layout] = useState(() => getImageStyles(picture, RADIUS))
  const zoom = useSharedValue(1)
  // Never below the opening zoom: a largest image scale of 0.5 gives 0.75, so 1.2 holds, while 4
  // gives 6.
  const maxZoom = Math.max(openingZoom, 1.5 * getMaxImageScale(layout, picture))
  const { gestures, viewProps, place, part } = useCrop({ frame, centre, layout, zoom, maxZoom })
  // Without a dependency list the handle is renewed after each render, so `part` is never a stale
  // one.
  useImperativeHandle(ref, () => ({ part }))

  useEffect(() => {
    zoom.value = withTiming(openingZoom)
  }, [zoom])

  // Moving comes before scaling, so a shift of 30 stays 30 at zoom 2 instead of becoming 60.
  const photoStyle = useAnimatedStyle(() => ({
    transform: [{ translateX: place.value.x }, { translateY: place.value.y }, { scale: zoom.value }],
  }))

  return (
    <GestureDetector gesture={gestures}>
      <View {...viewProps} role="group" aria-label={t('ResizeAndPosition')} style={StyleSheet.absoluteFill}>
        <Animated.Image
          source={{ uri: picture.uri }}
          style={[
            styles.photo,
            layout,
            { left: centre.x - layout.width / 2, top: centre.y - layout.height / 2 },
            photoStyle,
          ]}
          onLoad={onLoad}
          onError={onError}
        />
        <View style={styles.circle} />
      </View>
    </GestureDetector>
  )
}

/**
 * On a window 400 wide the radius is 160, so the circle starts at 40 and is 320 across. Its wide
 * shadow dims what lies outside, and touches pass through it to the gestures.
 */
const styles = StyleSheet.create({
  photo: { position: 'absolute' },
  circle: {
    position: 'absolute',
    left: centre.x - RADIUS,
    top: centre.y - RADIUS,
    ...frame,
    borderRadius: RADIUS,
    boxShadow: `0 0 0 2000px ${black25}`,
    pointerEvents: 'none',
  },
})
