/*
 * Opens a sheet for one text field of the template and writes each change straight into the form.
 * The sheet is open while item is set, and Entry holds the raw text beside the trimmed value of
 * the form. Done and dismissal are reported apart, since the caller checks the field on the first
 * alone.
 */
import { useState } from 'react'
import { type Control, useController } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'
import { InputCounter } from '@/components/forms/InputCounter'
import { DoneButton } from '@/components/postSheets/DoneButton'
import { BottomSheet } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { TextInput } from '@/components/TextInput'
import { bgDefault, textStyles } from '@/components/tokens'
import { useLatestOf } from '@/screens/studio/useLatestOf'
import type { TemplateItem } from '@/store'
import type { TemplateForm } from './templateForm'

interface TextEntrySheetProps {
  /**
   * The control of the screen's own form, so nothing has to be handed back when the sheet closes.
   */
  control: Control<TemplateForm>
  /** The field that is written; without one the sheet is closed. */
  item?: TemplateItem
  onDone: () => void
  onDismiss: () => void
}

/** Where a text for a film is written. It is kept letter by letter. */
export function TextEntrySheet({ control, item, onDone, onDismiss }: TextEntrySheetProps) {
  // Whether the sheet is open follows item, while its label and content follow shown.
  const shown = useLatestOf(item)
  // The key mounts Entry anew for another field; otherwise typed would keep the text of the one
  // before.
  return (
    <BottomSheet
      isShown={!!item}
      height={250}
      background={bgDefault}
      label={shown?.textPlaceholder}
      closesWithKeyboard
      onDismiss={onDismiss}
    >
      {shown && <Entry key={shown.key} control={control} item={shown} onDone={onDone} />}
    </BottomSheet>
  )
}

function Entry({ control, item, onDone }: { control: Control<TemplateForm>; item: TemplateItem; onDone: () => void }) {
  // Gives no rules here; CustomizeItem passes those for the same key.
  const { field } = useController({ control, name: item.key })
  // Starts from what the form holds and then goes its own way, spaces included.
  const [typed, setTyped] = useState(field.value ?? '')
  const { textPlaceholder, inputPlaceholder, textValidationRules = {} } = item
  // Without rules from the template all three are undefined: no limit, no counter, one line and
  // the default keyboard.
  const { max, multiLines, keyboardType } = textValidationRules

  // The box keeps what was typed and the form gets it trimmed. After "Anna " the form holds
  // "Anna"; were the box to show that, the space would vanish and the next letter would give
  // "AnnaB".
  const write = (text: string) => {
    setTyped(text)
    field.onChange(text.trim())
  }

  // With several lines the return key starts a new one, so DoneButton is what finishes; with one
  // line the key does it too. The button is pale while the trimmed value is empty, as after typing
  // nothing but spaces.
  return (
    <View style={styles.content}>
      <Text variant="semiBold16" style={styles.title}>
        {textPlaceholder}
      </Text>
      <TextInput
        autoFocus
        testID="templateText"
        aria-label={textPlaceholder}
        placeholder={inputPlaceholder}
        value={typed}
        maxLength={max}
        multiline={multiLines}
        keyboardType={keyboardType === 'numeric' ? 'numeric' : 'default'}
        autoCapitalize="sentences"
        returnKeyType={multiLines ? 'default' : 'done'}
        style={styles.input}
        onChangeText={write}
        onSubmitEditing={multiLines ? undefined : onDone}
      />
      <DoneButton isPale={!field.value} onPress={onDone} />
      {!!max && <InputCounter control={control} fieldName={item.key} maxLength={max} />}
    </View>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  title: { marginHorizontal: 75, lineHeight: 20, textAlign: 'center' },
  input: {
    flex: 1,
    marginTop: 16,
    marginBottom: 40,
    paddingHorizontal: 20,
    ...textStyles.medium16,
    lineHeight: 22,
    textAlignVertical: 'top',
    outlineWidth: 0,
  },
})
