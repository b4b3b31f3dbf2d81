import { useIsFocused } from '@react-navigation/native'
import { memo, useEffect, useEffectEvent, useRef, useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { bgDefault, black, DeviceMetrics, ELEMENTS_DIMENSIONS, white, white20 } from '@/components/tokens'
import { useWhenever } from '@/components/useWhenever'
import { MediaFailed } from '@/components/widgets/MediaFailed'
import { useTranslation } from '@/localization/translate'
import { files } from '@/platform/files'
import { mediaCache } from '@/platform/media/mediaCache'
import { followPlayer } from '@/platform/video/followPlayer'
import { useVideoPlayer, VideoView } from '@/platform/video/videoPlayer'
import { videoSize } from '@/platform/video/videoSize'
import { Coming } from './Coming'
import { PinchZoomView } from './PinchZoomView'
import { StatusCorner } from './StatusCorner'
import { useVariant } from './useVariant'
import type { VideoSlideProps } from './VideoSlide'

/**
 * `a.mp4` becomes `a_small.mp4`; without `.mp4` the link is unchanged.
 */
const small = (link: string) => link.replace('.mp4', '_small.mp4')
const room = DeviceMetrics.window.height - ELEMENTS_DIMENSIONS.headerHeight

interface VideoSlidePlayerProps extends Omit<VideoSlideProps, 'route' | 'openModal'> {
  uri?: string | null
}

/**
 * Plays a video over and over while it is the one in front. It comes, and its sound with it, once it can play through.
 * What was seen and heard before shows at once when its slide comes near again.
 */
export const VideoSlidePlayer = memo(function VideoSlidePlayer(props: VideoSlidePlayerProps) {
  const { uri, isFocused, isOnlyContentMode, loadingIMGLY, copyToAlbum, shouldRenderVideoComponent, tap } = props
  const { t } = useTranslation()
  const { address, hasFailed, fail, tryAgain } = useVariant(uri, small)
  // This is the focus of the whole screen, while `isFocused` is that of the slide within it. Both
  // are needed, or a video would play on beneath another screen.
  const isInFront = useIsFocused()
  // Silent until `show`, so nothing is heard before the picture is there. It lives here and not in
  // `Player`, so the reader's choice survives when the player is dropped and made again.
  const [isMuted, setIsMuted] = useState(true)
  // Loading never takes it beyond 0.99; only `show` sets it to 1, which is what ready means here.
  const [fraction, setFraction] = useState(0)
  const isReady = fraction === 1
  /** It has begun, and the line doesn't keep up. */
  const [isWaiting, setIsWaiting] = useState(false)
  // A neighbour loads ahead only if the line isn't slow, but a video that was ready keeps its
  // player within the range the viewer allows.
  const isWanted = shouldRenderVideoComponent && (isFocused || isReady || !mediaCache.isLineSlow())

  const show = () => {
    // Readiness is reported again with later status changes. Without this guard each report would
    // switch the sound back on after the reader had muted it.
    if (isReady) return
    setFraction(1)
    setIsMuted(false)
  }

  return (
    <View style={[styles.slide, isOnlyContentMode && styles.dark]}>
      <Pressable tabIndex={-1} accessible={false} style={styles.whole} onPress={tap}>
        {isWanted && !!address && !hasFailed && (
          <PinchZoomView>
            <Animated.View style={[styles.video, { opacity: isReady ? 1 : 0 }]}>
              <Player
                key={address}
                uri={address}
                isPlaying={isFocused && isInFront && !loadingIMGLY && !copyToAlbum}
                isMuted={isMuted}
                onMutedChange={setIsMuted}
                isOnlyContentMode={isOnlyContentMode}
                onLoad={(loaded) => setFraction((before) => Math.max(before, Math.min(loaded, 0.99)))}
                onReady={show}
                onWaitingChange={setIsWaiting}
                onError={fail}
              />
            </Animated.View>
          </PinchZoomView>
        )}
        {!isReady && !hasFailed && <Coming kind="film" link={uri} fraction={fraction} hasRing={isFocused} />}
        {isReady && isWaiting && !hasFailed && <Coming kind="film" hasRing={isFocused} />}
      </Pressable>
      {hasFailed && <MediaFailed onPress={tryAgain} />}
      <CustomPressable
        aria-label={t(isMuted ? 'viewerSoundOn' : 'viewerSoundOff')}
        buttonStyle={styles.sound}
        onPress={() => setIsMuted(!isMuted)}
      >
        <LineIcon name={isMuted ? 'mute' : 'sound'} color={isOnlyContentMode ? white : undefined} />
      </CustomPressable>
      {!isOnlyContentMode && <StatusCorner {...props} />}
    </View>
  )
})

interface PlayerProps {
  /**
   * Fixed for the life of the component, since the parent keys it by address.
   */
  uri: string
  isPlaying: boolean
  isMuted: boolean
  /** A browser may want a tap before anything is heard, and the film goes on without its sound. */
  onMutedChange: (isMuted: boolean) => void
  isOnlyContentMode: boolean
  /** How much has arrived, from 0 to 1. */
  onLoad: (fraction: number) => void
  /**
   * May be called more than once, so the receiver has to bear repeats.
   */
  onReady: () => void
  onWaitingChange: (isWaiting: boolean) => void
  onError: () => void
}

function Player({ uri, isPlaying, isMuted, onMutedChange, isOnlyContentMode, ...told }: PlayerProps) {
  // Also tells, after a wait, whether the component is still there: the ref is null once it has
  // gone.
  const view = useRef<VideoView>(null)
  const [size, setSize] = useState<{ width: number; height: number }>()
  // It starts muted whatever `isMuted` says, and the effect below brings the two together. The
  // time updates are there to report loading. Files on the device are not cached a second time.
  const player = useVideoPlayer({ uri, useCaching: !files.isOnDevice(uri) }, (created) => {
    created.loop = true
    created.muted = true
    created.timeUpdateEventInterval = 0.25
  })

  // As an effect event it sees the current `size` and callbacks, while the subscription below is
  // renewed only for another player.
  const follow = useEffectEvent(async () => {
    if (player.status === 'error') return told.onError()
    told.onWaitingChange(player.status === 'loading')
    // A duration of 0 is not known yet and would divide by zero. With 3 of 12 seconds buffered,
    // 0.25 is told.
    if (player.duration) told.onLoad(player.bufferedPosition / player.duration)
    if (player.status !== 'readyToPlay') return
    // From here on progress no longer matters, so the regular updates stop.
    player.timeUpdateEventInterval = 0
    // The size comes before readiness is told, so the film fades in with its final shape. It is
    // asked for only until it is known.
    if (!size) setSize(await videoSize(player, view.current, uri))
    if (view.current) told.onReady() // else another video has taken its place
  })
  useEffect(() => {
    // The player may have changed its status before anyone listened, so it is read once at the
    // start.
    follow()
    return followPlayer(player, ['statusChange', 'timeUpdate'], () => follow())
  }, [player])

  useEffect(() => {
    if (isPlaying) player.play()
    else player.pause()
  }, [player, isPlaying])

  useWhenever([player, isMuted], () => {
    player.muted = isMuted
    if (isPlaying && !isMuted) player.play() // a browser that wants a tap first has just stopped it
  })
  // The player can change its sound by itself, as when a browser refuses it. This carries the
  // change to the parent, so the button shows what is heard.
  useEffect(() => followPlayer(player, ['mutedChange'], () => onMutedChange(player.muted)), [player, onMutedChange])

  // A square counts as portrait. Until the size is known the video is laid out as a landscape,
  // unseen.
  const isPortrait = !!size && size.height >= size.width
  // Content-only mode gives a small portrait the whole page too, and `cover` then fills it.
  const isSmall = isPortrait && size.height <= room && !isOnlyContentMode
  return (
    <VideoView
      ref={view}
      player={player}
      nativeControls={false}
      contentFit={isPortrait ? 'cover' : 'contain'}
      style={isSmall ? { width: '100%', aspectRatio: size.width / size.height } : styles.whole}
    />
  )
}

const fade = { transitionProperty: 'opacity', transitionDuration: 500 } as const

const styles = StyleSheet.create({
  slide: { flex: 1, backgroundColor: bgDefault },
  dark: { backgroundColor: black },
  whole: { width: '100%', height: '100%', cursor: 'auto' },
  video: { flex: 1, justifyContent: 'center', ...fade },
  sound: {
    position: 'absolute',
    top: 70,
    end: 10,
    width: 40,
    height: 40,
    borderRadius: 20,
    backgroundColor: white20,
  },
})
