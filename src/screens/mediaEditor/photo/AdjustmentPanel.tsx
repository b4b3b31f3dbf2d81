/*
 * Lets one slider serve all the adjustments: the buttons below choose which one it shows and
 * changes. The values belong to the edits in `hand`, which is told when a drag begins and then
 * gets each new value. Only the choice of adjustment is kept here, so it is not part of the edits.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { accentDefault, textStyles, white, white20 } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { type Adjustment, adjustmentNames } from './colours'
import { Slider } from './Slider'
import type { EditsInHand } from './useEdits'

/** Makes the photo brighter, warmer and the like, by degrees. */
export function AdjustmentPanel({ hand }: { hand: EditsInHand }) {
  const { t } = useTranslation()
  const [chosen, setChosen] = useState<Adjustment>('brightness')
  const { adjustments } = hand.edits
  // An adjustment missing from the edits shows as 0, the middle between darker and brighter, say.
  // A change is given as a function of the current edits and copies the other adjustments, so only
  // the chosen one is replaced.
  return (
    <>
      <Slider
        label={t(`photoEditor.${chosen}`)}
        value={adjustments[chosen] ?? 0}
        min={-1}
        onBegin={hand.begin}
        onChange={(value) =>
          hand.change((edits) => ({ ...edits, adjustments: { ...edits.adjustments, [chosen]: value } }))
        }
      />
      <View role="radiogroup" aria-label={t('photoEditor.adjustment')} style={styles.row}>
        {adjustmentNames.map((name) => (
          <CustomPressable
            key={name}
            title={t(`photoEditor.${name}`)}
            role="radio"
            aria-checked={name === chosen}
            buttonStyle={[styles.chip, name === chosen && styles.chosen]}
            titleStyle={styles.name}
            onPress={() => setChosen(name)}
          />
        ))}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 6 },
  chip: { flexGrow: 1, height: 40, paddingHorizontal: 6, borderRadius: 20, backgroundColor: white20 },
  chosen: { backgroundColor: accentDefault },
  name: { ...textStyles.semiBold14, fontSize: 12, color: white },
})
