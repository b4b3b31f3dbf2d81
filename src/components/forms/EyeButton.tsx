import { StyleSheet } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { Icon } from '../icons/Icon'

interface EyeButtonProps {
  isHidden: boolean
  onChange: (isHidden: boolean) => void
  left?: number
}

/** Shows or hides what is typed into the field that it lies over. */
export function EyeButton({ isHidden, onChange, left }: EyeButtonProps) {
  const { t } = useTranslation()
  return (
    <CustomPressable
      aria-label={isHidden ? t('miniMenu.revealRecoTitle') : t('miniMenu.hideRecoTitle')}
      testID={isHidden ? 'closedEye' : undefined}
      buttonStyle={[styles.button, left === undefined ? styles.atTheEnd : { left }]}
      onPress={() => onChange(!isHidden)}
    >
      <Icon name={isHidden ? 'eye-closed' : 'eye-openned'} />
    </CustomPressable>
  )
}

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 0, bottom: 0, width: 44 },
  atTheEnd: { right: 8 },
})
