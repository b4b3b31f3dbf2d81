import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DOUBLE_TAP } from './tokens'
import { useWhenever } from './useWhenever'

/**
 * Lies over what has just come up under a finger, and takes the second half of a double tap: that meant what was there
 * before. Whoever goes on tapping as fast as that presses nothing either, unless it is `brief`: in a list, they may take
 * out one after the other. Give it a `key` that changes when something else comes up. Keys and screen readers don't
 * notice it.
 */
export function TapGuard({ brief = false }) {
  const [isThere, setIsThere] = useState(true)
  const [taps, setTaps] = useState(0)
  useWhenever([taps], () => {
    const timer = setTimeout(() => setIsThere(false), DOUBLE_TAP)
    return () => clearTimeout(timer)
  })

  const noteTap = () => {
    if (!brief) setTaps((count) => count + 1)
    return false // what lies around it can still be scrolled
  }
  return isThere && <View collapsable={false} style={styles.guard} onStartShouldSetResponder={noteTap} />
}

const styles = StyleSheet.create({ guard: { ...StyleSheet.absoluteFill, zIndex: 1 } })
