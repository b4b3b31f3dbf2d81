import type { AnimationItem } from 'lottie-web'
import { type ComponentRef, useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react'
import { View } from 'react-native'
import { loadScript } from '../app/loadScript.web'
import { elementOf } from '../browser/elementOf'
import type { AnimationViewProps } from './AnimationView'
import { useRetry } from './useRetry'

const loadPlayer = () => import('../browser/lottie')
/** Asked for at once: the first thing anybody sees of the app is an animation. */
const firstTry = loadPlayer()
const player = firstTry.catch(() => loadScript(loadPlayer)).catch(() => undefined)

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
  const [attempt, retry] = useRetry(source, onFinish)
  const fail = useEffectEvent(retry)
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

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt asks for it again
  useEffect(() => {
    isLeaving.current = false
    let isGone = false
    player.then((loaded) => {
      if (isGone || !loaded) return
      const item = loaded.loadAnimation({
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
      item.addEventListener('data_failed', fail)
      animation.current = item
      stand()
    })
    // Whoever waits for the end of an animation that cannot be shown yet goes on.
    firstTry.catch(() => !isGone && !animation.current && finish())
    return () => {
      isGone = true
      const item = animation.current
      animation.current = null
      item?.removeEventListener('complete', finish)
      item?.removeEventListener('data_failed', fail)
      if (isLeaving.current) setTimeout(() => item?.destroy(), longestFade)
      else item?.destroy()
    }
  }, [source, loop, attempt])

  // biome-ignore lint/correctness/useExhaustiveDependencies: it moves on with the progress
  useEffect(stand, [progress])

  useImperativeHandle(ref, () => ({
    play() {
      isWanted.current = true
      animation.current?.goToAndPlay(0, true) // by its frame: it has no length yet while it is on its way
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
