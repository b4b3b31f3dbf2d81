/*
 * Draws one film as a wide card, or a card of the same size with a waiting animation while the
 * film has no address. On a finished film the picture lies lowest, a gradient over it, and the
 * controls on top. Playing and the menu are left to the parent, which gets the uid; sharing is
 * done here. The card takes single fields instead of the whole film, so memo can compare them one
 * by one.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { StudioGeneratingAnimation } from '@/assets/animations/waiting/studioGenerating'
import { FilmInTheMaking } from '@/components/art/studio/FilmInTheMaking'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { NewShare } from '@/components/icons/menu/NewShare'
import { ThreeDotsIcon } from '@/components/icons/menu/ThreeDotsIcon'
import { Text } from '@/components/Text'
import { black10, black50, btnDisabled, grdTransparentBlack, HIT_SLOP, textStyles, white } from '@/components/tokens'
import { useShare } from '@/components/useShare'
import { NewBadge } from '@/components/widgets/NewBadge'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { Image } from '@/platform/views/Image'
import type { StudioVideo } from '@/store'
import { PlayButton } from '../PlayButton'
import { CARD_BORDER_RADIUS, CARD_VERTICAL_SPACING, useCardsSizes } from '../useCardsSizes'

/**
 * A list that was loaded again brings new objects, but equal strings and numbers still count as
 * unchanged, so only the cards whose film did change are drawn again.
 */
interface VideoListItemProps extends Pick<StudioVideo, 'uid' | 'title' | 'thumbnailUrl' | 'videoUrl' | 'isSeen'> {
  /**
   * Gets the uid instead of the film, so one function can serve all cards; it should stay the same
   * between renders for memo to help.
   */
  onPlay: (uid: string) => void
  onMenuTap: (uid: string) => void
}

/** A film of the family, or the place where it will be once it is made. */
export const VideoListItem = memo(function VideoListItem(props: VideoListItemProps) {
  const { uid, title, thumbnailUrl, videoUrl, isSeen, onPlay, onMenuTap } = props
  const { t } = useTranslation()
  const { handleVideoShare } = useShare()
  const sizes = useCardsSizes()
  // At a width of 390 this is 360 by 262.8. Both kinds of card use it, so the list does not jump
  // when a film is finished.
  const card = { width: sizes.CARD_SIZE_VIDEO_LARGE_WIDTH, height: sizes.CARD_SIZE_VIDEO_LARGE_HEIGHT }
  // This must stay below the hooks: the same card gets its videoUrl later, and React fails when a
  // component runs more hooks than it did the time before.
  if (!videoUrl) return <InTheMaking {...card} />

  const share = () => handleVideoShare({ file_path: getCachedUrl(videoUrl), postId: 'studio_video', mediaId: uid })

  // Order is what stacks these: the image and the gradient both fill the card, and what follows
  // them is drawn above. The gradient changes only between 20% and 70% of the height, so the title
  // and the buttons stand on its final colour. The image has an empty label, as the title is there
  // as text.
  return (
    <View testID={`studio_video_${uid}`} style={[styles.card, card]}>
      <Image
        source={thumbnailUrl && getCachedUrl(thumbnailUrl)}
        accessibilityLabel=""
        contentFit="cover"
        style={StyleSheet.absoluteFill}
      />
      <LinearGradient colors={grdTransparentBlack} locations={[0.2, 0.7]} style={StyleSheet.absoluteFill} />
      <PlayButton name={title} size={sizes.CARD_PLAY_BUTTON_SIZE} onPress={() => onPlay(uid)} />
      <Text variant="bold16" numberOfLines={1} style={styles.title}>
        {title}
      </Text>
      <View style={styles.buttons}>
        <CustomPressable aria-label={t('Share')} hitSlop={beside} buttonStyle={styles.button} onPress={share}>
          <NewShare color={white} />
        </CustomPressable>
        <CustomPressable
          aria-label={t('moreOptionsFor', { name: title })}
          hitSlop={beside}
          buttonStyle={styles.button}
          onPress={() => onMenuTap(uid)}
        >
          <ThreeDotsIcon fill={white} />
        </CustomPressable>
      </View>
      <NewBadge showBadge={!isSeen} />
    </View>
  )
})

/**
 * Takes no uid and has no buttons: an unfinished film cannot be played, shared or opened in the
 * menu.
 */
function InTheMaking(card: { width: number; height: number }) {
  const { t } = useTranslation()
  return (
    <View style={[styles.card, card]}>
      <View style={StyleSheet.absoluteFill}>
        <FilmInTheMaking {...card} />
      </View>
      <View style={styles.row}>
        <AnimationView source={StudioGeneratingAnimation} style={styles.clock} />
        <Text variant="extraBold20" style={styles.making}>
          {t('studioYourMovies.itemPeloaderTitle')}
        </Text>
      </View>
      <Text variant="semiBold14" style={styles.soon}>
        {t('studioYourMovies.itemPeloaderSubTitle')}
      </Text>
    </View>
  )
}

/** Half of the way to its neighbour. */
const beside = { ...HIT_SLOP.regular, left: 5, right: 5 }

/**
 * The title may take 62% so that it ends before the buttons. On a card 360 wide it reaches 18 +
 * 223.2 = 241.2, and the buttons begin at 360 - 10 - 90 = 260. Making the buttons wider means
 * making the title narrower.
 */
const styles = StyleSheet.create({
  card: {
    marginTop: CARD_VERTICAL_SPACING,
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
    borderRadius: CARD_BORDER_RADIUS,
    backgroundColor: btnDisabled,
  },
  title: {
    position: 'absolute',
    bottom: 24,
    left: 18,
    maxWidth: '62%',
    color: white,
    textShadowColor: black50,
    textShadowRadius: 6,
  },
  buttons: { position: 'absolute', right: 10, bottom: 15, flexDirection: 'row', gap: 10 },
  button: { width: 40, height: 40, borderRadius: 20, backgroundColor: black10 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '90%' },
  clock: { width: 28, height: 28 },
  making: { flexShrink: 1, lineHeight: 24, color: white },
  soon: { ...textStyles.semiBold14, marginTop: 7, lineHeight: 18, textAlign: 'center', color: white },
})
