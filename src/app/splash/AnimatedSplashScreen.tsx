/*
 * Plays an animation over the start of the app, as a chain in which one stage sets off the next.
 * When the picture has loaded, begin loads the fonts, hides the system's splash and plays the
 * animation. Its finish sets isPlayed, which mounts the app beneath; when the screen is complete
 * the cover fades, and the end of the fade removes it.
 */
import { type PropsWithChildren, useCallback, useEffect, useRef, useState } from 'react'
import { AccessibilityInfo, StyleSheet, View } from 'react-native'
import { SplashAnimation } from '@/assets/animations/splash'
import { later, screenIsComplete } from '@/components/loading/later'
import { DeviceMetrics } from '@/components/tokens/metrics'
import { splashScreen } from '@/platform/app/splashScreen'
import { crashReporter } from '@/platform/services/crashReporter'
import { loadFonts } from '@/platform/text/fonts'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { FadingView } from '@/platform/views/FadingView'
import { SplashPicture } from '@/platform/views/SplashPicture'
import { useSplashPartner } from './useSplashPartner'

const SplashPartner = later(
  () => import('./SplashPartner'),
  'SplashPartner',
  null,
  () => null,
)
const fadeDuration = 800
const { width } = DeviceMetrics.screen

/** Takes over from the system's splash, plays, and fades away from the app that has mounted beneath it. */
export function AnimatedSplashScreen({ children }: PropsWithChildren) {
  const [isPlayed, setIsPlayed] = useState(false)
  // Separate from isGone, because the cover has to stay mounted while it fades: this flag starts
  // the fade, the other one ends it.
  const [isCovering, setIsCovering] = useState(true)
  const [isGone, setIsGone] = useState(false)
  const animation = useRef<AnimationHandle>(null)
  const partner = useSplashPartner()
  const remove = useCallback(() => setIsGone(true), [])

  useEffect(() => {
    if (isPlayed) screenIsComplete().then(() => setIsCovering(false))
  }, [isPlayed])

  const begin = async () => {
    // An error is reported and then passed over, since the app mounts only after the lines below
    // have run.
    try {
      await loadFonts()
      await splashScreen.hide()
    } catch (error) {
      crashReporter.message(`animatedSplashscreenError: ${JSON.stringify(error)}`, 'error')
    }
    // With reduced motion there is no animation whose finish could set isPlayed, so it is set
    // directly.
    if (await AccessibilityInfo.isReduceMotionEnabled()) setIsPlayed(true)
    else animation.current?.play()
  }

  return (
    <>
      {isPlayed && children}
      {!isGone && (
        <FadingView isShown={isCovering} duration={fadeDuration} onFaded={remove} style={styles.overlay}>
          <SplashPicture onLoadEnd={begin} />
          <AnimationView
            ref={animation}
            source={SplashAnimation}
            autoPlay={false}
            loop={false}
            onFinish={() => setIsPlayed(true)}
            style={styles.animation}
          />
          {!!partner && (
            <View style={styles.partner}>
              <SplashPartner partner={partner} />
            </View>
          )}
        </FadingView>
      )}
    </>
  )
}

/**
 * The animation is sized by the screen: a width of 436 gives a square of 436 / 2.18 = 200. The
 * zIndex keeps the cover above the app.
 */
const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, zIndex: 1, alignItems: 'center', justifyContent: 'center' },
  animation: { width: width / 2.18, height: width / 2.18, marginBottom: width / 2.65, marginTop: 1, marginRight: 1 },
  partner: { position: 'absolute', bottom: 100, left: 0, right: 0, alignItems: 'center' },
})
