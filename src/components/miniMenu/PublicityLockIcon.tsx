/*
 * Shows a lock and plays confetti over it when `isPrivateAlbum` changes while it is mounted. The
 * ref `drawn` keeps the value the effect last saw, so the first run finds no difference and plays
 * nothing.
 */
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { SmallConfettiAnimation } from '@/assets/animations/celebration/smallConfetti'
import { type AnimationHandle, AnimationView } from '@/platform/views/AnimationView'
import { LineIcon } from '../icons/LineIcon'

/** Milliseconds until its confetti has gone. */
export const CONFETTI_DURATION = 1000

/** A lock that celebrates each time it is opened or closed. */
export function PublicityLockIcon({ isPrivateAlbum = false }: { isPrivateAlbum?: boolean }) {
  const confetti = useRef<AnimationHandle>(null)
  const drawn = useRef(isPrivateAlbum)

  useEffect(() => {
    if (drawn.current !== isPrivateAlbum) confetti.current?.play()
    // Stored after the comparison: the other way round the two would always be equal and the
    // confetti would never play.
    drawn.current = isPrivateAlbum
  }, [isPrivateAlbum])

  // A private album gets the open lock, a public one the closed lock.
  return (
    <View pointerEvents="none">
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
  confetti: { position: 'absolute', top: -40, alignSelf: 'center', width: 100, height: 100 },
})
