import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View } from 'react-native'
import { PostMark } from '@/components/icons/marks/PostMark'
import { Text, TextSpan } from '@/components/Text'
import { FONT_MONTSERRAT, type TextVariant } from '@/components/tokens'
import { inOwnDirection } from '@/formats/ownDirection'
import { useTranslation } from '@/localization/translate'

const marked = /(\*\*|_|~~)([\s\S]+?)\1/

interface SentenceProps {
  children: string
  variant: TextVariant
  /** The looks of **strong** parts, _quoted_ ones and the ~~time~~. */
  looks?: Record<string, TextStyle>
  style?: StyleProp<TextStyle>
}

/** A text in which some parts stand out. What people wrote themselves comes through `asWritten`. */
export function Sentence({ children, variant, looks = usualLooks, style }: SentenceProps) {
  // Split by two groups, a text comes apart as plain, mark, part, plain, and so on.
  const parts = children.split(marked)
  return (
    <Text variant={variant} style={style}>
      {parts.map((part, i) => {
        if (i % 3 === 1) return null
        const mark = i % 3 === 2 ? parts[i - 1] : undefined
        if (!mark) return <TextSpan key={i}>{withDrawnSigns(part)}</TextSpan>
        return (
          <TextSpan key={i} style={looks[mark]}>
            {restored(part)}
          </TextSpan>
        )
      })}
    </Text>
  )
}

const usualLooks = {
  '**': { fontFamily: FONT_MONTSERRAT.BOLD },
  _: { fontFamily: FONT_MONTSERRAT.MEDIUM_ITALIC },
  '~~': { fontFamily: FONT_MONTSERRAT.MEDIUM },
}

const signs: Record<string, 'like' | 'comment'> = { '\u2764\uFE0F': 'like', '\u{1F4AC}': 'comment' }

/** The hearts and balloons of the app's own texts are those that posts carry, too. */
const withDrawnSigns = (text: string): ReactNode[] =>
  restored(text)
    .split(/(\u2764\uFE0F|\u{1F4AC})/u)
    .map((part, i) => {
      const name = signs[part]
      return name ? <DrawnSign key={i} name={name} /> : part
    })

function DrawnSign({ name }: { name: 'like' | 'comment' }) {
  const { t } = useTranslation()
  return (
    <View role="img" aria-label={t('sentenceSign', { context: name })} style={styles.sign}>
      <PostMark name={name} />
    </View>
  )
}

/** Signs that no keyboard has stand for those that would change the looks of a sentence. */
const [asterisk, underscore, tilde] = ['\uE000', '\uE001', '\uE002']

/**
 * A name or a comment on its way into a sentence. It is isolated, so that in Hebrew a Latin name does not draw the
 * number behind it to its own side.
 */
export const asWritten = (text: string) =>
  inOwnDirection(text.replaceAll('*', asterisk).replaceAll('_', underscore).replaceAll('~', tilde))

const restored = (text: string) => text.replaceAll(asterisk, '*').replaceAll(underscore, '_').replaceAll(tilde, '~')

const styles = StyleSheet.create({
  sign: { width: 20, height: 16, justifyContent: 'center', transform: [{ translateY: 3 }] },
})
