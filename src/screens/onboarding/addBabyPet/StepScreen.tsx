import type { ComponentProps, PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'

/** A step that asks nothing to be typed: all of it fits on the screen. */
export function StepScreen({ children, ...back }: PropsWithChildren<ComponentProps<typeof BackArrowNavigationButton>>) {
  const { top, bottom } = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom + 10 }]}>
      <BackArrowNavigationButton {...back} />
      {children}
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, alignItems: 'center' } })
