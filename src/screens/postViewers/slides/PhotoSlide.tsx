import { Image } from 'expo-image'
import { memo, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { CaptionViewMode } from '@/components/postSheets/CaptionViewMode'
import { bgDefault, black, DeviceMetrics, ELEMENTS_DIMENSIONS } from '@/components/tokens'
import { MediaFailed } from '@/components/widgets/MediaFailed'
import { mediaCache } from '@/platform/media/mediaCache'
import { Coming } from './Coming'
import { PinchZoomView } from './PinchZoomView'
import type { PageRoute } from './pageRoute'
import { StatusCorner, type StatusCornerProps } from './StatusCorner'
import { useVariant } from './useVariant'

/**
 * Whatever a slide doesn't take out by name goes on to `StatusCorner`, so new props there reach it
 * without a change here.
 */
export interface MediaSlideProps extends StatusCornerProps {
  route: PageRoute
  isFocused: boolean
  /** Nothing but the picture, on black. */
  isOnlyContentMode: boolean
  /** Raises the footer with the whole caption. */
  openModal: () => void
  tap: () => void
}

/**
 * `a.jpg` becomes `a_middle.jpg`. A link without `.jpg` comes back unchanged.
 */
const middle = (link: string) => link.replace('.jpg', '_middle.jpg')
/**
 * Worked out once, when the module loads, so it doesn't follow a window that is resized later.
 */
const room = DeviceMetrics.window.height - ELEMENTS_DIMENSIONS.headerHeight

/** A photo in a viewer. */
export const PhotoSlide = memo(function PhotoSlide(props: MediaSlideProps) {
  const { route, isFocused, isOnlyContentMode, openModal, tap, ...status } = props
  const { link, caption, albumTitle, albumImage } = route.params
  const { address, hasFailed, fail, tryAgain } = useVariant(link, middle)
  // Unset until the first load. Until then the image is transparent, since its layout can't be
  // chosen without its size.
  const [picture, setPicture] = useState<{ width: number; height: number }>()
  const [fraction, setFraction] = useState<number>()
  // On a slow line a neighbour waits for its turn, leaving the line to the photo in focus. Once
  // loaded it keeps its source, or it would vanish when the reader moves on.
  const source = isFocused || picture || !mediaCache.isLineSlow() ? address : undefined

  // A square counts as portrait: 1000 by 1000 passes. Before the size is known nothing does.
  const isPortrait = !!picture && picture.height >= picture.width
  /** A small one is as wide as the screen, a large one fills it. */
  const isSmall = isPortrait && picture.height <= room
  // A small portrait gets a box of its own proportions, so `cover` cuts nothing from it; a large
  // one covers the page and may lose its edges. Landscapes, and everything in content-only mode,
  // are shown whole.
  const fills = isPortrait && !isOnlyContentMode

  // The failure notice and the status corner lie beside the pressable, not in it, so pressing them
  // doesn't count as a tap on the page.
  return (
    <View style={[styles.slide, isOnlyContentMode && styles.dark]}>
      <Pressable tabIndex={-1} accessible={false} style={styles.whole} onPress={tap}>
        <PinchZoomView>
          <View style={styles.centre}>
            <Image
              source={source}
              accessibilityLabel={caption ?? ''}
              priority={isFocused ? 'high' : 'normal'}
              contentFit={fills ? 'cover' : 'contain'}
              style={[
                fills && isSmall ? [styles.wide, { aspectRatio: picture.width / picture.height }] : styles.whole,
                !picture && styles.unmeasured,
              ]}
              onLoad={({ source }) => setPicture({ width: source.width, height: source.height })}
              onLoadEnd={() => setFraction(1)}
              onProgress={({ loaded, total }) => setFraction(total ? loaded / total : undefined)}
              onError={fail}
            />
          </View>
        </PinchZoomView>
        {!!address && !hasFailed && fraction !== 1 && (
          <Coming kind="photo" link={link} fraction={fraction} hasRing={isFocused} />
        )}
      </Pressable>
      {hasFailed && <MediaFailed onPress={tryAgain} />}
      {!isOnlyContentMode && <StatusCorner {...status} />}
      {isFocused && !isOnlyContentMode && (
        <CaptionViewMode openModal={openModal} caption={caption} albumTitle={albumTitle} albumImage={albumImage} />
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  slide: { flex: 1, overflow: 'hidden', backgroundColor: bgDefault },
  dark: { backgroundColor: black },
  whole: { width: '100%', height: '100%', cursor: 'auto' },
  wide: { width: '100%' },
  /** On a slow phone it would be seen small first, and then jump to its size. */
  unmeasured: { opacity: 0 },
  centre: { flex: 1, justifyContent: 'center' },
})
