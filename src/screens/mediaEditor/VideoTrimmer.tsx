/*
 * Plays a video in a loop over the chosen range and cuts it to that range on Done. Player events
 * drive the rest: loading sets the first range, time updates move the hand and jump back to the
 * start, and play changes switch the icon. The range lives in a shared value for the trim bar,
 * with a copy in `shown` for the times above it. Dragging pauses the video and shows the moment
 * under the thumb.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { LineIcon } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { black50, textStyles, white } from '@/components/tokens'
import { passingName } from '@/platform/passingFiles'
import { useVideoPlayer, VideoView } from '@/platform/video/videoPlayer'
import { trimVideo } from '@/platform/video/videoTrim'
import type { ToolProps } from './MediaEditor'
import { ToolLayout } from './ToolLayout'
import { TrimBar } from './TrimBar'
import type { TrimRange } from './trimRange'

/** Chooses the part of a video that stays, and plays it over and over meanwhile. */
export function VideoTrimmer({ source, settings, onDone }: ToolProps) {
  // Without a limit this is infinity, so `Math.min` below picks the video's own length.
  const longest = settings.trim?.maximumDuration ?? Number.POSITIVE_INFINITY
  // Stays 0 until the video has loaded, which also keeps the trim bar away, as it divides by this.
  const [duration, setDuration] = useState(0)
  const [isPlaying, setIsPlaying] = useState(false)
  // Writing to a shared value renders nothing, so the times need this copy. Whoever changes
  // `range` has to set it too.
  const [shown, setShown] = useState<TrimRange>({ start: 0, end: 0 })
  const range = useSharedValue<TrimRange>({ start: 0, end: 0 })
  const time = useSharedValue(0)
  const player = useVideoPlayer(source, (player) => {
    player.timeUpdateEventInterval = 0.05
  })
  useEffect(() => player.play(), [player]) // a browser plays nothing before there is a view

  useEffect(() => {
    const loaded = player.addListener('statusChange', ({ status }) => {
      // The status can become ready more than once. An end other than 0 means the range is set
      // already, and the user's choice must not be overwritten.
      if (status !== 'readyToPlay' || range.value.end) return
      // With a limit of 30, a video of 75 seconds starts out with 0 to 30, and one of 20 seconds
      // with 0 to 20.
      range.value = { start: 0, end: Math.min(longest, player.duration) }
      setShown(range.value)
      setDuration(player.duration)
    })
    const moved = player.addListener('timeUpdate', ({ currentTime }) => {
      time.value = currentTime
      const { start, end } = range.value
      // A seek may land slightly early, so 0.3 seconds of leeway keep it from setting off another:
      // with a start of 5, playback at 4.8 goes on and at 4.6 jumps.
      const isOutside = currentTime >= end || currentTime < start - 0.3
      // Only while playing, or else looking at the end of the range during a drag would jump back
      // to its start. The check of `end` waits for the first range.
      if (end && player.playing && isOutside) player.currentTime = start
    })
    // A range that reaches the end of the video can finish before a time update notices, and the
    // player then has to be started again.
    const ended = player.addListener('playToEnd', () => {
      player.currentTime = range.value.start
      player.play()
    })
    const switched = player.addListener('playingChange', (event) => setIsPlaying(event.isPlaying))
    return () => {
      for (const subscription of [loaded, moved, ended, switched]) subscription.remove()
    }
  }, [player, longest, range, time])

  const toggle = () => {
    if (isPlaying) return player.pause()
    player.muted = false // a browser may have let it begin only without its sound
    player.play()
  }

  const lookAt = (moment: number) => {
    player.pause()
    player.currentTime = moment
    setShown(range.value)
  }

  const apply = async () => {
    player.pause()
    const { start, end } = range.value
    // An untouched range gives back the source itself, but only if the limit did not shorten it at
    // the start.
    if (start === 0 && end === duration) return { uri: source, hasChanges: false }
    return { uri: await trimVideo(source, start, end, `${passingName('imgly')}.mp4`), hasChanges: true }
  }

  const stage = (
    <Pressable style={styles.stage} onPress={toggle}>
      <View style={styles.video}>
        <VideoView player={player} nativeControls={false} contentFit="contain" style={styles.whole} />
      </View>
      {!isPlaying && (
        <View style={styles.play}>
          <LineIcon name="play" size={36} color={white} />
        </View>
      )}
    </Pressable>
  )

  return (
    <ToolLayout stage={stage} apply={apply} onDone={onDone}>
      <View style={styles.times}>
        <Text style={styles.time}>{clock(shown.start)}</Text>
        <Text style={[styles.time, styles.length]}>{clock(shown.end - shown.start)}</Text>
        <Text style={[styles.time, styles.end]}>{clock(shown.end)}</Text>
      </View>
      {duration > 0 && (
        <TrimBar source={source} duration={duration} longest={longest} range={range} time={time} onDrag={lookAt} />
      )}
    </ToolLayout>
  )
}

/**
 * Rounds down, so 75.9 gives 1:15. The three times are rounded separately and need not add up: 1.6
 * to 4.4 shows 0:01, 0:02 and 0:04.
 */
const clock = (seconds: number) => `${Math.floor(seconds / 60)}:${String(Math.floor(seconds % 60)).padStart(2, '0')}`

const styles = StyleSheet.create({
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  video: { ...StyleSheet.absoluteFill, padding: 20 },
  whole: { width: '100%', height: '100%' },
  play: {
    width: 72,
    height: 72,
    borderRadius: 36,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: black50,
  },
  times: { flexDirection: 'row', justifyContent: 'space-between' },
  time: { width: 60, ...textStyles.medium14, color: white },
  end: { textAlign: 'right' },
  length: { ...textStyles.bold16, textAlign: 'center' },
})
