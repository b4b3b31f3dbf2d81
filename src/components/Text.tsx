import { type StyleProp, StyleSheet, Text as SystemText, type TextProps, type TextStyle } from 'react-native'
import { FONT_MONTSERRAT, txtIcnDefault } from './tokens'

/** Every text of the app. It keeps its designed size, whatever the system's font size. */
export function Text({ style, ...props }: TextProps & { style?: StyleProp<TextStyle> }) {
  return <SystemText allowFontScaling={false} style={[styles.text, style]} {...props} />
}

/** A part of a text that looks like the rest, but for its own style. */
export const TextSpan = (props: TextProps) => <SystemText allowFontScaling={false} {...props} />

const styles = StyleSheet.create({
  text: { fontFamily: FONT_MONTSERRAT.REGULAR, color: txtIcnDefault },
})
