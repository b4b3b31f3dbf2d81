import { BottomSheetTextInput, useBottomSheetInternal } from '@gorhom/bottom-sheet'
import type { ComponentProps, ReactNode } from 'react'
import { TextInput } from 'react-native'

/** Inside a sheet, the field tells the sheet to make room for the keyboard. */
export function SystemTextInput(props: ComponentProps<typeof TextInput>): ReactNode {
  const Field = useBottomSheetInternal(true) ? (BottomSheetTextInput as unknown as typeof TextInput) : TextInput
  return <Field {...props} />
}
