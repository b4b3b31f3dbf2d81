import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated, { FadeOut, ReduceMotion } from 'react-native-reanimated'
import { MediaLoadingAnimation } from '@/assets/animations/waiting/mediaLoading'
import { files } from '@/platform/files'
import { AnimationView } from '@/platform/views/AnimationView'
import { Picture } from '@/platform/views/Picture'

interface ComingProps {
  kind: 'photo' | 'film'
  /** The address of the photo or film, unless a part of it is seen already. */
  link?: string | null
  /** How much has arrived. Where nothing tells that, as in a browser, the ring turns by itself. */
  fraction?: number
  hasRing: boolean
}

/** What arrives sooner needs nothing in its place. */
const delay = 300

const fadeOut = (duration: number) => FadeOut.duration(duration).reduceMotion(ReduceMotion.Never)

/** A film fades in meanwhile, for everybody. A photo is there at once: cut differently, its faces would be seen double. */
const exiting = { photo: fadeOut(80), film: fadeOut(500) }

/** Stands in for a photo or a film that is on its way: the small picture of it that lists show, and a ring. */
export function Coming({ kind, link, fraction, hasRing }: ComingProps) {
  const [isLate, setIsLate] = useState(false)
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), delay)
    return () => clearTimeout(timer)
  }, [])
  if (!isLate) return null
  return (
    <Animated.View exiting={exiting[kind]} pointerEvents="none" style={styles.whole}>
      {!!link && !files.isOnDevice(link) && (
        <View style={styles.square}>
          <Picture address={link.replace(/\.\w+$/, '_squared.jpg')} />
        </View>
      )}
      {hasRing && (
        <AnimationView key={typeof fraction} source={MediaLoadingAnimation} progress={fraction} style={styles.ring} />
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  whole: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  square: { width: '100%', aspectRatio: 1 },
  ring: { position: 'absolute', width: 120, height: 120 },
})
