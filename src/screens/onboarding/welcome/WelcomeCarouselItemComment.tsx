/*
 * Draws one comment as an avatar beside its text, for the picture of the secure slide. Reversing
 * flips the row's direction, not the order of the elements.
 */
import type { ComponentType } from 'react'
import { StyleSheet, View } from 'react-native'
import { RichText } from '@/components/RichText'
import { FONT_MONTSERRAT, white } from '@/components/tokens'
import { scaled } from './scaled'

interface WelcomeCarouselItemCommentProps {
  /**
   * Passed as a component, not as an element, so that the size can be set here and stay the same
   * for each comment.
   */
  Avatar: ComponentType<{ size?: number }>
  text: string
  /** With the avatar at the right. */
  reversed?: boolean
}

export function WelcomeCarouselItemComment({ Avatar, text, reversed = false }: WelcomeCarouselItemCommentProps) {
  return (
    <View style={[styles.row, reversed && styles.reversed]}>
      <Avatar size={scaled(19)} />
      <RichText style={styles.text}>{text}</RichText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: scaled(6), marginTop: scaled(6) },
  reversed: { flexDirection: 'row-reverse' },
  text: { flex: 1, fontFamily: FONT_MONTSERRAT.MEDIUM, fontSize: scaled(11), color: white },
})
