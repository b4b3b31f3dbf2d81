import { useIsFocused } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { type GestureResponderEvent, Pressable, StyleSheet } from 'react-native'
import { SwipeFinger } from '@/components/icons/viewer/SwipeFinger'
import { Modal } from '@/components/modals/Modal'
import { Text } from '@/components/Text'
import { black50, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { TipNameEnum, useCustomSelector } from '@/store'
import { countTip } from '@/workflows/account/shownTips'

/** Less than this is a tap. */
const shortestSwipe = 30

interface SwipeTipProps {
  /** Turns to the next page with 1, to the one before with -1. */
  turn: (step: number) => void
}

/** Shows once in the life of an account that the pages can be turned. Whoever tries that at once turns one. */
export function SwipeTip({ turn }: SwipeTipProps) {
  const { t } = useTranslation()
  const isFocused = useIsFocused() // a notification can have opened the comments above the pages
  const tip = useCustomSelector(({ accountTips }) =>
    accountTips?.find(({ alert }) => alert.name === TipNameEnum.TIMELINE_VIEW_MODE_TIP),
  )
  const [isSeen, setIsSeen] = useState(false)
  const start = useRef(0)

  const close = async () => {
    if (isSeen || !tip) return
    setIsSeen(true)
    await countTip(tip)
  }

  const release = ({ nativeEvent }: GestureResponderEvent) => {
    const way = start.current - nativeEvent?.pageX // no number after a key, which is no swipe
    if (isSeen || !(Math.abs(way) >= shortestSwipe)) return
    turn(Math.sign(way))
    close()
  }

  return (
    <Modal
      label={t('timelineViewModeTip')}
      isShown={isFocused && tip?.shownCounter === 0 && !isSeen}
      backdropColor={black50}
      onClose={close}
    >
      <Pressable
        role="button"
        aria-label={t('timelineViewModeTip')}
        style={styles.whole}
        onPressIn={({ nativeEvent }) => {
          start.current = nativeEvent.pageX
        }}
        onPressOut={release}
        onPress={close}
      >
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
