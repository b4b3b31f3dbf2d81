/*
 * Fills the common header with a bold name, an optional title and an optional item on the right,
 * and disables its cross while busy.
 */
import type { ReactNode } from 'react'
import { Header } from '@/components/headers/Header'
import { Text, TextSpan } from '@/components/Text'
import { FONT_MONTSERRAT } from '@/components/tokens'

interface PickerHeaderProps {
  babyName: string
  title?: string
  onClose: () => void
  isBusy: boolean
  rightItem?: ReactNode
}

/** Says for whom and for what the content is. */
export function PickerHeader({ babyName, title, onClose, isBusy, rightItem }: PickerHeaderProps) {
  // The dot belongs to the title, so a missing or empty title leaves the name alone. Beyond two
  // lines the text is cut.
  return (
    <Header
      renderCross
      disabledCross={isBusy}
      onPress={onClose}
      titleText={
        <Text role="heading" variant="medium13" numberOfLines={2} style={{ textAlign: 'center' }}>
          <TextSpan style={{ fontFamily: FONT_MONTSERRAT.BOLD }}>{babyName}</TextSpan>
          {title ? ` • ${title}` : ''}
        </Text>
      }
      rightItem={rightItem}
    />
  )
}
