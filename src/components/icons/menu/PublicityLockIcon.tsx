import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { SmallConfettiAnimation } from '@/assets/animations/smallConfetti'
import { type AnimationHandle, AnimationView } from '@/platform/AnimationView'
import { LineIcon } from '../LineIcon'

/** What a press does to an album: open the lock of a private one, close that of a public one. Each time with confetti. */
export function PublicityLockIcon({ isPrivateAlbum = false }: { isPrivateAlbum?: boolean }) {
  const confetti = useRef<AnimationHandle>(null)
  const drawn = useRef(isPrivateAlbum)

  useEffect(() => {
    if (drawn.current === isPrivateAlbum) return
    drawn.current = isPrivateAlbum
    confetti.current?.play()
  }, [isPrivateAlbum])

  return (
    <View>
      <LineIcon name={isPrivateAlbum ? 'lock-open' : 'lock'} />
      <AnimationView
        ref={confetti}
        source={SmallConfettiAnimation}
        autoPlay={false}
        loop={false}
        style={styles.confetti}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  confetti: { position: 'absolute', left: -38, top: -40, width: 100, height: 100, pointerEvents: 'none' },
})
