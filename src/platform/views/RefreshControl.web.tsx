import { type ComponentRef, type PropsWithChildren, useEffect, useEffectEvent, useRef, useState } from 'react'
import { ActivityIndicator, Pressable, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native'
import { ink, lilac, white } from '@/assets/palette'
import { elementOf } from '../browser/elementOf'
import { watchPull } from '../browser/pull'
import { withFallback } from '../text/fontFallback.web'
import type { RefreshControlProps } from './RefreshControl'

/** How far the list comes down while it is brought up to date. */
const room = 60

/** The browser knows no such control. A list puts itself into this one. */
export function RefreshControl({
  refreshing,
  onRefresh,
  label,
  style,
  children,
}: PropsWithChildren<RefreshControlProps & { style?: StyleProp<ViewStyle> }>) {
  const frame = useRef<ComponentRef<typeof View>>(null)
  const list = useRef<ComponentRef<typeof View>>(null)
  const sign = useRef<ComponentRef<typeof View>>(null)
  const refresh = useEffectEvent(onRefresh)

  useEffect(() => {
    const { style } = elementOf(list.current)
    const behind = elementOf(sign.current).style
    const moveTo = (distance: number, transition = '') => {
      style.transition = transition
      style.transform = distance ? `translateY(${distance}px)` : ''
      behind.opacity = distance ? '1' : '0' // not every list covers it
    }
    const back = 'transform 250ms ease-out'
    moveTo(refreshing ? room : 0, back)
    if (refreshing) return

    let pulled = 0
    return watchPull(
      elementOf(frame.current),
      {
        canRise: () => false,
        onMove(distance) {
          pulled = Math.max(0, distance)
          moveTo((2 * room * pulled) / (pulled + 3 * room)) // the further it is pulled, the harder it gets
        },
        onEnd() {
          moveTo(0, back)
          if (pulled > 1.5 * room) refresh()
        },
      },
      { isOnlyWatched: true },
    )
  }, [refreshing])

  return (
    <View ref={frame} style={[styles.frame, style]}>
      <View ref={sign} aria-hidden={!refreshing} style={styles.sign}>
        <ActivityIndicator aria-label={label} color={lilac} animating={refreshing} hidesWhenStopped={false} />
      </View>
      <View ref={list} style={styles.list}>
        {children}
      </View>
      <KeyboardButton label={label} onPress={onRefresh} />
    </View>
  )
}

/** Does the same for those who can't pull, and shows itself to nobody else. */
function KeyboardButton({ label, onPress }: { label: string; onPress: () => void }) {
  const [isFocused, setIsFocused] = useState(false)
  return (
    <Pressable
      role="button"
      style={[styles.button, !isFocused && styles.hidden]}
      onFocus={() => setIsFocused(true)}
      onBlur={() => setIsFocused(false)}
      onPress={onPress}
    >
      <Text style={styles.label}>{label}</Text>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  sign: { position: 'absolute', top: 0, width: '100%', height: room, alignItems: 'center', justifyContent: 'center' },
  list: { flex: 1 },
  button: {
    position: 'absolute',
    top: 12,
    alignSelf: 'center',
    paddingHorizontal: 20,
    paddingVertical: 8,
    borderRadius: 20,
    backgroundColor: white,
  },
  hidden: { opacity: 0, pointerEvents: 'none' },
  label: { fontFamily: withFallback('MontserratSemiBold'), fontSize: 14, color: ink },
})
