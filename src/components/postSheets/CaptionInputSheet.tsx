import { memo, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { keepEntry, type UnsavedEntries, useCustomSelector } from '@/store'
import { changesOf, type EntryForm, keptForm, newForm, restoredForm } from '../forms/entryForm'
import { TextCounter } from '../forms/InputCounter'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { TextInput } from '../TextInput'
import { textStyles, white } from '../tokens'
import { DoneButton } from './DoneButton'

export interface SubmittedText {
  /** The former text, and whatever was sent since without an answer. */
  replaces: readonly object[]
  /** Lets the sheet show what somebody else has written in the meantime. */
  takeOthers: () => void
}

interface CaptionInputSheetProps {
  ref: Ref<BottomSheetRef>
  /** What the caption is about. */
  id: string
  /** Saves what was written; who does so closes the sheet. */
  onSubmitEditing: (written: SubmittedText & { captionValue: string }) => void
  /** The present caption. */
  defaultValue: string
  placeholder: string
  maxLength: number
  multiline?: boolean
}

/** Asks for a caption. What was typed is there again when the sheet or the app was closed before it was saved. */
export const CaptionInputSheet = memo(function CaptionInputSheet(props: CaptionInputSheetProps) {
  const { ref, id, onSubmitEditing, defaultValue, placeholder, maxLength, multiline } = props
  const { form, keep } = useKeptCaption(id, defaultValue)
  const { caption } = form.fields

  const submit = () => {
    const replaceable = [...form.replaceable, form.fields]
    keep({ ...form, replaceable })
    onSubmitEditing({
      captionValue: caption,
      replaces: [form.before, ...replaceable],
      takeOthers: () => keepEntry('caption', id),
    })
  }

  return (
    <BottomSheet ref={ref} height={220} label={placeholder} background={white} closesWithKeyboard>
      <View style={styles.content}>
        <TextInput
          autoFocus
          value={caption}
          placeholder={placeholder}
          aria-label={placeholder}
          maxLength={maxLength}
          multiline={multiline}
          style={styles.field}
          onChangeText={(caption) => keep({ ...form, fields: { caption } })}
          onSubmitEditing={multiline ? undefined : submit}
        />
        <DoneButton disabled={caption === defaultValue} onPress={submit} />
        <TextCounter text={caption} maxLength={maxLength} />
      </View>
    </BottomSheet>
  )
})

type Fields = UnsavedEntries['caption']

/** Lives in the store alone. Where nobody has written, it follows what another device makes of the caption. */
function useKeptCaption(id: string, caption: string) {
  const kept = useCustomSelector((state) => state.unsavedEntries.caption?.[id])
  const stored: Fields = { caption }
  return {
    form: kept ? restoredForm(stored, kept, true) : newForm(stored),
    keep(form: EntryForm<Fields>) {
      keepEntry('caption', id, 'caption' in changesOf(form) ? keptForm(form, true) : undefined)
    },
  }
}

const styles = StyleSheet.create({
  content: { flex: 1 },
  field: {
    flex: 1,
    marginTop: 32,
    marginBottom: 40,
    paddingHorizontal: 20,
    ...textStyles.medium16,
    lineHeight: 22,
    textAlignVertical: 'top',
    outlineWidth: 0,
  },
})
