import { type StyleProp, StyleSheet, Text as SystemText, type TextProps, type TextStyle } from 'react-native'
import { balancedText } from '@/platform/text/balancedText'
import { FONT_MONTSERRAT, type TextVariant, textStyles, txtIcnDefault } from './tokens'

interface Props extends TextProps {
  /** Weight and size. */
  variant?: TextVariant
  style?: StyleProp<TextStyle>
}

/** Every text of the app. It keeps its designed size, whatever the system's font size. */
export function Text({ variant, style, ...props }: Props) {
  const isCentred = StyleSheet.flatten(style)?.textAlign === 'center'
  const balanced = isCentred && props.numberOfLines !== 1 ? balancedText : undefined // or a browser breaks the one line
  return (
    <SystemText
      allowFontScaling={false}
      {...balanced}
      style={[styles.text, variant && textStyles[variant], style, balanced?.style]}
      {...props}
    />
  )
}

/** A part of a text that looks like the rest, but for its own style. */
export const TextSpan = (props: TextProps) => <SystemText allowFontScaling={false} {...props} />

const styles = StyleSheet.create({
  /** The screens are drawn from left to right. Hebrew stands on that side, too: beside what it belongs to. */
  text: { fontFamily: FONT_MONTSERRAT.REGULAR, textAlign: 'left', color: txtIcnDefault },
})
