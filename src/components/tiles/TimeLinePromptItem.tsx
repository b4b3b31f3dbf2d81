/*
 * Draws a suggested card as a tile: a fixed line of text, a picture and the card's title. An
 * animation is preferred for the picture, and a cover image is used when there is none. Unlike the
 * post tiles it hands TileFrame its own press handler and no id, so the caller decides what a
 * press leads to.
 */
import { memo, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { Image } from '@/platform/views/Image'
import { isInFirstRun, useCustomSelector } from '@/store'
import { useLottieAnimation } from '../animation/useLottieAnimation'
import { Text } from '../Text'
import { FONT_MONTSERRAT } from '../tokens'
import type { GridItemStyle } from './gridPattern'
import { TileFrame } from './TileFrame'

interface TimeLinePromptItemProps {
  gridItemStyle: GridItemStyle
  title?: string
  /** Of the card's album. */
  color?: string
  animationUrl?: string | null
  /** The cover, for a card without an animation. */
  link?: string | null
  mimetype: string
  /**
   * Changes only the size and margins of the two texts. The size of the tile itself comes from
   * `gridItemStyle`.
   */
  isBigTile: boolean
  isDeleteMode?: boolean
  onPressPromptItem: () => void
}

/** Suggests a card of the albums among the posts. */
export const TimeLinePromptItem = memo(function TimeLinePromptItem(props: TimeLinePromptItemProps) {
  // The empty default keeps `charAt` and `slice` below working for a card without a title.
  const { gridItemStyle, title = '', color, animationUrl, link, mimetype, isBigTile, isDeleteMode } = props
  const { t } = useTranslation()
  // During the first run the tile is drawn as usual, but its press area is disabled.
  const isWaiting = useCustomSelector(isInFirstRun)

  // In delete mode the frame dims the tile and ignores a press, as it isn't marked selectable. A
  // `link` of any type but jpg or png isn't drawn, and the space for the picture stays empty. Only
  // the first letter of the title is changed: 'first steps' becomes 'First steps'.
  return (
    <TileFrame
      gridItemStyle={gridItemStyle}
      backgroundColor={color}
      label={`${t('timeLinePromptItemSubtitle')}: ${title}`}
      isDeleteMode={isDeleteMode}
      disablePress={isWaiting}
      onPress={props.onPressPromptItem}
    >
      <View testID="promptTile" style={styles.column}>
        <Text style={[styles.text, styles.small, isBigTile && styles.bigSubtitle]}>
          {t('timeLinePromptItemSubtitle')}
        </Text>
        <View style={styles.picture}>
          {animationUrl ? (
            <PromptAnimation address={animationUrl} />
          ) : (
            !!link &&
            ['jpg', 'png'].includes(mimetype) && (
              <Image source={link} accessibilityLabel="" contentFit="contain" style={styles.fill} />
            )
          )}
        </View>
        <Text numberOfLines={2} style={[styles.text, styles.title, isBigTile && styles.bigTitle]}>
          {title.charAt(0).toUpperCase() + title.slice(1)}
        </Text>
      </View>
    </TileFrame>
  )
})

/**
 * A component of its own because hooks can't be called conditionally: useLottieAnimation runs only
 * for cards that have an animation, and its ref belongs to the view mounted here.
 */
function PromptAnimation({ address }: { address: string }) {
  const animation = useRef<AnimationHandle>(null)
  useLottieAnimation(animation)
  return <AnimationView ref={animation} source={address} style={styles.fill} />
}

/**
 * The big variants come last in the style lists and so override the small sizes. `picture` may
 * shrink, which leaves room for the texts above and below it.
 */
const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'space-between', paddingTop: 8, paddingBottom: 4 },
  text: { textAlign: 'center', fontFamily: FONT_MONTSERRAT.BOLD },
  small: { fontSize: 11, lineHeight: 12 },
  bigSubtitle: { marginTop: 20, fontSize: 17, lineHeight: 17 },
  picture: { flexShrink: 1, width: '100%', height: '55%', paddingHorizontal: 10 },
  fill: { width: '100%', height: '100%' },
  /** Lines as high as the letters: whatever hangs below them would be cut off. */
  title: { marginTop: 4, paddingHorizontal: 4, fontSize: 12, lineHeight: 15 },
  bigTitle: { marginBottom: 18, fontSize: 17, lineHeight: 21 },
})
