/*
 * Draws a cross in a pressable with a translated label and a wider touch area. The caller's props
 * are spread after these defaults and so can replace them, while `fill` goes to the icon alone.
 */
import type { ComponentProps } from 'react'
import type { ColorValue } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { Icon } from '../icons/Icon'
import { HIT_SLOP } from '../tokens'
import { CustomPressable } from './CustomPressable'

interface CrossButtonProps extends ComponentProps<typeof CustomPressable> {
  /** The disc behind the cross. */
  fill?: ColorValue
}

/** Closes what it lies on. */
export function CrossButton({ fill, ...pressable }: CrossButtonProps) {
  const { t } = useTranslation()
  return (
    <CustomPressable aria-label={t('achievementCloseButtonLabel')} hitSlop={HIT_SLOP.middle} {...pressable}>
      <Icon name="cross" fill={fill} />
    </CustomPressable>
  )
}
