import { type ComponentProps, type ReactNode, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomPressable } from '../buttons/CustomPressable'
import { Text } from '../Text'
import { TextInput } from '../TextInput'
import { bgDefault, HIT_SLOP } from '../tokens'
import { useStableCallback } from '../useStableCallback'
import { endTag, type TagState, typeTag } from './tagState'

interface TagsInputProps extends Omit<ComponentProps<typeof TextInput>, 'value' | 'onChangeText' | 'onBlur'> {
  tags: TagState
  /** Gets the whole new state after every change. */
  updateState: (tags: TagState) => void
  /** Ends a keyword. */
  keysForTag?: string
  tagLimit?: number
  /** There is no room for what was typed. */
  onHandleLimitationError?: () => void
  /** Stands before the text field. */
  leftElement?: ReactNode
  /** What a keyword is removed with. */
  deleteElement?: ReactNode
  /** What a screen reader calls that. */
  deleteLabel: string
}

/** Milliseconds from the moment when a press takes the focus until it is known what was pressed. */
const tapTime = 250

/** A text field whose words become keywords, shown below it. */
export function TagsInput(props: TagsInputProps) {
  const { tags, updateState, keysForTag = ' ', tagLimit, onHandleLimitationError } = props
  const { leftElement, deleteElement, deleteLabel, style, ...field } = props

  const change = (text: string) => {
    const next = typeTag(tags, text, keysForTag, tagLimit)
    if (!next || (next.tag && next.tagsArray.length !== tags.tagsArray.length)) onHandleLimitationError?.()
    if (next && next !== tags) updateState(next)
  }
  const end = () => {
    if (tags.tag) updateState(endTag(tags, tagLimit))
  }

  /**
   * What was being typed when a keyword was removed. In a browser that press takes the focus from the field, which ends the
   * word there. This one goes on.
   */
  const unfinished = useRef('')
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)
  const leave = useStableCallback(() => {
    if (tags.tag !== unfinished.current) end()
  })
  const goOnAfter = () => {
    unfinished.current = tags.tag
  }
  const remove = (tag: string) => updateState({ ...tags, tagsArray: tags.tagsArray.filter((each) => each !== tag) })

  return (
    <View>
      <View style={styles.row}>
        {leftElement}
        <TextInput
          {...field}
          value={tags.tag}
          blurOnSubmit={false}
          style={[styles.input, style]}
          onChangeText={change}
          onSubmitEditing={end}
          onFocus={(event) => {
            clearTimeout(leaving.current)
            unfinished.current = ''
            field.onFocus?.(event)
          }}
          onBlur={() => {
            leaving.current = setTimeout(leave, tapTime)
          }}
        />
      </View>
      {tags.tagsArray.length > 0 && (
        <View style={styles.chips}>
          {tags.tagsArray.map((tag) => (
            <View key={tag} style={styles.chip}>
              <Text variant="medium14" style={styles.tag}>
                {tag}
              </Text>
              <CustomPressable
                aria-label={`${deleteLabel} ${tag}`}
                hitSlop={HIT_SLOP.middle}
                onPressIn={goOnAfter}
                onPress={() => remove(tag)} // not before the finger has gone: it would meet the next one, too
              >
                {deleteElement}
              </CustomPressable>
            </View>
          ))}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  input: { flex: 1, minHeight: 50 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8, paddingTop: 4, paddingBottom: 12 },
  chip: {
    flexDirection: 'row',
    alignItems: 'flex-end',
    gap: 8,
    minWidth: 40,
    maxWidth: 200,
    paddingVertical: 8,
    paddingStart: 14,
    paddingEnd: 8,
    borderRadius: 18,
    backgroundColor: bgDefault,
  },
  tag: { flexShrink: 1, lineHeight: 20 },
})
