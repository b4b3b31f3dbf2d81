import type { AnimationItem } from 'lottie-web'
import { type ComponentRef, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { elementOf } from '../browser/elementOf'
import type { AnimationViewProps } from './AnimationView'

/** Asked for at once: the first thing anybody sees of the app is an animation. */
const player = import('../browser/lottie')
player.catch(() => {})

/** What it stands on may still fade when it is gone itself. Until then the drawing stays. */
const longestFade = 1000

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
  const view = useRef<ComponentRef<typeof View>>(null)
  const animation = useRef<AnimationItem>(null)
  const isWanted = useRef(autoPlay && progress === undefined)
  const finish = useEffectEvent(() => onFinish?.())
  const load = useEffectEvent(() => onLoad?.())
  const stand = useEffectEvent(() => {
    const item = animation.current
    if (item && progress !== undefined) item.goToAndStop(progress * (item.totalFrames - 1), true)
  })

  const isLeaving = useRef(false)
  useEffect(
    () => () => {
      isLeaving.current = true
    },
    [],
  )

  useEffect(() => {
    isLeaving.current = false
    let isGone = false
    player.then(({ loadAnimation }) => {
      if (isGone) return
      const item = loadAnimation({
        container: elementOf(view.current),
        renderer: 'svg',
        loop,
        autoplay: isWanted.current,
        // The player writes into what it is given.
        ...(typeof source === 'string' ? { path: source } : { animationData: structuredClone(source) }),
      })
      item.addEventListener('complete', finish)
      item.addEventListener('DOMLoaded', stand)
      item.addEventListener('DOMLoaded', load)
      animation.current = item
      stand()
    }, finish) // whoever waits for the end of an animation that cannot be shown goes on
    return () => {
      isGone = true
      const item = animation.current
      animation.current = null
      item?.removeEventListener('complete', finish)
      if (isLeaving.current) setTimeout(() => item?.destroy(), longestFade)
      else item?.destroy()
    }
  }, [source, loop])

  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves on with the progress
  useEffect(stand, [progress])

  useImperativeHandle(ref, () => ({
    play() {
      isWanted.current = true
      animation.current?.goToAndPlay(0)
    },
    pause() {
      isWanted.current = false
      animation.current?.pause()
    },
    resume() {
      isWanted.current = true
      animation.current?.play()
    },
  }))

  return <View ref={view} style={style} aria-hidden />
}
