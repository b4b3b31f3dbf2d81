import type { ReactNode } from 'react'
import { Header } from '@/components/headers/Header'
import { Text, TextSpan } from '@/components/Text'
import { FONT_MONTSERRAT } from '@/components/tokens'
import { useCustomSelector } from '@/store'

interface PickerHeaderProps {
  title?: string
  onClose: () => void
  isBusy: boolean
  rightItem?: ReactNode
}

/** Says for whom and for what the content is. */
export function PickerHeader({ title, onClose, isBusy, rightItem }: PickerHeaderProps) {
  const babyName = useCustomSelector((state) => state.baby_name)
  return (
    <Header
      renderCross
      disabledCross={isBusy}
      onPress={onClose}
      titleText={
        <Text role="heading" variant="medium13" numberOfLines={1}>
          <TextSpan style={{ fontFamily: FONT_MONTSERRAT.BOLD }}>{babyName}</TextSpan>
          {title ? ` • ${title}` : ''}
        </Text>
      }
      rightItem={rightItem}
    />
  )
}
