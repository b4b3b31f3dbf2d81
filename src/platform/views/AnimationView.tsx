import LottieView from 'lottie-react-native'
import { type Ref, useImperativeHandle, useRef } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'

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
  onFinish?: () => void
  style?: StyleProp<ViewStyle>
  ref?: Ref<AnimationHandle>
}

export function AnimationView({ source, autoPlay = true, loop = true, onFinish, style, ref }: AnimationViewProps) {
  const view = useRef<LottieView>(null)

  useImperativeHandle(ref, () => ({
    play: () => view.current?.play(),
    pause: () => view.current?.pause(),
    resume: () => view.current?.resume(),
  }))

  return (
    <LottieView
      ref={view}
      source={typeof source === 'string' ? { uri: source } : (source as never)}
      autoPlay={autoPlay}
      loop={loop}
      onAnimationFinish={(isCancelled) => !isCancelled && onFinish?.()}
      style={style}
    />
  )
}
