import { type PropsWithChildren, useEffect, useRef } from 'react'
import { Animated, type StyleProp, type ViewStyle } from 'react-native'

interface FadingViewProps extends PropsWithChildren {
  isShown: boolean
  duration: number
  style?: StyleProp<ViewStyle>
  onFaded: () => void
}

/** Fades away without the script's help, so that it stays smooth while the script is busy. */
export function FadingView({ isShown, duration, style, onFaded, children }: FadingViewProps) {
  const opacity = useRef(new Animated.Value(1)).current

  useEffect(() => {
    if (isShown) return
    Animated.timing(opacity, { toValue: 0, duration, useNativeDriver: true }).start(onFaded)
  }, [isShown, duration, opacity, onFaded])

  return (
    <Animated.View style={[style, { opacity }]} pointerEvents={isShown ? 'auto' : 'none'}>
      {children}
    </Animated.View>
  )
}
