import { useFocusEffect } from '@react-navigation/native'
import { type RefObject, useCallback } from 'react'
import type { AnimationHandle } from '@/platform/views/AnimationView'

/** Plays an animation only while its screen is the one in front. */
export function useLottieAnimation(animation: RefObject<AnimationHandle | null>) {
  useFocusEffect(
    useCallback(() => {
      animation.current?.play()
      return () => animation.current?.pause()
    }, [animation]),
  )
}
