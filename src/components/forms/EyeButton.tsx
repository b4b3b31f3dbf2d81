/*
 * Draws an eye at the right end of a field and keeps no state of its own. A press hands the
 * opposite of isHidden to the owner, and icon and label change only when the owner passes the new
 * value back.
 */
import { StyleSheet } from 'react-native'
import { useTranslation } from '@/localization/translate'
import { CustomPressable } from '../buttons/CustomPressable'
import { Icon } from '../icons/Icon'

interface EyeButtonProps {
  isHidden: boolean
  onChange: (isHidden: boolean) => void
}

/** Shows or hides what is typed into the field that it lies over. */
export function EyeButton({ isHidden, onChange }: EyeButtonProps) {
  const { t } = useTranslation()
  return (
    <CustomPressable
      aria-label={isHidden ? t('miniMenu.revealRecoTitle') : t('miniMenu.hideRecoTitle')}
      testID={isHidden ? 'closedEye' : undefined}
      buttonStyle={styles.button}
      onPress={() => onChange(!isHidden)}
    >
      <Icon name={isHidden ? 'eye-closed' : 'eye-openned'} />
    </CustomPressable>
  )
}

const styles = StyleSheet.create({
  button: { position: 'absolute', top: 0, bottom: 0, right: 8, width: 44 },
})
