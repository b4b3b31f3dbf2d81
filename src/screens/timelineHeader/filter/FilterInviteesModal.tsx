/*
 * Lists people as rows with an avatar, a nickname and a checkbox, and shortens a long list until
 * it is expanded. Which ids are ticked is the parent's state, and a press hands a new array to
 * onChange. Whether the list is expanded is kept here and is lost when the component unmounts.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Text } from '@/components/Text'
import { accentDefault, HIT_SLOP } from '@/components/tokens'
import { Avatar } from '@/components/widgets/Avatar'
import { CheckboxDefault } from '@/components/widgets/CheckboxDefault'
import { useTranslation } from '@/localization/translate'

interface Person {
  id: string
  nickname?: string | null
  media?: { file_path?: string | null } | null
}

interface FilterInviteesModalProps {
  people: readonly Person[]
  /** Their ids. */
  ticked: readonly string[]
  onChange: (ticked: string[]) => void
}

/**
 * With 3 people all are shown and there is no button; with 5 there are the first 3 and a button
 * for the rest. Expanded, the slice ends at undefined, which takes the whole list.
 */
const atFirst = 3

/** People to tick, the first few of them until all are asked for. */
export function FilterInviteesModal({ people, ticked, onChange }: FilterInviteesModalProps) {
  const { t } = useTranslation()
  const [isExpanded, setIsExpanded] = useState(false)

  return (
    <View>
      {people.slice(0, isExpanded ? undefined : atFirst).map((person) => {
        const isChecked = ticked.includes(person.id)
        // Works on the full list of ids, not on the rows in view, so people ticked while the list
        // was expanded stay ticked when it is shortened again.
        const toggle = () => onChange(isChecked ? ticked.filter((id) => id !== person.id) : [...ticked, person.id])
        return <FilterInviteeRow key={person.id} user={person} isChecked={isChecked} onPressCheckbox={toggle} />
      })}
      {people.length > atFirst && (
        <CustomPressable
          hitSlop={HIT_SLOP.regular}
          buttonStyle={styles.more}
          onPress={() => setIsExpanded(!isExpanded)}
        >
          <Text variant="semiBold14" style={styles.moreText}>
            {t(isExpanded ? 'SeeLess' : 'seeAll')}
          </Text>
        </CustomPressable>
      )}
    </View>
  )
}

interface FilterInviteeRowProps {
  user: Person
  isChecked: boolean
  onPressCheckbox: () => void
}

const FilterInviteeRow = ({ user, isChecked, onPressCheckbox }: FilterInviteeRowProps) => (
  <CustomPressable role="checkbox" aria-checked={isChecked} buttonStyle={styles.row} onPress={onPressCheckbox}>
    <Avatar user={user} size={40} />
    <Text variant="medium14" numberOfLines={1} style={styles.name}>
      {user.nickname}
    </Text>
    <CheckboxDefault isChecked={isChecked} />
  </CustomPressable>
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-start', gap: 12, height: 52 },
  name: { flex: 1 },
  more: { alignSelf: 'flex-start', marginTop: 8 },
  moreText: { color: accentDefault },
})
