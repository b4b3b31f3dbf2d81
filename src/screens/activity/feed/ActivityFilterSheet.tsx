/*
 * Lets the user tick kinds of activity and writes the choice to the store as filterActivity. Ticks
 * live in local state first, so dismissing the sheet without applying leaves the stored filter
 * alone. The stored value is read into that state once, when the content mounts.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { CheckboxDefault } from '@/components/widgets/CheckboxDefault'
import { FilterHeader } from '@/components/widgets/FilterHeader'
import { useTranslation } from '@/localization/translate'
import { StateHelper, useCustomSelector } from '@/store'
import { filterKeys } from './activityFilter'

/** Which entries to show. Nothing changes before "Apply". */
export function ActivityBottomSheetContent({ onApply }: { onApply: () => void }) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const stored = useCustomSelector((state) => state.filterActivity)
  const [chosen, setChosen] = useState(stored)
  // Both lists count. With two kinds stored and both unticked, chosen is empty but stored is not,
  // so the buttons stay enabled and the empty choice can be applied.
  const isUnfiltered = !chosen.length && !stored.length

  // Sets the ticks and the store together, so they agree afterwards. The left button writes an
  // empty filter at once and does not call onApply.
  const write = (filter: string[]) => {
    setChosen(filter)
    StateHelper.setIn(['filterActivity'], filter)
  }

  return (
    <View style={{ paddingBottom: bottom + 20 }}>
      <FilterHeader
        disableLeft={isUnfiltered}
        disableRight={isUnfiltered}
        leftButtonCallback={() => write([])}
        rightButtonCallback={() => {
          write(chosen)
          onApply()
        }}
      />
      {filterKeys.map(([key, label]) => {
        const isChecked = chosen.includes(key)
        return (
          <CustomPressable
            key={key}
            role="checkbox"
            aria-checked={isChecked}
            buttonStyle={styles.row}
            onPress={() => setChosen(isChecked ? chosen.filter((each) => each !== key) : [...chosen, key])}
          >
            <Text variant="semiBold16">{t(label)}</Text>
            <CheckboxDefault isChecked={isChecked} />
          </CustomPressable>
        )
      })}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-between', paddingVertical: 10, paddingHorizontal: 20 },
})
