import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import type { AnalyticsButtons } from '@/analytics/names'
import { useTranslation } from '@/localization/translate'
import { WorkflowRunner } from '@/store'
import { CoinIcon } from '../art/CoinIcon'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { bgDefault } from '../tokens'

interface GemPillProps {
  gems: number
  /** Under which name a press is counted. */
  button: typeof AnalyticsButtons.MailboxStore | typeof AnalyticsButtons.StudioStore
  style?: StyleProp<ViewStyle>
}

/** The gems of the account, at the very end of a header. */
export function GemPill({ gems, button, style }: GemPillProps) {
  const { t } = useTranslation()
  return (
    <CustomPressable
      role="image"
      focusable={false} // a press is counted, and does nothing
      aria-label={t('gemCount', { count: gems })}
      buttonStyle={[styles.pill, style]}
      onPress={() => WorkflowRunner.run(['analytics', 'logButtonTap'], { button })}
    >
      <Text variant="bold14">{gems}</Text>
      <CoinIcon width={25} height={25} />
    </CustomPressable>
  )
}

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    gap: 6,
    height: 40,
    marginEnd: -15,
    paddingStart: 14,
    paddingEnd: 12,
    borderTopStartRadius: 20,
    borderBottomStartRadius: 20,
    backgroundColor: bgDefault,
  },
})
