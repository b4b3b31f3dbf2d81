/*
 * Lays out the drafts of a card in a grid that begins with a plus button, below a header, a hint
 * and a button that ticks or unticks all copies, with the save button floating at the bottom. In
 * the normal mode items can be pressed, ticked and saved; in reorder mode they can be moved and
 * removed, while adding and saving are off. The mode, the drafts and their order come from
 * content, which also takes the changes; adding, opening, removing, closing and saving are left to
 * the parent's callbacks.
 */
import { StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, withTiming } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { SolidButton } from '@/components/buttons/SolidButton'
import { LineIcon } from '@/components/icons/LineIcon'
import { ReorderGrid } from '@/components/reorderGrid/ReorderGrid'
import { TapGuard } from '@/components/TapGuard'
import { accentDefault, btnDisabled, DeviceMetrics, HIT_SLOP, txtMute } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { useTranslation } from '@/localization/translate'
import type { CardContentDraft } from '@/store'
import { AlbumPickerTile, type AlbumPickerTileProps, nameOfDraft, tileSize } from './AlbumPickerTile'
import { HintBox } from './HintBox'
import { PickerHeader } from './PickerHeader'
import type { useCardContent } from './useCardContent'

/**
 * The three callbacks are picked from the tile's props, so their signatures can't drift apart.
 */
interface ArrangementViewProps extends Pick<AlbumPickerTileProps, 'onPress' | 'removeItem' | 'switchPreloader'> {
  babyName: string
  title?: string
  content: ReturnType<typeof useCardContent>
  /** The editor is open, or the card is being saved. */
  isBusy: boolean
  onAdd: () => void
  onClose: () => void
  onSave: () => void
}

/**
 * A tile with its margins: at a width of 390 a cell is 130, which is the tile's 128 plus 1 on
 * either side.
 */
const cell = DeviceMetrics.window.width / 3
/** Held this long, an item comes along. */
const holdDelay = 100

/** What the card is to hold, in its order. Whatever is done here waits for "Save to album". */
export function ArrangementView(props: ArrangementViewProps) {
  const { babyName, title, content, isBusy, onAdd, onClose, onSave, switchPreloader } = props
  const { contentForAdding, removed, reorderMode, isCopying } = content
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  // Fading alone would leave an invisible button that can still be pressed, so the untouchable
  // style goes with it in reorder mode.
  const opacity = useAnimatedStyle(() => ({ opacity: withTiming(reorderMode ? 0 : 1, { duration: 300 }) }))
  // There is nothing to rearrange, so "edit" is off. In reorder mode this stays false even when
  // the last item has been removed, or "Done" would be disabled and the mode could not be left by
  // it.
  const isStill = !reorderMode && !contentForAdding.length
  // Removed items count, too, so that a card can be emptied: with nothing left and one removed, 0
  // + 1 > 0 allows saving.
  const canSave = !isBusy && !reorderMode && contentForAdding.length + removed.length > 0

  // Tiles are memoised, and functions made anew on each render would make all of them render
  // again. Presses, holds and ticks are ignored while isBusy is set, since the tiles themselves
  // aren't disabled then.
  const press = useStableCallback((draft: CardContentDraft) => !isBusy && props.onPress(draft))
  const hold = useStableCallback(() => !isBusy && content.startRearranging())
  const toggleCopy = useStableCallback((draft: CardContentDraft) => !isBusy && content.toggleCopy(draft))
  const removeItem = useStableCallback(props.removeItem)

  // Null stands for the plus button. As it takes index 0, the first draft is drawn with index 1.
  const renderItem = (draft: CardContentDraft | null, index: number) =>
    draft ? (
      <AlbumPickerTile
        draft={draft}
        index={index}
        reorderMode={reorderMode}
        toggleCopy={toggleCopy}
        removeItem={removeItem}
        switchPreloader={switchPreloader}
        onPress={press}
        onHold={hold}
      />
    ) : (
      <CustomPressable
        aria-label={t('addContentToBrisvaleTitle')}
        disabled={isBusy || reorderMode}
        buttonStyle={[styles.plus, reorderMode && styles.muted]}
        onPress={onAdd}
      >
        <LineIcon name="plus" size={34} color={txtMute} />
      </CustomPressable>
    )

  // The null put in front of the data for the plus button is filtered out again in onReorder, so
  // content.arrange gets drafts only. The row for "select all" is there even when its button
  // isn't, which keeps the grid from jumping between the modes. The extra 100 at the bottom leaves
  // space for the floating save button.
  return (
    <View style={styles.view}>
      <PickerHeader
        babyName={babyName}
        title={title}
        isBusy={isBusy}
        onClose={onClose}
        rightItem={
          <CustomPressable
            title={t(reorderMode ? 'Done' : 'edit')}
            disabled={isBusy || isStill}
            hitSlop={HIT_SLOP.middle}
            titleStyle={[styles.action, isStill && styles.muted]}
            onPress={reorderMode ? content.endRearranging : content.startRearranging}
          />
        }
      />
      <HintBox reorderMode={reorderMode} />
      <View style={styles.copyAll}>
        {!reorderMode && content.canCopyAll && (
          <CustomPressable
            title={t(isCopying ? 'albumPickerUnselectAllButton' : 'albumPickerSelectAllButton')}
            disabled={isBusy}
            hitSlop={HIT_SLOP.regular}
            titleStyle={styles.action}
            onPress={() => content.copyAll(!isCopying)}
          />
        )}
      </View>
      <ReorderGrid
        data={[null, ...contentForAdding]}
        keyOf={keyOf}
        labelOf={labelOf}
        renderItem={renderItem}
        onReorder={(entries) => content.arrange(entries.filter((entry) => entry !== null))}
        columns={3}
        cellWidth={cell}
        cellHeight={cell}
        holdDelay={holdDelay}
        isSortable={reorderMode}
        fixed={fixed}
        bottom={bottom + 100}
      />
      {/* Where one was removed, the next one comes under the finger. */}
      {removed.length > 0 && <TapGuard key={removed.length} />}
      <Animated.View style={[styles.save, { bottom: bottom + 20 }, reorderMode && styles.untouchable, opacity]}>
        <SolidButton
          title={t('saveToAlbum')}
          disabled={!canSave}
          isReady={canSave}
          shouldRenderLoadingAnimation
          loading={isBusy}
          func={onSave}
        />
      </Animated.View>
    </View>
  )
}

/**
 * Serves as the key of the plus button, so it must differ from every draftId. Listing it in fixed
 * tells the grid which entry is to keep its place.
 */
const plusButton = 'plusButton'
const fixed = [plusButton]
const keyOf = (draft: CardContentDraft | null) => draft?.draftId ?? plusButton
const labelOf = (draft: CardContentDraft | null) => (draft ? nameOfDraft(draft) : '')

const styles = StyleSheet.create({
  view: { flex: 1 },
  action: { fontSize: 14, color: accentDefault },
  muted: { opacity: 0.3 },
  copyAll: { height: 44, alignItems: 'flex-end', justifyContent: 'center', paddingHorizontal: 15 },
  plus: { width: tileSize, height: tileSize, margin: 1, backgroundColor: btnDisabled },
  save: { position: 'absolute', alignSelf: 'center' },
  untouchable: { pointerEvents: 'none' },
})
