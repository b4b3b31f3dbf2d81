/*
 * Shows the title and the story as two fields that keep no text of their own: the values come from
 * the caller and go back through `change`. Both are drawn by `Field`, which adds the length limit,
 * the counter and what Enter does. The caller's refs let it focus a field that is blank, and let
 * the title pass the focus on to the story.
 */
import { type ComponentRef, type Ref, type RefObject, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { cautionPopUp } from '@/bridge/popUps'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { alertDefault, black10, black50, textStyles, txtQuiet } from '@/components/tokens'
import { type TextKey, useTranslation } from '@/localization/translate'
import { hasRealKeyboard } from '@/platform/input/keyboard'

export type TextField = ComponentRef<typeof TextInput>

interface JournalTextsProps {
  /** The two fields. */
  title: RefObject<TextField | null>
  story: RefObject<TextField | null>
  caption: string
  content: string
  /**
   * Carries only the text that was written, so the receiver has to keep the other one.
   */
  change: (texts: { caption: string } | { content: string }) => void
  /** Nothing could be saved because a text was missing. */
  isMissing: boolean
}

/**
 * Each number is both the longest text its field accepts and the start of its counter.
 */
export const limits = { caption: 30, content: 2000 }

/** The title and the story of a journal entry. */
export function JournalTexts({ title, story, caption, content, change, isMissing }: JournalTextsProps) {
  const { t } = useTranslation()

  const changeStory = (text: string) => {
    // `content` is still the text before this change, which lets the lines below compare the two
    // lengths.
    change({ content: text })
    // The field cuts a long text that is pasted, and its end is out of sight.
    const isPasted = text.length > content.length + 1
    // Typing the last character goes from 1999 to 2000, which is a step of one and brings no
    // notice. A long text pasted after 10 characters arrives cut to 2000, far more than 11, and
    // does.
    if (isPasted && text.length === limits.content) cautionPopUp(t('storyCut', { max: limits.content }))
  }

  return (
    <>
      <Field
        ref={title}
        value={caption}
        limit={limits.caption}
        placeholder="titlePlaceholder"
        isMissing={isMissing}
        onChange={(caption) => change({ caption })}
        onEnter={() => story.current?.focus()}
      />
      <Field
        ref={story}
        isLong
        value={content}
        limit={limits.content}
        placeholder="journalStoryPlaceholder"
        isMissing={isMissing}
        onChange={changeStory}
      />
    </>
  )
}

interface FieldProps {
  ref: Ref<TextField>
  value: string
  limit: number
  placeholder: TextKey
  isLong?: boolean
  isMissing: boolean
  onChange: (text: string) => void
  /**
   * Called only with a real keyboard. The story has none, as Enter begins a new line there.
   */
  onEnter?: () => void
}

/** Enter closes a keyboard on the screen. Whoever has a real one writes on: in the next line, or in the next field. */
function Field({ ref, value, limit, placeholder, isLong = false, isMissing, onChange, onEnter }: FieldProps) {
  const { t } = useTranslation()
  // React calls `hasRealKeyboard` once, when the field is first shown. A keyboard connected later
  // changes nothing until the field is mounted again.
  const [isWritingOn] = useState(hasRealKeyboard)
  // The counter has a number only in the field in use: 12 characters of 30 leave 18. A text that
  // is already over its limit shows 0, not a negative number.
  const [isFocused, setIsFocused] = useState(false)
  // Used by the story alone, which grows with its text but is never lower than 150: a content
  // height of 90 gives 150, and 400 gives 400.
  const [height, setHeight] = useState(0)

  return (
    <View style={[styles.field, !isLong && styles.title]}>
      <TextInput
        ref={ref}
        value={value}
        maxLength={limit}
        multiline={isLong}
        blurOnSubmit={!isWritingOn}
        onSubmitEditing={isWritingOn ? onEnter : undefined}
        returnKeyType="done"
        placeholder={t(placeholder)}
        aria-label={t(placeholder)}
        placeholderTextColor={isMissing ? alertDefault : black50}
        style={isLong ? [styles.story, { height: Math.max(150, height) }] : styles.caption}
        onContentSizeChange={({ nativeEvent }) => setHeight(nativeEvent.contentSize.height)}
        onChangeText={onChange}
        onFocus={() => setIsFocused(true)}
        onBlur={() => setIsFocused(false)}
      />
      <Text variant="medium12" style={[styles.counter, isLong && styles.below]}>
        {isFocused && Math.max(limit - value.length, 0)}
      </Text>
    </View>
  )
}

/**
 * The counter has a least width and height, so the field does not jump when the number comes and
 * goes.
 */
const styles = StyleSheet.create({
  field: { borderBottomWidth: 1, borderColor: black10 },
  title: { flexDirection: 'row', alignItems: 'center' },
  /** It begins where its language does, as the story below it. */
  caption: { flex: 1, height: 56, textAlign: 'auto', ...textStyles.bold18 },
  story: { paddingTop: 16, fontSize: 16, lineHeight: 24, textAlignVertical: 'top' },
  counter: { minWidth: 30, minHeight: 16, textAlign: 'right', color: txtQuiet },
  below: { marginBottom: 8 },
})
