import { useIsFocused } from '@react-navigation/native'
import { useState } from 'react'
import { Pressable, StyleSheet } from 'react-native'
import { SwipeFinger } from '@/components/icons/viewer/SwipeFinger'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import { black50, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { TipNameEnum, useCustomSelector } from '@/store'
import { countTip } from '@/workflows/account/shownTips'

/** Shows once in the life of an account that the pages can be turned. */
export function SwipeTip() {
  const { t } = useTranslation()
  const isFocused = useIsFocused() // a notification can have opened the comments above the pages
  const tip = useCustomSelector(({ accountTips }) =>
    accountTips?.find(({ alert }) => alert.name === TipNameEnum.TIMELINE_VIEW_MODE_TIP),
  )
  const [isSeen, setIsSeen] = useState(false)

  const close = async () => {
    if (isSeen || !tip) return
    setIsSeen(true)
    await countTip(tip)
  }

  return (
    <Modal
      label={t('timelineViewModeTip')}
      isShown={isFocused && tip?.shownCounter === 0 && !isSeen}
      backdropColor={black50}
      onClose={close}
    >
      <Pressable role="button" aria-label={t('timelineViewModeTip')} style={styles.whole} onPress={close}>
        <SwipeFinger />
        <Text variant="semiBold15" style={styles.text}>
          {t('timelineViewModeTip')}
        </Text>
      </Pressable>
    </Modal>
  )
}

const styles = StyleSheet.create({
  whole: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', gap: 26 },
  text: { marginHorizontal: 30, textAlign: 'center', color: white },
})
