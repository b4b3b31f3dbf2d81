/*
 * Shows one audio note as a page that starts its sound and animation when it comes to the front
 * and stops them when it leaves. Two kinds of focus are joined for this: that of the navigation
 * screen and that of the page within the viewer. The player hook owns the sound and its position,
 * and the wave player only shows them and reports touches back. The page's children sit below the
 * note and depend on the page's focus alone, so they stay mounted while another screen covers the
 * viewer.
 */
import { useIsFocused } from '@react-navigation/native'
import { type PropsWithChildren, useEffect, useEffectEvent, useRef } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { AudioNoteAnimation } from '@/assets/animations/audioNote'
import { AudioWavePlayer } from '@/components/audio/AudioWavePlayer'
import { useNotePlayer } from '@/components/audio/useNotePlayer'
import { Text } from '@/components/Text'
import { audioTileBg, bgDefault, DeviceMetrics, ELEMENTS_DIMENSIONS } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { useTranslation } from '@/localization/translate'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'

interface AudioNoteViewProps extends PropsWithChildren {
  /**
   * Both may be missing or null; a missing duration counts as 0.
   */
  route: { params: { link?: string | null; duration?: number | null } }
  /** Whether its page is the one in view. */
  isFocused: boolean
  subjectData?: { name?: string | null }
  /** Without it, what belongs to the page shows below the note while that is in view. */
  isOnlyContentMode?: boolean
  /**
   * Called for touches on the panel outside the player.
   */
  tap: () => void
}

/** A page of the viewers that plays an audio note by itself, for as long as it is in view. */
export function AudioNoteView({ route, isFocused, subjectData, isOnlyContentMode, tap, children }: AudioNoteViewProps) {
  const { link, duration } = route.params
  const { t } = useTranslation()
  const { top } = useSafeAreaInsets()
  // The hook has to stand first: after `isFocused &&` it would be skipped on some renders, which
  // React does not allow.
  const isInFront = useIsFocused() && isFocused
  const animation = useRef<AnimationHandle>(null)
  const uri = getCachedUrl(link ?? '')
  const { isPlaying, soundPosition, soundDuration, play, stop, seekStart, seekEnd } = useNotePlayer(uri, duration ?? 0)

  // As an effect event it calls the play and stop of the latest render, so these need not be
  // listed as dependencies and a new function does not restart the sound.
  const follow = useEffectEvent((isInFront: boolean) => {
    if (isInFront) play()
    else stop()
  })
  // The address is listed too, so that a note whose link changes while it is in front is played
  // from its new address.
  useWhenever([isInFront, uri], () => follow(isInFront))

  // The animation follows whether the page is in front, not whether the sound plays. The ref is
  // empty until the view is mounted, hence the optional calls.
  useEffect(() => {
    if (isInFront) animation.current?.resume()
    else animation.current?.pause()
  }, [isInFront])

  // What is left of the window for the panel when other content shows below it. With a window of
  // 800, a footer of 100 and a top inset of 40 this gives 580.
  const height = DeviceMetrics.window.height - ELEMENTS_DIMENSIONS.viewModeFooter - top - 80

  return (
    <View style={styles.page}>
      <Pressable
        accessible={false}
        tabIndex={-1}
        style={[styles.panel, isOnlyContentMode ? styles.whole : { height }]}
        onPress={tap}
      >
        <Text variant="bold16" style={styles.title}>
          {t('timelineAudioNote', { babyName: subjectData?.name ?? '' })}
        </Text>
        <AnimationView ref={animation} source={AudioNoteAnimation} autoPlay={isInFront} style={styles.animation} />
        {/* Touches of the player are no taps on the page. */}
        <Pressable accessible={false} tabIndex={-1}>
          <AudioWavePlayer
            isViewMode
            uri={uri}
            isFocused={isFocused}
            isPlaying={isPlaying}
            soundPosition={soundPosition}
            soundDuration={soundDuration}
            onPress={isPlaying ? stop : play}
            onSeekSliderValueChange={seekStart}
            onSeekSliderSlidingComplete={seekEnd}
          />
        </Pressable>
      </Pressable>
      {isFocused && !isOnlyContentMode && children}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: bgDefault },
  panel: { alignItems: 'center', justifyContent: 'center', backgroundColor: audioTileBg },
  whole: { flex: 1 },
  title: { width: '100%', marginTop: 20, paddingHorizontal: 20, textAlign: 'center' },
  animation: { width: DeviceMetrics.window.width - 110, height: DeviceMetrics.window.height / 3 },
})
