/*
 * Shows a sound as a waveform with a play button and a time, and turns drags and arrow keys into
 * seek requests. It plays nothing itself: position and length come in as props, and the callbacks
 * tell the owner what to do. A shared value, `edge`, holds the width of the dark part; an effect
 * moves it with the props, and the drag writes it directly on the UI thread. During a drag
 * `touched` keeps the chosen point, so that the remaining time follows the finger.
 */
import { NavigationContext } from '@react-navigation/native'
import { use, useEffect, useState } from 'react'
import { type KeyDownEvent, StyleSheet, View } from 'react-native'
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { convertMsToMinutesSeconds, counterText } from '@/formats/duration'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { CustomPressable } from '../buttons/CustomPressable'
import { PauseIcon } from '../icons/player/PauseIcon'
import { PlayIcon } from '../icons/player/PlayIcon'
import { SvgComponent } from '../icons/player/SvgComponent'
import { Text } from '../Text'
import { DeviceMetrics, txtIcnDefault, white } from '../tokens'
import { type RecordingStatus, RecordingStatuses } from './recordingStatuses'
import { touchedFraction } from './seeking'

interface AudioWavePlayerProps {
  /** For a stored note: it fills the waveform with its whole length, and not with what may be recorded. */
  isViewMode?: boolean
  /**
   * Without it there is nothing to wind, and the button shows only while something plays.
   */
  uri?: string
  isPlaying: boolean
  /** Plays, or pauses. */
  onPress: () => void
  /** Milliseconds, like all times here. */
  soundPosition?: number
  /** Of the recording so far, while there is one. */
  soundDuration?: number
  recordingStatus?: RecordingStatus
  /** Whether the page of a stored note is in view. */
  isFocused?: boolean
  /**
   * Called once when a drag or key press begins to wind, before the chosen point is reported.
   */
  onSeekSliderValueChange: () => void
  /** Gets the chosen point as a part of the whole, from 0 to 1. */
  onSeekSliderSlidingComplete: (fraction: number) => void
}

/**
 * Width of the button column, and in view mode of an empty column on the right that keeps the
 * waveform centred.
 */
const side = 43
const besideCounter = 57
/** With the arrow keys. */
const keyStep = 0.1

/** A recording as a waveform that darkens as it is heard. Whoever shows it plays the sound. */
export function AudioWavePlayer(props: AudioWavePlayerProps) {
  const { isViewMode = false, uri, isPlaying, onPress, soundPosition = 0, soundDuration = 0 } = props
  const { recordingStatus, isFocused = false, onSeekSliderValueChange, onSeekSliderSlidingComplete } = props
  const { t } = useTranslation()
  // Read from the context, so the player also works outside a navigator, where this is undefined.
  const navigation = use(NavigationContext)
  const limit = useCustomSelector((state) => state.userLimitations?.audioSec ?? 10)
  const [touched, setTouched] = useState<number>()
  const isRecording = recordingStatus === RecordingStatuses.Recording
  // On a window 390 wide this gives 304 for a stored note and 290 beside the counter.
  const width = DeviceMetrics.window.width - side - (isViewMode ? side : besideCounter)
  // The milliseconds that the full waveform stands for. With a limit of 10 seconds, a recording of
  // 4000 fills 40 percent of it.
  const scale = isViewMode ? soundDuration : limit * 1000
  const isHeard = isViewMode ? isFocused : !isRecording
  // While recording the dark part shows the recorded length, otherwise the position. A stored note
  // out of view counts as 0.
  const reached = isRecording ? soundDuration : isHeard ? soundPosition : 0
  const edge = useSharedValue(0)

  useEffect(() => {
    cancelAnimation(edge)
    // A stored note of unknown length has a scale of 0, which must not be divided by.
    const target = scale ? Math.min(reached / scale, 1) * width : 0
    // Glides evenly to each newly reported position, but jumps back to the start at once.
    edge.value = reached ? withTiming(target, { duration: 500, easing: Easing.linear }) : 0
  }, [reached, scale, width, edge])

  /** The pages of a viewer stay where they are while somebody winds. */
  const holdPages = (isHeld: boolean) => {
    if (isViewMode) navigation?.setParams({ isSwipeDisabled: isHeld })
  }
  const finish = (fraction: number) => {
    setTouched(undefined)
    onSeekSliderSlidingComplete(fraction)
  }

  const drag = usePanGesture({
    enabled: !!uri && !isRecording && soundDuration > 0,
    minDistance: 3,
    // Fires at the touch, before the 3 points of movement that start a drag, so the viewer is held
    // in time. Gesture callbacks run on the UI thread, hence the scheduling for anything that
    // belongs to React.
    onBegin() {
      scheduleOnRN(holdPages, true)
    },
    onActivate() {
      scheduleOnRN(onSeekSliderValueChange)
    },
    onUpdate({ x }) {
      const fraction = touchedFraction(x, width, scale, soundDuration)
      // The fraction is a part of the sound, while the width stands for the whole scale. Half of
      // 4000 ms on a scale of 10000 and a width of 290 puts the edge at 58.
      edge.value = ((fraction * soundDuration) / scale) * width
      scheduleOnRN(setTouched, fraction)
    },
    // Comes only after a drag became active, so a mere tap does not seek.
    onDeactivate({ x }) {
      scheduleOnRN(finish, touchedFraction(x, width, scale, soundDuration))
    },
    // Runs however the gesture ends, also when it never became a drag, so the pages are released
    // again.
    onFinalize() {
      scheduleOnRN(holdPages, false)
    },
  })

  const windByKey = (event: KeyDownEvent) => {
    const step = { ArrowLeft: -keyStep, ArrowRight: keyStep }[event.nativeEvent.key]
    // Other keys have no step and keep their usual effect.
    if (!step || !uri || !soundDuration) return
    event.preventDefault()
    event.stopPropagation()
    onSeekSliderValueChange()
    // Kept within the sound: 9500 of 10000 ms plus one step would be 1.05 and becomes 1.
    onSeekSliderSlidingComplete(Math.min(Math.max(soundPosition / soundDuration + step, 0), 1))
  }

  // Only the clipping box changes its width; the dark waveform inside keeps the full width and so
  // matches the white one below.
  const heard = useAnimatedStyle(() => ({ width: edge.value }))
  // With a note of 20000 ms and the finger at 0.25, 15000 are left.
  const left = soundDuration - (touched === undefined ? soundPosition : touched * soundDuration)
  const Sign = isPlaying ? PauseIcon : PlayIcon

  return (
    <View style={styles.player}>
      <View style={styles.row}>
        <View style={[styles.side, { width: side }]}>
          {(isPlaying || !!uri) && (
            <CustomPressable
              aria-label={t(isPlaying ? 'pauseRecording' : 'playRecording')}
              hitSlop={reach}
              onPress={onPress}
            >
              <Sign width={30} height={30} fill={txtIcnDefault} />
            </CustomPressable>
          )}
        </View>
        <GestureDetector gesture={drag}>
          <View
            role="slider"
            aria-label={t('audioNote')}
            aria-valuemin={0}
            aria-valuemax={Math.round(soundDuration / 1000)}
            aria-valuenow={Math.round(soundPosition / 1000)}
            aria-valuetext={convertMsToMinutesSeconds(soundPosition)}
            tabIndex={uri ? 0 : -1}
            onKeyDown={windByKey}
            style={[styles.touchArea, { width }]}
          >
            <View style={[styles.wave, { width }]}>
              <SvgComponent fill={white} />
            </View>
            <Animated.View style={[styles.heard, heard]}>
              <View style={[styles.wave, { width }]}>
                <SvgComponent fill={txtIcnDefault} />
              </View>
            </Animated.View>
          </View>
        </GestureDetector>
        <View style={[styles.side, { width: isViewMode ? side : besideCounter }]}>
          {!isViewMode && (
            <Text variant="semiBold14" style={styles.time}>
              {counterText(isRecording || !soundPosition ? soundDuration : soundPosition)}
            </Text>
          )}
        </View>
      </View>
      {isViewMode && (
        <Text variant="semiBold14" style={[styles.time, styles.left]}>
          {convertMsToMinutesSeconds(Math.max(left, 0))}
        </Text>
      )}
    </View>
  )
}

/**
 * Nothing is added on the right, where the waveform takes touches of its own.
 */
const reach = { top: 15, bottom: 15, left: 10, right: 0 }

const styles = StyleSheet.create({
  player: { width: '100%', height: 150, justifyContent: 'center', overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center' },
  side: { alignItems: 'center' },
  touchArea: { height: 90, justifyContent: 'center', userSelect: 'none' },
  wave: { height: 45, alignItems: 'center', overflow: 'hidden' },
  heard: { position: 'absolute', left: 0, overflow: 'hidden' },
  time: { fontVariant: ['tabular-nums'], textAlign: 'center' },
  left: { position: 'absolute', left: 0, right: 0, bottom: 24 },
})
