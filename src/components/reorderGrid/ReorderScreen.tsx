import { type PropsWithChildren, type ReactNode, useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { useTranslation } from '@/localization/translate'
import { FadeIn300 } from '../animation/motion'
import { CustomPressable } from '../buttons/CustomPressable'
import { Header } from '../headers/Header'
import { useScreenBack } from '../navigation/useHardwareBack'
import { Text } from '../Text'
import { accentDefault, bgDefault, ELEMENTS_DIMENSIONS, floatingShadow, HIT_SLOP, white } from '../tokens'
import { Preloader } from '../widgets/Preloader'

interface ReorderScreenProps extends PropsWithChildren {
  /** What the screen's header has in its middle. It stays. */
  title?: ReactNode
  /** Says what to do. The items scroll beneath it. */
  hint: string
  isChanged: boolean
  /** The new order is being saved. */
  isBusy: boolean
  onSave: () => void
  /** Ends the mode, also for whoever is called away: they find the screen as it was. The same function each time. */
  onClose: () => void
}

/** What a screen becomes while its items, in a `ReorderGrid`, are dragged into another order. */
export function ReorderScreen({ title, hint, isChanged, isBusy, onSave, onClose, children }: ReorderScreenProps) {
  const { t } = useTranslation()
  useEffect(() => onClose, [onClose])
  useScreenBack(() => {
    if (!isBusy) onClose()
  })

  return (
    <View style={styles.screen}>
      <Animated.View entering={title ? undefined : FadeIn300}>
        <Header
          titleText={title}
          renderCross
          disabledCross={isBusy}
          onPress={onClose}
          rightItem={
            <CustomPressable
              title={t('Done')}
              disabled={!isChanged || isBusy}
              hitSlop={HIT_SLOP.middle}
              buttonStyle={[styles.save, !isChanged && styles.hidden]}
              titleStyle={styles.done}
              onPress={onSave}
            />
          }
        />
      </Animated.View>
      <View style={styles.grid}>
        {children}
        <View style={styles.hint}>
          <Text variant="semiBold14" style={styles.hintText}>
            {hint}
          </Text>
        </View>
      </View>
      <Preloader showPreloader={isBusy} />
    </View>
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  /** As wide as what is free at the right of a title without it, so that the title keeps its place in every language. */
  save: { minWidth: ELEMENTS_DIMENSIONS.backNavigationButton * 1.5, marginLeft: -20, alignItems: 'flex-end' },
  hidden: { opacity: 0 },
  done: { fontSize: 14, color: accentDefault },
  grid: { flex: 1 },
  hint: {
    position: 'absolute',
    top: 15,
    start: 15,
    end: 15,
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 45,
    paddingVertical: 5, // two lines end above the first row, too
    paddingHorizontal: 10,
    borderRadius: 12,
    backgroundColor: white,
    boxShadow: floatingShadow,
    pointerEvents: 'none',
  },
  hintText: { textAlign: 'center' },
})
