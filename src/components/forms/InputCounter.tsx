import { type Control, type FieldValues, type Path, useWatch } from 'react-hook-form'
import { StyleSheet } from 'react-native'
import { Text } from '../Text'
import { black50 } from '../tokens'

interface InputCounterProps<Values extends FieldValues> {
  control: Control<Values>
  fieldName: Path<Values>
  maxLength: number
}

/** How much can still be typed, in the lower corner of what holds the field. */
export function InputCounter<Values extends FieldValues>({ control, fieldName, maxLength }: InputCounterProps<Values>) {
  const text: string | undefined = useWatch({ control, name: fieldName })
  return <TextCounter text={text} maxLength={maxLength} />
}

/** The same beside a field without a form. */
export const TextCounter = ({ text = '', maxLength }: { text?: string; maxLength: number }) => (
  <Text variant="medium14" style={styles.counter}>
    {maxLength - text.length}
  </Text>
)

const styles = StyleSheet.create({ counter: { position: 'absolute', end: 15, bottom: 15, color: black50 } })
