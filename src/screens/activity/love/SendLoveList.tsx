/*
 * Lays out the stickers from the store in a wrapping grid, or a notice when there are none, and
 * opens the pressed one in a modal. A press keeps the sticker in state and turns the modal on,
 * which also gets the recipient. While the modal is open or the app is not active, the tiles are
 * told to pause their animations.
 */
import { memo, useEffect, useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { HeartSad } from '@/components/icons/HeartSad'
import { Text } from '@/components/Text'
import { DeviceMetrics, txtQuiet } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { useAppState } from '@/platform/app/useAppState'
import type { AnimationHandle } from '@/platform/views/AnimationView'
import { type FollowedSubject, type LoveAnimation, useCustomSelector } from '@/store'
import { SendLoveModal } from './SendLoveModal'
import { StickerAnimation } from './StickerAnimation'

interface SendLoveListProps {
  /**
   * Its ownerName goes into the description above the grid, its name into the modal.
   */
  to: FollowedSubject
  onCloseBottomSheet: () => void
}

/** The stickers that a follower can send to the parents. */
export function SendLoveList({ to, onCloseBottomSheet }: SendLoveListProps) {
  const { t } = useTranslation()
  // Empty before any were fetched, and also after a failed fetch, since the workflow then stores
  // an empty list.
  const stickers = useCustomSelector((state) => state.loveAnimations)
  const isActive = useAppState().state === 'active'
  // Closing the modal only turns isOpen off, so the last sticker stays here until another one is
  // pressed.
  const [chosen, setChosen] = useState<LoveAnimation>()
  const [isOpen, setIsOpen] = useState(false)

  // Both updates land in one render, so the modal does not open with the sticker that was pressed
  // before.
  const open = (sticker: LoveAnimation) => {
    setChosen(sticker)
    setIsOpen(true)
  }

  return (
    <View style={styles.sheet}>
      <View style={[styles.head, !stickers.length && styles.faded]}>
        <Text role="heading" variant="bold18">
          {t('sendLove')}
        </Text>
        <Text variant="medium14" style={styles.description}>
          {t('sendLoveDescription', { ownerName: to.ownerName })}
        </Text>
      </View>
      {stickers.length ? (
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.grid}>
          {stickers.map((sticker) => (
            <LoveAnimationTile key={sticker.id} sticker={sticker} isMoving={isActive && !isOpen} onPress={open} />
          ))}
        </ScrollView>
      ) : (
        <View style={styles.empty}>
          <HeartSad />
          <Text variant="bold16" style={styles.description}>
            {t('emptySendLoveListTitle')}
          </Text>
          <Text variant="medium14" style={styles.description}>
            {t('emptySendLoveListDescription')}
          </Text>
        </View>
      )}
      <SendLoveModal
        visible={isOpen}
        closeModal={setIsOpen}
        item={chosen}
        to={to}
        subjectName={to.name}
        onCloseBottomSheet={onCloseBottomSheet}
      />
    </View>
  )
}

interface LoveAnimationTileProps {
  sticker: LoveAnimation
  /** At rest while something lies over the sheet. */
  isMoving: boolean
  /**
   * Gets the tile's own sticker, so that one handler serves the whole grid.
   */
  onPress: (sticker: LoveAnimation) => void
}

const LoveAnimationTile = memo(function LoveAnimationTile({ sticker, isMoving, onPress }: LoveAnimationTileProps) {
  const animation = useRef<AnimationHandle>(null)
  // Runs after mounting and whenever isMoving changes. Without a handle the optional calls do
  // nothing.
  useEffect(() => {
    if (isMoving) animation.current?.resume()
    else animation.current?.pause()
  }, [isMoving])

  return (
    <CustomPressable pressedOpacity={0.7} buttonStyle={styles.tile} onPress={() => onPress(sticker)}>
      <View style={[styles.box, { backgroundColor: sticker.colorCode }]}>
        <StickerAnimation ref={animation} address={sticker.animationUrl} />
      </View>
      <Text variant="semiBold14">{sticker.name}</Text>
    </CustomPressable>
  )
})

/**
 * Two tiles fit in a row, each with a margin of 6 on both sides. On a screen 400 wide, side is 180
 * - 6 = 174, a tile takes 186 with its margins, and two take 372; a third wraps.
 */
const side = DeviceMetrics.screen.width * 0.45 - 6

const styles = StyleSheet.create({
  sheet: { flex: 1 },
  head: { alignItems: 'center', paddingHorizontal: 24, paddingBottom: 12 },
  faded: { opacity: 0.35 },
  description: { marginTop: 6, textAlign: 'center', color: txtQuiet },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', paddingBottom: 40 },
  tile: { margin: 6, gap: 8 },
  box: { width: side, height: side, borderRadius: 16, overflow: 'hidden' },
  empty: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 32, paddingBottom: 100 },
})
