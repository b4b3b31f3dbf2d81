import { type Ref, useState } from 'react'
import { StyleSheet } from 'react-native'
import { black25 } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'

/** A sticker that fills its parent. A loading sign stands there until it has arrived. */
export function StickerAnimation({ address, ref }: { address: string; ref?: Ref<AnimationHandle> }) {
  const [isLoaded, setIsLoaded] = useState(false)
  return (
    <>
      <AnimationView ref={ref} source={address} style={StyleSheet.absoluteFill} onLoad={() => setIsLoaded(true)} />
      <Preloader showPreloader={!isLoaded} isConfined whitePreloader containerStyles={styles.waiting} />
    </>
  )
}

const styles = StyleSheet.create({
  /** Its white dots would be lost on the light colours of the stickers. */
  waiting: {
    top: '50%',
    left: '50%',
    width: 48,
    height: 26,
    marginTop: -13,
    marginLeft: -24,
    overflow: 'hidden',
    borderRadius: 13,
    backgroundColor: black25,
  },
})
