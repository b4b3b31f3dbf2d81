import type { ComponentProps } from 'react'
import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated, { Easing, useAnimatedStyle, useDerivedValue, withDelay, withTiming } from 'react-native-reanimated'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { AddContentIcon } from '@/components/icons/AddContentIcon'
import { Text } from '@/components/Text'
import { TL_PLUS_BUTTON_TIMING } from '@/components/tokens'

const { ENTER_BUTTON_DELAY, EXIT_BUTTON_DELAY, CLOSE_MENU_DURATION, TEXT_DURATION } = TL_PLUS_BUTTON_TIMING
const rising = { duration: 300, easing: Easing.inOut(Easing.quad) }
const falling = { duration: CLOSE_MENU_DURATION, easing: Easing.bezier(0.68, 0.6, 0.32, 1.6) }
/** The buttons have all risen this long after the menu was opened. */
export const UNTIL_OPEN = EXIT_BUTTON_DELAY + rising.duration

const discSize = 60
/** What lies below the lowest of them: the tabs and the plus. */
const below = 166
const usualStep = 70

/** How far the four buttons stand apart. In a low window, as on a phone held sideways, they move together. */
export const stepIn = (windowHeight: number) => Math.min(usualStep, (windowHeight - below - discSize - 8) / 3)

/** Where they would be too small for a finger, they stand in a list that scrolls. */
export const hasRoomToRise = (windowHeight: number) => stepIn(windowHeight) >= 46

/** How far above the plus a button stands, the lowest being the first. */
export function heightOfAction(place: number, step = usualStep) {
  'worklet'
  return 81 + (place - 1) * step
}
/** No higher than this it is hidden behind the plus. */
const hidden = 21

interface ActionButtonProps extends Pick<ComponentProps<typeof CustomPressable>, 'testID' | 'disabled' | 'onPress'> {
  place: number
  kind: ComponentProps<typeof AddContentIcon>['kind']
  title: string
  isOpen: boolean
  /** False while the screen opens: what is hidden behind the plus is drawn after the rest. */
  isDrawn: boolean
  isMuted: boolean
  isLabelHidden?: boolean
}

type ListedActionProps = Pick<ActionButtonProps, 'kind' | 'title' | 'isMuted' | 'testID' | 'disabled' | 'onPress'>

/** Stands in a list, with its name beside it, or below it where the window is narrow. */
export const ListedAction = ({ kind, title, isMuted, ...pressable }: ListedActionProps) => (
  <CustomPressable aria-label={title} buttonStyle={[styles.listed, isMuted && styles.muted]} {...pressable}>
    <AddContentIcon kind={kind} width={46} height={46} />
    <Text variant="semiBold14">{title}</Text>
  </CustomPressable>
)

/** Rises out of the plus, and falls back behind it. */
export function ActionButton({
  place,
  kind,
  title,
  isOpen,
  isDrawn,
  isMuted,
  isLabelHidden = false,
  ...pressable
}: ActionButtonProps) {
  const step = stepIn(useWindowDimensions().height)
  const size = Math.min(discSize, step - 4)
  const height = heightOfAction(place, step)
  const rise = useDerivedValue(() =>
    isOpen
      ? withDelay(EXIT_BUTTON_DELAY, withTiming(height, rising))
      : withDelay(ENTER_BUTTON_DELAY * place, withTiming(hidden, falling)),
  )
  const style = useAnimatedStyle(() => {
    const share = (rise.value - hidden) / (height - hidden)
    return {
      display: share > 0 ? 'flex' : 'none',
      opacity: Math.min(1, share + 0.2),
      transform: [{ translateY: -rise.value }],
    }
  })

  const label = useDerivedValue(() =>
    isOpen && !isLabelHidden
      ? withDelay(TEXT_DURATION * place, withTiming(1, { duration: 300 }))
      : withTiming(0, { duration: TEXT_DURATION * (5 - place) }),
  )
  const labelStyle = useAnimatedStyle(() => ({
    opacity: label.value,
    transform: [{ translateX: 25 * (1 - label.value) }],
  }))

  return (
    <Animated.View aria-hidden={!!pressable.disabled} style={[styles.place, style]}>
      {isDrawn && (
        <CustomPressable aria-label={title} buttonStyle={[styles.row, isMuted && styles.muted]} {...pressable}>
          <Animated.View style={[styles.label, labelStyle]}>
            <Text variant="semiBold14">{title}</Text>
          </Animated.View>
          <AddContentIcon kind={kind} width={size} height={size} />
        </CustomPressable>
      )}
    </Animated.View>
  )
}

const styles = StyleSheet.create({
  place: { position: 'absolute', right: 0, bottom: 0 },
  row: { minWidth: discSize },
  listed: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-start', columnGap: 12 },
  /** Beside the button, whose own width it does not change: it would break into letters while it leaves. */
  label: { position: 'absolute', right: discSize + 15, width: 200, alignItems: 'flex-end' },
  muted: { opacity: 0.4 },
})
