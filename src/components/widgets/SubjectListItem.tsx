/*
 * Draws a row with avatar, name and mark, and reports a press by the item's `uid`. It keeps no
 * tick of its own: the caller changes `checked` and passes a new item. The mode decides whether
 * the row acts as a checkbox or as a button for deletion.
 */
import { memo } from 'react'
import { StyleSheet } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { TickMark } from '../icons/TickMark'
import { Text } from '../Text'
import { btnDisabled } from '../tokens'
import { Avatar } from './Avatar'

/**
 * A constant and a type share this name, so it works as a value and as the union 0 | 1 | 2. In
 * this row only `DELETE` makes a difference.
 */
export const SubjectItemModeEnum = { RADIO_BUTTON: 0, CHECKBOX: 1, DELETE: 2 } as const
export type SubjectItemModeEnum = (typeof SubjectItemModeEnum)[keyof typeof SubjectItemModeEnum]

/** A child or pet in a list to choose from. */
interface SubjectRow {
  uid: string
  name: string
  originalFilePath?: string | null
  checked?: boolean
  /** Ticked for good. */
  disabledItem?: boolean
}

interface SubjectListItemProps {
  item: SubjectRow
  onSubjectPress: (uid: string) => void
  mode: SubjectItemModeEnum
}

/**
 * Being memoised, a row is drawn again only when a prop's identity changes: an item altered in
 * place would keep its old look.
 */
export const SubjectListItem = memo(function SubjectListItem({ item, onSubjectPress, mode }: SubjectListItemProps) {
  const { uid, name, originalFilePath, checked = false, disabledItem } = item
  // `checked` counts only where `disabledItem` is left out. A disabled item is ticked even with
  // `checked` false.
  const isTicked = disabledItem ?? checked
  const isDeletion = mode === SubjectItemModeEnum.DELETE
  return (
    <CustomPressable
      role={isDeletion ? 'button' : 'checkbox'}
      aria-checked={isDeletion ? undefined : isTicked}
      disabled={disabledItem}
      buttonStyle={[styles.row, disabledItem && styles.disabled]}
      onPress={() => onSubjectPress(uid)}
    >
      <Avatar user={{ nickname: name, file_path: originalFilePath }} size={40} />
      <Text variant="semiBold14" numberOfLines={1} style={styles.name}>
        {name}
      </Text>
      <TickMark form={isDeletion ? 'delete' : isTicked ? 'ticked' : 'unticked'} />
    </CustomPressable>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    justifyContent: 'flex-start',
    gap: 12,
    paddingHorizontal: 15,
    paddingVertical: 10,
    borderBottomWidth: 1,
    borderBottomColor: btnDisabled,
  },
  disabled: { opacity: 0.35 },
  name: { flex: 1 },
})
