/*
 * Lays up to two single lines over the foot of a picture: the title of its album card on a blurred
 * band with the cover, and below it the caption on a plain ground. Both sit in one pressable, so a
 * press on either calls openModal; without that handler the press is disabled.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { FadeIn } from 'react-native-reanimated'
import { BlurContainer } from '@/platform/views/Blur'
import { Image } from '@/platform/views/Image'
import { Text } from '../Text'
import { bgDefault, white45 } from '../tokens'

interface CaptionViewModeProps {
  caption?: string | null
  /** The card that holds the item. */
  albumTitle?: string | null
  albumImage?: string | null
  /** Shows the whole caption. */
  openModal?: () => void
}

/** The first line of what is written about a picture, at its foot. */
export const CaptionViewMode = memo(function CaptionViewMode(props: CaptionViewModeProps) {
  const { caption, albumTitle, albumImage, openModal } = props
  // Empty texts count as missing too. A cover without a title shows nothing, as it is drawn only
  // along with the title.
  if (!caption && !albumTitle) return null

  return (
    <Animated.View entering={entering} style={styles.place}>
      <Pressable disabled={!openModal} tabIndex={-1} onPress={openModal}>
        {!!albumTitle && (
          <View>
            <BlurContainer intensity={40} tint="light" style={styles.band}>
              <Text variant="semiBold14" numberOfLines={1} style={[styles.line, styles.title]}>
                {albumTitle}
              </Text>
            </BlurContainer>
            <Image source={albumImage} accessibilityLabel="" contentFit="contain" style={styles.cover} />
          </View>
        )}
        {!!caption && (
          <Text variant="semiBold14" numberOfLines={1} style={[styles.line, styles.caption]}>
            {caption}
          </Text>
        )}
      </Pressable>
    </Animated.View>
  )
})

const entering = FadeIn.duration(150)

/**
 * The cover takes 95 + 35 = 130 from the end of the band, so the title's padding of 140 keeps 10
 * clear of it. Being 95 high on a band of 35, it stands 60 above the band.
 */
const styles = StyleSheet.create({
  place: { position: 'absolute', start: 0, end: 0, bottom: 0 },
  band: { backgroundColor: white45 },
  line: { height: 35, paddingVertical: 8, paddingHorizontal: 15, lineHeight: 18 },
  title: { paddingEnd: 140 },
  cover: { position: 'absolute', end: 35, bottom: 0, width: 95, height: 95 },
  caption: { backgroundColor: bgDefault },
})
