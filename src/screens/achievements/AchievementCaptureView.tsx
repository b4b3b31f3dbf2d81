/*
 * Draws a card of 375 by 375 to the left of the visible screen and turns it into a picture when
 * the parent asks through its ref. The parent calls take, which waits until the badge has loaded
 * or patience has run out and then hands the canvas to pictureOfView. The signal joins the two
 * sides: the image gives it, take waits for it. Once given it stays given, so a later take does
 * not wait for the badge again.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { type ComponentRef, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { Image, StyleSheet, View } from 'react-native'
import { TwinkleStarAnimation } from '@/assets/animations/celebration/twinkleStar'
import { StarBurst } from '@/components/art/achievements/StarBurst'
import { Text } from '@/components/Text'
import { white } from '@/components/tokens'
import { convertToCorrectLocations } from '@/formats/colors'
import { useTranslation } from '@/localization/translate'
import { sleep } from '@/platform/sleep'
import { AnimationView } from '@/platform/views/AnimationView'
import { pictureOfView } from '@/platform/views/pictureOfView'
import type { AccountAchievement } from '@/store'

export interface AchievementCapture {
  /** Gives the address of the picture once its badge is there, or nothing when none can be made. */
  take(): Promise<string | undefined>
}

/** The square picture with which somebody tells of an achievement. It is drawn beside the screen. */
export function AchievementCaptureView({ item, ref }: { item: AccountAchievement; ref: Ref<AchievementCapture> }) {
  const { gradient, thumbnail, name, shareAchievementText } = item
  const { t } = useTranslation()
  // The canvas has collapsable turned off, so that Android keeps a native view behind this ref.
  // Without one there would be nothing to take a picture of.
  const picture = useRef<ComponentRef<typeof View>>(null)
  // Passing signal itself as the initializer keeps one promise for as long as the component is
  // mounted. A new one on each render could leave take waiting for a promise that no image
  // resolves.
  const [badge] = useState(signal)

  useImperativeHandle(ref, () => ({
    async take() {
      await Promise.race([badge.given, sleep(patience)])
      // The ref is read after the wait, as the view can be unmounted meanwhile and the ref is null
      // then. That case and a failed capture both end as undefined, so callers have a single case
      // to handle.
      return picture.current ? pictureOfView(picture.current).catch(() => undefined) : undefined
    },
  }))

  // A single colour serves for both ends, and an empty list gives white twice, because the
  // gradient needs two colours.
  const [first = white, second = first] = gradient.colors
  return (
    <View style={styles.aside} aria-hidden>
      <View ref={picture} collapsable={false} style={styles.canvas}>
        <LinearGradient colors={[first, second]} locations={stops} style={StyleSheet.absoluteFill} />
        <Text variant="semiBold16" style={[styles.text, styles.spaced]}>
          {t('shareAchievementImageTitle')}
        </Text>
        <View style={StyleSheet.absoluteFill}>
          <StarBurst style={styles.burst} />
          <AnimationView source={TwinkleStarAnimation} progress={atItsLargest} style={[styles.star, styles.leftStar]} />
          <AnimationView
            source={TwinkleStarAnimation}
            progress={atItsLargest}
            style={[styles.star, styles.rightStar]}
          />
        </View>
        {/* Other pictures are kept where Android cannot copy them from. */}
        <Image
          source={{ uri: thumbnail }}
          resizeMode="contain"
          style={styles.badge}
          onLoadEnd={badge.give} // also when it cannot be loaded
        />
        <Text variant="bold24" style={styles.text}>
          {name}
        </Text>
        <Text variant="semiBold16" style={[styles.text, styles.spaced]}>
          {shareAchievementText}
        </Text>
        <Text variant="semiBold13" style={[styles.text, styles.footer]}>
          {t('shareAchievementImageFooter')}
        </Text>
      </View>
    </View>
  )
}

/** A moment that others can wait for. */
function signal() {
  // The Promise constructor runs its callback at once, so give is already the real resolve when
  // signal returns. Calling it more than once does no harm: a settled promise ignores it.
  let give = () => {}
  const given = new Promise<void>((resolve) => {
    give = resolve
  })
  return { given, give }
}

const stops = convertToCorrectLocations(['0%', '100%']) as [number, number]
const atItsLargest = 0.25
/** Without a connection to speak of, the picture is taken without its badge. */
const patience = 4000

/**
 * The badge measures 137 by 125, and its margins of 19 and 25 on either side fill that up to a
 * square of 175. The canvas hides what the enlarged burst draws beyond its edge.
 */
const styles = StyleSheet.create({
  aside: { position: 'absolute', top: 0, left: '-200%' },
  canvas: { width: 375, height: 375, alignItems: 'center', justifyContent: 'flex-end', overflow: 'hidden' },
  burst: { top: -20, transform: [{ scale: 1.4 }] },
  star: { position: 'absolute', width: 60, height: 60, opacity: 0.7 },
  leftStar: { left: 30, top: '28%' },
  rightStar: { right: 30, top: '40%' },
  badge: { width: 175 - 2 * 19, height: 175 - 2 * 25, marginHorizontal: 19, marginVertical: 25 },
  text: { width: '90%', color: white, textAlign: 'center' },
  spaced: { paddingTop: 10 },
  footer: { paddingTop: 20, paddingBottom: 10 },
})
