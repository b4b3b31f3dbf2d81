/*
 * Shows a journal entry as a scrolling page of heading, text and square photo, or as the photo
 * alone on black. `useVariant` supplies the photo's address and is told when loading fails, and
 * the same image element serves both layouts. A press in either layout calls `tap`, and whoever
 * renders the view holds the mode that this changes.
 */
import { Image } from 'expo-image'
import { memo } from 'react'
import { Pressable, ScrollView, StyleSheet, View } from 'react-native'
import Animated, { Extrapolation, interpolate, type SharedValue, useAnimatedStyle } from 'react-native-reanimated'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CrossSmall } from '@/components/icons/CrossSmall'
import { CaptionViewMode } from '@/components/postSheets/CaptionViewMode'
import { Text } from '@/components/Text'
import { black, white, white20, white35 } from '@/components/tokens'
import { MediaFailed } from '@/components/widgets/MediaFailed'
import { markableText } from '@/platform/text/markableText'
import type { PageRoute } from './pageRoute'
import { useVariant } from './useVariant'

interface JournalViewProps {
  route: PageRoute
  /**
   * The photo alone, if there is one. An entry without a photo keeps its text and only loses the
   * album band.
   */
  isOnlyContentMode: boolean
  /** The upper edge of the footer: the page gives way a little when it rises. */
  scaleViewSharedValue?: SharedValue<number>
  /**
   * The album band is drawn for the page in focus only, so neighbours in a viewer don't show
   * theirs.
   */
  isFocused: boolean
  tap: () => void
}

/**
 * An address ending in `a.jpg` becomes `a_middle.jpg`; one without `.jpg` stays as it is.
 */
const middle = (link: string) => getCachedUrl(link).replace('.jpg', '_middle.jpg')

/** An entry of the journal in a viewer. */
export const JournalView = memo(function JournalView(props: JournalViewProps) {
  const { route, isOnlyContentMode, scaleViewSharedValue, isFocused, tap } = props
  const { caption, content, link, albumTitle, albumImage } = route.params
  // A missing link is passed on as it is, so `getCachedUrl` is only called here with a real one.
  const { address, hasFailed, fail, tryAgain } = useVariant(link && getCachedUrl(link), middle)

  // The scale follows the edge between 300 and 600 and is held at both ends: 450 gives 0.99, 700
  // gives 1. Without a shared value the edge counts as 0, so the page stays at 0.98.
  const scale = useAnimatedStyle(() => ({
    transform: [{ scale: interpolate(scaleViewSharedValue?.value ?? 0, [300, 600], [0.98, 1], Extrapolation.CLAMP) }],
  }))

  // It has no size of its own beyond `flex: 1`: in the page the square bounds it, on black it
  // takes the height left under the cross.
  const photo = <Image source={address} accessibilityLabel="" contentFit="cover" style={styles.photo} onError={fail} />

  // The cross has no handler, because the whole dark surface is the button. `link` is tested too,
  // or a text-only entry would turn into an empty black page.
  if (isOnlyContentMode && link) {
    return (
      <Pressable tabIndex={-1} accessible={false} style={styles.dark} onPress={tap}>
        <View style={styles.cross}>
          <CrossSmall stroke={white} />
        </View>
        {photo}
      </Pressable>
    )
  }
  // The pressable grows to the height of the page, so a tap below a short text counts as well. The
  // caption is already the heading, which is why the band gets only the album's title and image.
  // With an album title the content ends 35 higher, to scroll clear of the band.
  return (
    <View style={styles.slide}>
      <Animated.View style={[styles.slide, scale]}>
        <ScrollView
          style={styles.page}
          contentContainerStyle={[styles.filled, !!albumTitle && styles.aboveBand]}
          showsVerticalScrollIndicator={false}
        >
          <Pressable tabIndex={-1} accessible={false} style={styles.filled} onPress={tap}>
            <Text role="heading" variant="bold16" style={[styles.title, markableText]}>
              {caption}
            </Text>
            <Text variant="medium14" style={[styles.text, markableText]}>
              {content}
            </Text>
            {!!link && (
              <View style={styles.square}>
                {photo}
                {hasFailed && <MediaFailed onPress={tryAgain} />}
              </View>
            )}
          </Pressable>
        </ScrollView>
      </Animated.View>
      {isFocused && !isOnlyContentMode && <CaptionViewMode albumTitle={albumTitle} albumImage={albumImage} />}
    </View>
  )
})

const styles = StyleSheet.create({
  slide: { flex: 1, backgroundColor: white },
  page: { flex: 1, backgroundColor: white35 },
  filled: { flexGrow: 1, cursor: 'auto' },
  aboveBand: { paddingBottom: 35 },
  title: { marginTop: 20, minHeight: 40, marginHorizontal: 22, lineHeight: 19, textAlign: 'center' },
  /** A story begins where its language does. */
  text: { textAlign: 'auto', marginTop: 30, marginBottom: 50, marginHorizontal: 22, lineHeight: 20 },
  square: { width: '100%', aspectRatio: 1, marginVertical: 10 },
  photo: { flex: 1 },
  dark: { flex: 1, gap: 22, paddingTop: 52, paddingBottom: 100, backgroundColor: black, cursor: 'auto' },
  cross: {
    width: 40,
    height: 40,
    marginStart: 15,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 20,
    backgroundColor: white20,
  },
})
