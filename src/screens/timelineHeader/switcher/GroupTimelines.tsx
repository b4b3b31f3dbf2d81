/*
 * Lists Timelines for the group editor in two ways: all of them with checkboxes, or those of the
 * group with a way to take them out and a row to add more. It keeps no state: presses go to the
 * caller, and the new list of ids comes back as chosen.
 */
import { ScrollView, StyleSheet } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { LineIcon } from '@/components/icons/LineIcon'
import { Text } from '@/components/Text'
import { accentDefault } from '@/components/tokens'
import { SubjectItemModeEnum, SubjectListItem } from '@/components/widgets/SubjectListItem'
import { useTranslation } from '@/localization/translate'
import type { AccountSubject } from '@/store'

interface GroupTimelinesProps {
  subjects: readonly AccountSubject[]
  /** The ids of the Timelines in the group. */
  chosen: readonly string[]
  /** All are there to be ticked; else only those of the group, to be taken out. */
  isPicking: boolean
  /**
   * Called in both modes: it ticks or unticks while picking, and takes a Timeline out otherwise.
   */
  onToggle: (timelineId: string) => void
  onAdd: () => void
}

export function GroupTimelines({ subjects, chosen, isPicking, onToggle, onAdd }: GroupTimelinesProps) {
  const { t } = useTranslation()
  // The added 100 lets the last row scroll clear of the button that the screen lays over the
  // bottom of the list.
  const { bottom } = useSafeAreaInsets()
  // Filtering subjects keeps their order in both modes, whatever the order of the ids. An id
  // without a subject gets no row.
  const rows = isPicking ? subjects : subjects.filter(({ timelineId }) => chosen.includes(timelineId))

  return (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={{ paddingBottom: bottom + 100 }}>
      {rows.map((subject) => (
        <SubjectListItem
          key={subject.uid}
          item={{ ...subject, checked: chosen.includes(subject.timelineId) }}
          mode={isPicking ? SubjectItemModeEnum.CHECKBOX : SubjectItemModeEnum.DELETE}
          onSubjectPress={() => onToggle(subject.timelineId)}
        />
      ))}
      {!isPicking && (
        <CustomPressable buttonStyle={styles.add} onPress={onAdd}>
          <LineIcon name="plus" color={accentDefault} />
          <Text variant="semiBold14" style={styles.addText}>
            {t('createGroupFooterButtonTitle')}
          </Text>
        </CustomPressable>
      )}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  add: { flexDirection: 'row', justifyContent: 'flex-start', gap: 12, height: 60, paddingHorizontal: 22 },
  addText: { color: accentDefault },
})
