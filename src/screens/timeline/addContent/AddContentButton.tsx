import { StyleSheet } from 'react-native'
import { rootNavigate } from '@/bridge/navigation'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { PlusRoundedIcon } from '@/components/icons/PlusRoundedIcon'
import { accentDefault, DeviceMetrics, floatingShadow, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'

/** Adds something to the Timeline. */
export function AddContentButton({ testID }: { testID: string }) {
  const { t } = useTranslation()
  return (
    <CustomPressable
      testID={testID}
      aria-label={t('AddMedia')}
      buttonStyle={styles.button}
      onPress={() => rootNavigate('ContentPicker')}
    >
      <PlusRoundedIcon width={32} height={33} fill={white} />
    </CustomPressable>
  )
}

const styles = StyleSheet.create({
  button: {
    position: 'absolute',
    end: 16,
    bottom: DeviceMetrics.bottomNavHeight + 16,
    width: 60,
    height: 60,
    borderRadius: 30,
    backgroundColor: accentDefault,
    boxShadow: floatingShadow,
  },
})
