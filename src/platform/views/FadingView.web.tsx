/*
 * Fades a view out with the browser's own animation, then calls `onFaded`.
 */
import { type ComponentProps, type ComponentRef, useEffect, useRef } from 'react'
import { View } from 'react-native'
import { elementOf } from '../browser/elementOf'
import type { FadingView as PhoneFadingView } from './FadingView'

export function FadingView({ isShown, duration, style, onFaded, children }: ComponentProps<typeof PhoneFadingView>) {
  const view = useRef<ComponentRef<typeof View>>(null)

  useEffect(() => {
    if (isShown) return
    // `forwards` holds the view at 0 after the end; otherwise it would be seen again.
    const animation = elementOf(view.current).animate([{ opacity: 1 }, { opacity: 0 }], {
      duration,
      fill: 'forwards',
    })
    animation.onfinish = onFaded
    // Cancelling takes the opacity back to that of the style, and `onfinish` isn't called.
    return () => animation.cancel()
  }, [isShown, duration, onFaded])

  return (
    <View ref={view} style={style} pointerEvents={isShown ? 'auto' : 'none'}>
      {children}
    </View>
  )
}
