import { type Ref, useState } from 'react'
import { StyleSheet } from 'react-native'
import { Preloader } from '@/components/widgets/Preloader'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'

/** A sticker that fills its parent. A loading sign stands there until it has arrived. */
export function StickerAnimation({ address, ref }: { address: string; ref?: Ref<AnimationHandle> }) {
  const [isLoaded, setIsLoaded] = useState(false)
  return (
    <>
      <AnimationView ref={ref} source={address} style={StyleSheet.absoluteFill} onLoad={() => setIsLoaded(true)} />
      <Preloader showPreloader={!isLoaded} isConfined whitePreloader />
    </>
  )
}
