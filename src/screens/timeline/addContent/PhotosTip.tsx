import { StyleSheet, useWindowDimensions } from 'react-native'
import Animated from 'react-native-reanimated'
import { FadeInNext } from '@/components/animation/motion'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { TooltipsNamesEnum } from '@/components/tooltips/names'
import { TooltipContent } from '@/components/tooltips/TooltipContent'
import { useTranslation } from '@/localization/translate'
import { heightOfAction, stepIn } from './ActionButton'

/** Points new parents at the button for photos. */
export function PhotosTip({ profile, onPress }: { profile: string; onPress: () => void }) {
  const { t } = useTranslation()
  /** The pointer of the balloon, 57 above its lower edge, stands at the middle of the button. */
  const middle = heightOfAction(4, stepIn(useWindowDimensions().height)) + 30
  return (
    <Animated.View entering={FadeInNext} style={[styles.place, { bottom: middle - 57 }]}>
      <CustomPressable testID="photosTip" onPress={onPress}>
        <TooltipContent tooltipName={TooltipsNamesEnum.FTUE_CONTENT_PICKER} text={t('FTUETooltip2', { profile })} />
      </CustomPressable>
    </Animated.View>
  )
}

const styles = StyleSheet.create({ place: { position: 'absolute', right: 62 } })
