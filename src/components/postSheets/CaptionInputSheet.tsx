import { memo, type Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { TextCounter } from '../forms/InputCounter'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { TextInput } from '../TextInput'
import { textStyles, white } from '../tokens'
import { DoneButton } from './DoneButton'
import { type SubmittedText, useKeptField } from './useKeptField'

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
  const { text, write, isNew, beginSending } = useKeptField('caption', id, defaultValue)
  const submit = () => onSubmitEditing({ captionValue: text, ...beginSending(text) })

  return (
    <BottomSheet ref={ref} height={220} label={placeholder} background={white} closesWithKeyboard>
      <View style={styles.content}>
        <TextInput
          autoFocus
          value={text}
          placeholder={placeholder}
          aria-label={placeholder}
          maxLength={maxLength}
          multiline={multiline}
          style={styles.field}
          onChangeText={write}
          onSubmitEditing={multiline ? undefined : submit}
        />
        <DoneButton disabled={!isNew(text)} onPress={submit} />
        <TextCounter text={text} maxLength={maxLength} />
      </View>
    </BottomSheet>
  )
})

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
