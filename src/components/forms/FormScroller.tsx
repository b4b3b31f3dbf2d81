import { type ComponentRef, type PropsWithChildren, useRef } from 'react'
import { ScrollView, type StyleProp, type ViewStyle } from 'react-native'
import { keepFieldInSight } from '@/platform/input/fieldInSight'

interface FormScrollerProps extends PropsWithChildren {
  contentStyle: StyleProp<ViewStyle>
}

/** Holds the fields of a form, and keeps the one in use in sight above the keyboard. */
export function FormScroller({ contentStyle, children }: FormScrollerProps) {
  const scroller = useRef<ComponentRef<typeof ScrollView>>(null)
  return (
    <ScrollView
      ref={scroller}
      onLayout={({ nativeEvent }) => keepFieldInSight(scroller.current, nativeEvent.layout.height)}
      keyboardShouldPersistTaps="handled"
      contentContainerStyle={contentStyle}
    >
      {children}
    </ScrollView>
  )
}
