import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { DOUBLE_TAP } from './tokens'

/**
 * Lies over what has just come up under a finger, and takes the second half of a double tap: that meant what was there
 * before. Give it a `key` that changes when something else comes up. Keys and screen readers don't notice it.
 */
export function TapGuard() {
  const [isThere, setIsThere] = useState(true)
  useEffect(() => {
    const timer = setTimeout(() => setIsThere(false), DOUBLE_TAP)
    return () => clearTimeout(timer)
  }, [])

  return isThere && <View collapsable={false} style={styles.guard} />
}

const styles = StyleSheet.create({ guard: { ...StyleSheet.absoluteFill, zIndex: 1 } })
