/*
 * Plays one film under controls that fade in and out. `VideoPlayer` only counts attempts: taps on
 * the failure notice, the retries of `useRetry` and the address form the key of `Attempt`, so a
 * change in one of them mounts a new `Attempt` with fresh state. `Attempt` takes the state of
 * playback from `useFilm` and draws everything from it. A failure travels up through `onFail`, a
 * request to try again through `onRetry`.
 */
import { LinearGradient } from 'expo-linear-gradient'
import { type ReactNode, useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { LineIcon } from '@/components/icons/LineIcon'
import { PauseIcon } from '@/components/icons/player/PauseIcon'
import { PlayIcon } from '@/components/icons/player/PlayIcon'
import { Text } from '@/components/Text'
import { black, black50, HIT_SLOP, transparent, white, white20 } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { MediaFailed } from '@/components/widgets/MediaFailed'
import { Preloader } from '@/components/widgets/Preloader'
import { convertMsToMinutesSeconds } from '@/formats/duration'
import { useTranslation } from '@/localization/translate'
import { VideoView } from '@/platform/video/videoPlayer'
import { useRetry } from '@/platform/views/useRetry'
import { SeekBar } from './SeekBar'
import { useFilm } from './useFilm'

interface VideoPlayerProps {
  /** Of the film, where it plays at once. */
  address: string
  title: string
  onClose: () => void
  /** Stays below the controls when they go. */
  bottomButton?: ReactNode
}

/** Shows a film on the whole screen. A tap takes the controls away, and brings them back. */
export function VideoPlayer(props: VideoPlayerProps) {
  // Its number has no meaning beyond being new: each tap changes the key and so starts over.
  const [taps, setTaps] = useState(0)
  const [attempt, retry] = useRetry(props.address)
  return (
    <Attempt key={`${taps} ${attempt} ${props.address}`} {...props} onFail={retry} onRetry={() => setTaps(taps + 1)} />
  )
}

interface AttemptProps extends VideoPlayerProps {
  /** Lets it begin anew by itself where the connection was to blame. */
  onFail: () => unknown
  /**
   * Called by a tap on the failure notice. It changes the key directly, whatever `useRetry` has
   * decided.
   */
  onRetry: () => void
}

/**
 * The order of the views matters, since later ones lie above earlier ones: the pressable that
 * covers the film gets just the taps that nothing above it takes. After a failure such a tap can't
 * hide the controls, so the cross for closing stays within reach.
 */
function Attempt({ address, title, onClose, bottomButton, onFail, onRetry }: AttemptProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const film = useFilm(address)
  const [isInControl, setIsInControl] = useState(true)
  // `position` counts seconds: 75.8 is floored to 75 and handed to the clock as 75000 ms. With a
  // length of 120, a position of 30 puts the bar at 0.25, and one slightly past the end still
  // gives 1. While `duration` is 0 nothing is divided by it, and the bar is disabled at 0.
  const { isPlaying, isWaiting, hasEnded, hasFailed, isMuted, position, duration } = film

  // Whoever waits, or has seen it all, wants to know what can be done now.
  useEffect(() => {
    // This only brings the controls back and never hides them. It runs when one of the three flags
    // changes, so a tap can still put the controls away during a long wait.
    if (isWaiting || hasEnded || hasFailed) setIsInControl(true)
  }, [isWaiting, hasEnded, hasFailed])

  useWhenever([hasFailed], () => {
    // If this leads `useRetry` to a new attempt, the key changes and this whole component is
    // replaced, along with its failed state.
    if (hasFailed) onFail()
  })

  const toggle = () => {
    // After pausing the controls stay, as the next step is likely to need them. Playing hides them
    // at once to free the picture. The seek bar doesn't go through here: it pauses when a drag
    // starts and calls `playFrom` when it ends.
    if (isPlaying) return film.pause()
    film.play()
    setIsInControl(false)
  }

  // Hidden controls stay mounted at opacity 0, so that they can fade both ways.
  const fading = { ...fade, opacity: isInControl ? 1 : 0 }
  // Opacity alone would leave invisible buttons that still react. With 'none' a tap falls through
  // to the pressable over the film and brings the controls back. `aria-hidden` does the same
  // service for screen readers.
  const touches = isInControl ? 'auto' : 'none'
  // Shows what a tap will do, not what the film is doing.
  const Sign = isPlaying ? PauseIcon : PlayIcon
  return (
    <View style={styles.screen}>
      <VideoView player={film.player} nativeControls={false} contentFit="contain" style={styles.film} />
      <Pressable
        tabIndex={-1}
        accessible={false}
        testID="film"
        style={StyleSheet.absoluteFill}
        onPress={() => setIsInControl(hasFailed || !isInControl)}
      />
      {isWaiting && !hasFailed && (
        <View style={styles.waiting}>
          <Preloader showPreloader whitePreloader isConfined />
        </View>
      )}
      {hasFailed && <MediaFailed onPress={onRetry} />}
      <Animated.View style={[styles.shade, fading]}>
        <LinearGradient colors={shade} locations={shadeStops} style={StyleSheet.absoluteFill} />
      </Animated.View>
      <Animated.View style={[styles.top, fading]} pointerEvents={touches} aria-hidden={!isInControl}>
        <Header
          renderCross
          onPress={onClose}
          titleText={title}
          titleStyle={styles.title}
          buttonColor={white20}
          iconFill={white}
          outerStyle={styles.header}
          rightItem={
            <CustomPressable
              aria-label={t(isMuted ? 'viewerSoundOn' : 'viewerSoundOff')}
              buttonStyle={styles.sound}
              onPress={() => film.setMuted(!isMuted)}
            >
              <LineIcon name={isMuted ? 'mute' : 'sound'} color={white} />
            </CustomPressable>
          }
        />
      </Animated.View>
      {!hasFailed && (
        <Animated.View
          style={[styles.controls, { marginBottom: bottom + (bottomButton ? 80 : 30) }, fading]}
          pointerEvents={touches}
          aria-hidden={!isInControl}
        >
          <CustomPressable
            aria-label={t(isPlaying ? 'pauseRecording' : 'playFilm')}
            hitSlop={HIT_SLOP.small}
            buttonStyle={styles.side}
            onPress={toggle}
          >
            <Sign width={30} height={30} fill={white} />
          </CustomPressable>
          <SeekBar
            label={t('studioPlayerPosition')}
            value={duration ? Math.min(1, position / duration) : 0}
            disabled={!duration}
            onStart={film.pause}
            onEnd={film.playFrom}
          />
          <Text variant="semiBold12" style={styles.time}>
            {convertMsToMinutesSeconds(Math.floor(position) * 1000)}
          </Text>
        </Animated.View>
      )}
      {bottomButton && <View style={[styles.button, { marginBottom: bottom }]}>{bottomButton}</View>}
    </View>
  )
}

/** White signs are to be seen on a white picture, too. */
const shade = [black50, transparent, transparent, black50] as const
/**
 * Dark at the top edge, clear from 16% to 72% of the height, and darker again towards the bottom,
 * where the seek bar is.
 */
const shadeStops = [0, 0.16, 0.72, 1] as const

/**
 * Shared by the shade, the header and the lower controls, so that they come and go together within
 * 300 ms.
 */
const fade = { transitionProperty: 'opacity', transitionDuration: 300 } as const

/**
 * `shade` and `waiting` cover the whole screen and must let touches through, or the film below
 * couldn't be tapped. `button` isn't part of the fading, which is why the controls keep a margin
 * of 80 instead of 30 when there is one.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: black },
  film: { width: '100%', height: '100%' },
  shade: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  waiting: { ...StyleSheet.absoluteFill, pointerEvents: 'none' },
  top: { position: 'absolute', top: 0, left: 0, right: 0 },
  header: { backgroundColor: transparent },
  title: { color: white },
  sound: { width: 40, height: 40, borderRadius: 20, backgroundColor: white20 },
  controls: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: 0,
    flexDirection: 'row',
    alignItems: 'center',
    height: 50,
  },
  side: { width: 60, height: 44 },
  time: { width: 60, textAlign: 'center', fontVariant: ['tabular-nums'], color: white },
  button: { position: 'absolute', left: 15, right: 15, bottom: 10, alignItems: 'center' },
})
