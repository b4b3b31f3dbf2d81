import LottieView from 'lottie-react-native'
import { type Ref, useImperativeHandle, useRef } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useRetry } from './useRetry'

export interface AnimationHandle {
  /** From the first frame. */
  play(): void
  pause(): void
  resume(): void
}

export interface AnimationViewProps {
  /** The animation in the Lottie format, or the address of one. */
  source: object | string
  autoPlay?: boolean
  loop?: boolean
  /** Where it stands, from 0 to 1: for one that shows how far something is, and does not play. */
  progress?: number
  /** It has arrived. */
  onLoad?: () => void
  onFinish?: () => void
  style?: StyleProp<ViewStyle>
  ref?: Ref<AnimationHandle>
}

export function AnimationView({
  source,
  autoPlay = true,
  loop = true,
  progress,
  onLoad,
  onFinish,
  style,
  ref,
}: AnimationViewProps) {
  const view = useRef<LottieView>(null)
  const [attempt, fail] = useRetry(source, onFinish)

  useImperativeHandle(ref, () => ({
    play: () => view.current?.play(),
    pause: () => view.current?.pause(),
    resume: () => view.current?.resume(),
  }))

  return (
    <LottieView
      key={attempt}
      ref={view}
      source={typeof source === 'string' ? { uri: source } : (source as never)}
      autoPlay={autoPlay && progress === undefined}
      progress={progress}
      loop={loop}
      onAnimationLoaded={onLoad}
      onAnimationFailure={fail}
      onAnimationFinish={(isCancelled) => !isCancelled && onFinish?.()}
      style={style}
    />
  )
}
