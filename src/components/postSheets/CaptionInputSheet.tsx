import { memo, type Ref, useEffect } from 'react'
import { useController, useForm } from 'react-hook-form'
import { StyleSheet, View } from 'react-native'
import { keepEntry, unsavedEntry } from '@/store'
import { captionOf } from '@/workflows/arrivedCorrections'
import { InputCounter } from '../forms/InputCounter'
import { BottomSheet, type BottomSheetRef } from '../sheets/BottomSheet'
import { TextInput } from '../TextInput'
import { textStyles, white } from '../tokens'
import { DoneButton } from './DoneButton'

interface CaptionInputSheetProps {
  ref: Ref<BottomSheetRef>
  /** What the caption is about. */
  id: string
  /** Saves what was written; who does so closes the sheet. */
  onSubmitEditing: (written: { captionValue: string }) => void
  /** The present caption. */
  defaultValue: string
  placeholder: string
  maxLength: number
  multiline?: boolean
}

/**
 * Asks for a caption. What was typed is there again when the sheet or the app was closed before it was saved. Give it the
 * id of what it is about as its `key`, too.
 */
export const CaptionInputSheet = memo(function CaptionInputSheet(props: CaptionInputSheetProps) {
  const { ref, id, onSubmitEditing, defaultValue, placeholder, maxLength, multiline } = props
  const { control, formState, handleSubmit, reset, setValue } = useForm({ defaultValues: { caption: defaultValue } })
  const { isDirty } = formState
  const submit = handleSubmit(({ caption }) => onSubmitEditing({ captionValue: caption }))

  // Another device may have changed the caption while somebody is typing.
  useEffect(() => reset({ caption: defaultValue }, { keepDirtyValues: true }), [defaultValue, reset])

  useEffect(() => {
    const unsaved = unsavedEntry('text', captionOf(id))
    if (unsaved) setValue('caption', unsaved.entry, { shouldDirty: true })
  }, [id, setValue])

  return (
    <BottomSheet ref={ref} height={220} label={placeholder} background={white} closesWithKeyboard>
      <View style={styles.content}>
        <CaptionField
          id={id}
          control={control}
          defaultValue={defaultValue}
          placeholder={placeholder}
          maxLength={maxLength}
          multiline={multiline}
          onSubmit={submit}
        />
        <DoneButton disabled={!isDirty} onPress={submit} />
        <InputCounter control={control} fieldName="caption" maxLength={maxLength} />
      </View>
    </BottomSheet>
  )
})

interface CaptionFieldProps
  extends Pick<CaptionInputSheetProps, 'id' | 'defaultValue' | 'placeholder' | 'maxLength' | 'multiline'> {
  control: ReturnType<typeof useForm<{ caption: string }>>['control']
  onSubmit: () => void
}

function CaptionField({ id, control, defaultValue, onSubmit, multiline, ...field }: CaptionFieldProps) {
  const { field: caption } = useController({ control, name: 'caption' })
  const unsaved = caption.value !== defaultValue ? caption.value : undefined
  useEffect(() => keepEntry('text', captionOf(id), unsaved), [id, unsaved])
  return (
    <TextInput
      autoFocus
      {...field}
      multiline={multiline}
      aria-label={field.placeholder}
      value={caption.value}
      style={styles.field}
      onChangeText={caption.onChange}
      onSubmitEditing={multiline ? undefined : onSubmit}
    />
  )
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
