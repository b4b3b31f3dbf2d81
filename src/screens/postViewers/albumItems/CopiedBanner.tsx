/*
 * Shows a short message of success over the screen and calls `onGone` when its time is up. It
 * doesn't hide itself: the parent holds the state and has to stop rendering it then, which starts
 * the exit animation.
 */
import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import Animated from 'react-native-reanimated'
import { SlideIn300, SlideOut300 } from '@/components/animation/motion'
import { SuccessIcon } from '@/components/icons/SuccessIcon'
import { Text } from '@/components/Text'
import { floatingShadow, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

const shownFor = 3000

/** Tells that the item stands on the Timeline, too, and goes by itself. */
export function CopiedBanner({ onGone }: { onGone: () => void }) {
  const { t } = useTranslation()
  // A new `onGone` clears the timer and starts the full 3000 ms again, so the caller should pass a
  // stable function.
  useEffect(() => {
    const timer = setTimeout(onGone, shownFor)
    return () => clearTimeout(timer)
  }, [onGone])

  return (
    <Animated.View entering={SlideIn300} exiting={SlideOut300} role="status" aria-live="polite" style={styles.banner}>
      <SuccessIcon />
      <Text variant="semiBold14">{t('momentsGallerySuccessToasterText')}</Text>
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  banner: {
    position: 'absolute',
    top: 135,
    start: 17,
    end: 17,
    height: 50,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    borderRadius: 25,
    backgroundColor: white,
    boxShadow: floatingShadow,
  },
})
