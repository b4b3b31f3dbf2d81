import type { StyleProp, TextProps, TextStyle } from 'react-native'
import { textLink } from '@/platform/input/textLink'
import { Text, TextSpan } from './Text'
import { FONT_MONTSERRAT } from './tokens'

const span = /<(\w+)>([\s\S]*?)<\/\1>/

interface RichTextProps {
  children: string
  style?: StyleProp<TextStyle>
  /** The looks of the tagged spans, by tag. */
  tags?: Record<string, TextStyle>
  /** What a press on a tagged span does, by tag. */
  onPress?: Record<string, () => void>
  testID?: string
  role?: TextProps['role']
}

/** A text whose spans in tags, such as <bold>this</bold>, look different. */
export function RichText({ children, style, tags = bold, onPress = {}, testID, role }: RichTextProps) {
  // Split by two groups, a text comes apart as plain, tag, span, plain, and so on.
  const parts = children.split(span)
  return (
    <Text style={style} testID={testID} role={role}>
      {parts.map((part, i) => {
        if (i % 3 === 1) return null
        const tag = i % 3 === 2 ? parts[i - 1] : undefined
        if (!tag) return part
        return (
          <TextSpan key={i} style={tags[tag]} {...textLink(onPress[tag])}>
            {part}
          </TextSpan>
        )
      })}
    </Text>
  )
}

const bold = { bold: { fontFamily: FONT_MONTSERRAT.BOLD } }
