/*
 * Turns filterKinds into wrapping rows of chips that act as checkboxes. The choice belongs to the
 * parent: a press builds a new array for onChange, and the chip changes its look once that array
 * comes back as chosen.
 */
import { memo } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { accentDefault, bgDefault, textStyles, txtIcnDefault, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { filterKinds } from './filterChoice'

interface FilterCheckboxesModalProps {
  chosen: readonly string[]
  onChange: (chosen: string[]) => void
}

/** The kinds of posts. */
export function FilterCheckboxesModal({ chosen, onChange }: FilterCheckboxesModalProps) {
  const { t } = useTranslation()
  return (
    <View style={styles.chips}>
      {filterKinds.map(({ value, label }) => {
        const isChecked = chosen.includes(value)
        // With a and b chosen, pressing b gives [a], and pressing c gives [a, b, c]. Both ways
        // make a new array, so the parent's own is not altered, and additions stand in the order
        // of pressing.
        const toggle = () => onChange(isChecked ? chosen.filter((each) => each !== value) : [...chosen, value])
        return <FilterChip key={value} title={t(label)} isChecked={isChecked} onPressCheckbox={toggle} />
      })}
    </View>
  )
}

interface FilterChipProps {
  title: string
  isChecked: boolean
  onPressCheckbox: () => void
}

const FilterChip = memo(function FilterChip({ title, isChecked, onPressCheckbox }: FilterChipProps) {
  return (
    <CustomPressable
      role="checkbox"
      aria-checked={isChecked}
      title={title}
      buttonStyle={[styles.chip, isChecked && styles.chosen]}
      titleStyle={[styles.label, isChecked && styles.chosenLabel]}
      onPress={onPressCheckbox}
    />
  )
})

/**
 * chosen and chosenLabel come after the base styles where they are applied, so their colours win.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  chip: { height: 40, paddingHorizontal: 16, borderRadius: 20, backgroundColor: bgDefault },
  chosen: { backgroundColor: accentDefault },
  label: { ...textStyles.semiBold14, color: txtIcnDefault },
  chosenLabel: { color: white },
})
