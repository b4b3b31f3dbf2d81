import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { SystemTextInput } from '@/platform/text/SystemTextInput'
import { FONT_MONTSERRAT, selectorDefault, txtIcnDefault, txtMute } from './tokens'

/** Every text field of the app. It keeps its designed size, whatever the system's font size. */
export function TextInput({ style, ...props }: ComponentProps<typeof SystemTextInput>) {
  return (
    <SystemTextInput
      allowFontScaling={false}
      placeholderTextColor={txtMute}
      selectionColor={selectorDefault}
      style={[styles.input, !props.multiline && styles.line, style]}
      {...props}
    />
  )
}

const styles = StyleSheet.create({
  /** On the side of its label, in every language. */
  line: { textAlign: 'left' },
  input: { fontFamily: FONT_MONTSERRAT.REGULAR, color: txtIcnDefault },
})
