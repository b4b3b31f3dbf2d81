/*
 * Draws the cherry button with an optional badge and a popover hint anchored to it. A tap on the
 * icon or on the hint runs the same handler, while closing the popover by itself calls closeModal
 * alone. Whether the hint shows is up to the parent through visible; the badge follows the store
 * and doesn't depend on the hint.
 */
import { type ComponentRef, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { CherryIcon } from '@/components/icons/albums'
import { Popover } from '@/components/modals/Popover'
import { HIT_SLOP } from '@/components/tokens'
import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { TooltipContent } from '@/components/tooltips/TooltipContent'
import { Badge } from '@/components/widgets/Badge'
import { useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'

interface CherryTooltipButtonProps {
  /** Whether the hint shows. */
  visible: boolean
  closeModal: () => void
  onCherryButtonPress: () => void
}

/** Opens the suggestions. */
export function CherryTooltipButton({ visible, closeModal, onCherryButtonPress }: CherryTooltipButtonProps) {
  const { t } = useTranslation()
  // Anchors the popover. collapsable={false} below keeps React Native from flattening this view
  // away, which would leave the ref with no native view to measure.
  const button = useRef<ComponentRef<typeof View>>(null)
  const isBadged = useCustomSelector((state) => state.isCherryBadged)
  // closeModal also runs when the icon is tapped with no hint showing, so it has to bear a call
  // with nothing to close.
  const press = () => {
    onCherryButtonPress()
    closeModal()
  }

  return (
    <View ref={button} collapsable={false} style={styles.button}>
      <CustomPressable aria-label={t('promptModalSuggestionTitle')} hitSlop={HIT_SLOP.middle} onPress={press}>
        <CherryIcon />
      </CustomPressable>
      {isBadged && <Badge containerStyle={styles.badge} />}
      <Popover
        anchor={button}
        isShown={visible}
        needs={200}
        label={t('promptModalSuggestionTitle')}
        onClose={closeModal}
      >
        <CustomPressable pressedOpacity={1} onPress={press}>
          <TooltipContent text={t('cherryTooltipText')} tooltipName={TooltipsNamesEnum.ALBUMS_CHERRY} />
        </CustomPressable>
      </Popover>
    </View>
  )
}

const styles = StyleSheet.create({
  button: { paddingHorizontal: 15, paddingVertical: 10 },
  badge: { position: 'absolute', top: 4, right: 10, pointerEvents: 'none' },
})
