import { useIsFocused } from '@react-navigation/native'
import { type ComponentRef, memo, type ReactNode, useEffect, useRef, useState } from 'react'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { AnalyticsButtons } from '@/analytics/names'
import { useTranslation } from '@/localization/translate'
import { WorkflowRunner } from '@/store'
import { CustomPressable } from '../buttons/CustomPressable'
import { ThreeDotsIcon } from '../icons/menu/ThreeDotsIcon'
import { Popover } from '../modals/Popover'
import { bgDefault, HIT_SLOP, MINI_MENU_CLOSE_DELAY } from '../tokens'
import { useWhenever } from '../useWhenever'
import { Badge } from '../widgets/Badge'
import type { ItemsConfiguration } from './configuration'
import { rowsOf } from './menuRows'
import { TooltipMenuContent } from './TooltipMenuContent'

interface MiniMenuButtonProps {
  /** Whether the menu is open; the screen owns that. */
  modalState: boolean
  setModalState: (isOpen: boolean) => void
  /** It is about to close by itself, and its rows do nothing any more. */
  isLeaving?: boolean
  /** What its entries are about, where that is not all of the screen. */
  subject?: string
  itemsConfiguration?: ItemsConfiguration
  /** Stands in the place of the round button. */
  customTrigger?: ReactNode
  tooltipContentStyle?: StyleProp<ViewStyle>
  wrapperButtonStyle?: StyleProp<ViewStyle>
  iconWrapperButtonStyle?: StyleProp<ViewStyle>
}

/** Opens the menu of what can be done with something, if there is anything. */
export const MiniMenuButton = memo(function MiniMenuButton({
  modalState,
  setModalState,
  isLeaving,
  subject,
  itemsConfiguration = {},
  customTrigger,
  tooltipContentStyle,
  wrapperButtonStyle,
  iconWrapperButtonStyle,
}: MiniMenuButtonProps) {
  const { t } = useTranslation()
  const anchor = useRef<ComponentRef<typeof View>>(null)
  const label = subject ? t('moreOptionsFor', { name: subject }) : t('moreOptions')
  const isStaying = useStaysFor(MINI_MENU_CLOSE_DELAY, modalState)
  // Whoever comes back from another screen finds it closed.
  const isFocused = useIsFocused()
  useWhenever([isFocused], () => {
    if (!isFocused && modalState) setModalState(false)
  })

  if (!rowsOf(itemsConfiguration).length) return null

  const open = () => {
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.MiniMenu })
    setModalState(true)
  }

  return (
    <View style={[styles.wrapper, wrapperButtonStyle]}>
      <View ref={anchor} collapsable={false} style={styles.anchor}>
        {customTrigger ? (
          <CustomPressable aria-expanded={modalState} onPress={open}>
            {customTrigger}
          </CustomPressable>
        ) : (
          <CustomPressable
            aria-label={label}
            aria-expanded={modalState}
            hitSlop={HIT_SLOP.middle}
            buttonStyle={[styles.button, iconWrapperButtonStyle]}
            onPress={open}
          >
            <ThreeDotsIcon />
            {itemsConfiguration.isFilterDotVisible && <Badge containerStyle={styles.badge} />}
          </CustomPressable>
        )}
      </View>
      <Popover
        anchor={anchor}
        isShown={isStaying}
        label={label}
        style={tooltipContentStyle}
        onClose={() => setModalState(false)}
      >
        {(corner) => (
          <TooltipMenuContent
            {...itemsConfiguration}
            corner={corner}
            showInternalContent={modalState}
            isLeaving={isLeaving}
          />
        )}
      </Popover>
    </View>
  )
})

/**
 * Follows a flag, but stays on for a while after it, so that what is inside can leave. That is counted from the first frame
 * in which it does: on a slow device it comes late, and an animation that is cut short is seen once more from its start.
 */
function useStaysFor(duration: number, isOn: boolean) {
  const [isStaying, setIsStaying] = useState(isOn)

  useEffect(() => {
    if (isOn) return setIsStaying(true)
    let timer: ReturnType<typeof setTimeout>
    const frame = requestAnimationFrame(() => {
      timer = setTimeout(() => setIsStaying(false), duration)
    })
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(timer)
    }
  }, [isOn, duration])

  return isOn || isStaying
}

const styles = StyleSheet.create({
  wrapper: { flexDirection: 'row', maxWidth: '100%' },
  anchor: { flexShrink: 1 },
  button: { width: 40, height: 40, borderRadius: 20, backgroundColor: bgDefault },
  badge: { position: 'absolute', top: -2, right: -2 },
})
