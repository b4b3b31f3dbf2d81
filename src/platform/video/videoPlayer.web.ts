import { VideoView as SystemVideoView, useVideoPlayer as usePlayer, type VideoViewProps } from 'expo-video'
import { createElement, type Ref, useEffect, useImperativeHandle, useLayoutEffect, useRef } from 'react'
import { elementOfVideo } from '../browser/elementOf'
import { releaseVideo } from '../browser/releaseVideo'

/** A browser's player that is gone would go on telling the time, four times a second. */
export const useVideoPlayer: typeof usePlayer = (source, setup) => {
  const player = usePlayer(source, setup)
  useEffect(
    () => () => {
      player.timeUpdateEventInterval = 0
    },
    [player],
  )
  return player
}

/** An iPhone would show each film over everything, and leave one with sound alone until somebody taps on it. */
function InlineVideoView({ ref, ...props }: VideoViewProps & { ref?: Ref<SystemVideoView> }) {
  const view = useRef<SystemVideoView>(null)
  useImperativeHandle(ref, () => view.current as SystemVideoView, [])
  useLayoutEffect(() => {
    const video = elementOfVideo(view.current)
    if (video) playWithoutSoundIfNeedBe(video)
  }, [])
  useEffect(() => {
    const video = elementOfVideo(view.current)
    return () => {
      if (video) releaseVideo(video)
    }
  }, [])
  return createElement(SystemVideoView, { ...props, playsInline: true, ref: view })
}

// The library, too, gives its component of the browser the type that it has on phones.
export const VideoView = InlineVideoView as unknown as typeof SystemVideoView
export type VideoView = SystemVideoView

/** The player starts its element and hears of no refusal. It hears of the change of sound. */
function playWithoutSoundIfNeedBe(video: HTMLVideoElement) {
  const play = video.play.bind(video)
  video.play = async () => {
    try {
      await play()
    } catch (error) {
      const isRefused = error instanceof DOMException && error.name === 'NotAllowedError'
      if (!isRefused || video.muted) return // it was paused or left meanwhile, or says by itself what is wrong with it
      video.muted = true
      await play().catch(() => {})
    }
  }
}
