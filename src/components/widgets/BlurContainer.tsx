/*
 * Puts its children in a blurring view or, with `disableBlur`, in a plain one with the same style.
 */
import type { PropsWithChildren } from 'react'
import { type StyleProp, View, type ViewStyle } from 'react-native'
import { Blur } from '@/platform/views/Blur'

interface BlurContainerProps extends PropsWithChildren {
  intensity?: number
  styles?: StyleProp<ViewStyle>
  disableBlur?: boolean
  tint?: 'dark' | 'light' | 'default'
}

/** Blurs what lies behind its children. */
export function BlurContainer({ intensity, styles, disableBlur = false, tint = 'dark', children }: BlurContainerProps) {
  // Turning `disableBlur` while mounted swaps the kind of element here, so React mounts the
  // children anew.
  if (disableBlur) return <View style={styles}>{children}</View>
  return (
    <Blur intensity={intensity} tint={tint} style={styles}>
      {children}
    </Blur>
  )
}
