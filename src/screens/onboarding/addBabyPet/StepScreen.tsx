import type { ComponentProps, PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SolidButton } from '@/components/buttons/SolidButton'
import { BackArrowNavigationButton } from '@/components/headers/BackArrowNavigationButton'
import { LinkButton } from './LinkButton'

/** The room beneath the button that leads on. It is the same in every step, so that the button keeps its place. */
export const stepEnd = 56

interface StepScreenProps extends PropsWithChildren<ComponentProps<typeof BackArrowNavigationButton>> {
  /** The button that leads on. */
  next: Pick<ComponentProps<typeof SolidButton>, 'title' | 'func'>
  /** The way to the other kind of profile. */
  link?: ComponentProps<typeof LinkButton>
}

/** A step that asks nothing to be typed: all of it fits on the screen. */
export function StepScreen({ next, link, children, ...back }: StepScreenProps) {
  const { top, bottom } = useSafeAreaInsets()
  return (
    <View style={[styles.screen, { paddingTop: top, paddingBottom: bottom }]}>
      <BackArrowNavigationButton {...back} />
      {children}
      <SolidButton testID="actionButton" {...next} />
      <View style={styles.end}>{link && <LinkButton {...link} />}</View>
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center' },
  end: { height: stepEnd },
})
