/*
 * Draws one square of the picker's grid: the picture of a draft with its buttons over it. Outside
 * reorder mode a pressable surface covers the picture, with a checkbox and an editor button above
 * it; in reorder mode both give way to a single remove button and the tile shrinks. Presses hand
 * the draft to the callbacks in the props, while a file that comes back from the media editor goes
 * straight to changeCardDraft under the draft's id.
 */
import { memo, useEffect } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withDelay, withSpring } from 'react-native-reanimated'
import { FadeIn300 } from '@/components/animation/motion'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { RemoveIcon } from '@/components/icons/albums'
import { LineIcon } from '@/components/icons/LineIcon'
import { TapGuard } from '@/components/TapGuard'
import { black25, black50, DeviceMetrics, HIT_SLOP, txtDisabled, txtIcnDefault, white } from '@/components/tokens'
import { Checkbox } from '@/components/widgets/Checkbox'
import { dateAndTime } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import { type CardContentDraft, kindOf } from '@/store'
import { changeCardDraft } from '@/workflows/albums/cardCorrections'
import { openImglyEditor } from '@/workflows/mediaEditor/openImglyEditor'
import { DraftPicture } from './DraftPicture'

/**
 * The callbacks take the draft as an argument, so one function can serve every tile and memo can
 * skip the tiles whose props are the same as before. onHold takes none, as it concerns the whole
 * grid.
 */
export interface AlbumPickerTileProps {
  draft: CardContentDraft
  /** Its place in the grid. */
  index: number
  reorderMode: boolean
  onPress: (draft: CardContentDraft) => void
  /** It was held for a while. */
  onHold: () => void
  toggleCopy: (draft: CardContentDraft) => void
  removeItem: (draft: CardContentDraft) => void
  /** Sets the picker's busy indicator, while the editor is open. */
  switchPreloader: (change: (isBusy: boolean) => boolean) => void
}

/**
 * A third of the window, less the margin of 1 on either side: a width of 390 gives 130 - 2 = 128,
 * and with its margins the tile fills 130 again. It is computed once, when the module loads.
 */
export const tileSize = DeviceMetrics.window.width / 3 - 2
/**
 * In milliseconds. Once the hold has counted as a long press, letting go doesn't call onPress as
 * well.
 */
const holdDelay = 900

/**
 * The `||` matters: a caption of nothing but spaces is trimmed to an empty string, which `??`
 * would keep as the name. The date then steps in, contentDate before date, and the present moment
 * if there is neither.
 */
export const nameOfDraft = ({ caption, contentDate, date }: CardContentDraft) =>
  caption?.trim() || dateAndTime(contentDate ?? date ?? Date.now())

/** Something that a card is to hold. */
export const AlbumPickerTile = memo(function AlbumPickerTile(props: AlbumPickerTileProps) {
  const { draft, index, reorderMode, onPress, onHold, toggleCopy, removeItem, switchPreloader } = props
  const { draftId, link, postType, copyToTimeline } = draft
  const { t } = useTranslation()
  const kind = kindOf(postType)
  // Begins at the size of the current mode, so a tile that is mounted during reordering doesn't
  // shrink before the eyes of the user.
  const size = useSharedValue(reorderMode ? 0.85 : 1)
  const scale = useAnimatedStyle(() => ({ transform: [{ scale: size.value }] }))

  useEffect(() => {
    size.value = withDelay(100, withSpring(reorderMode ? 0.85 : 1))
  }, [reorderMode, size])

  const edit = () =>
    openImglyEditor({
      localResult: link ?? '',
      mediaType: postType,
      switchPreloader,
      // Only the id and the changed fields are passed on, not the draft as it was when the editor
      // opened. Link and localPath change together and localUri is emptied, so none of the three
      // still points to the file before the edit.
      replaceNewMedia: (uri, fileSize) =>
        changeCardDraft(draftId, { link: uri, localPath: uri, localUri: undefined, fileSize }),
    })

  // The order of the children counts: the pressable surface fills the tile, so the checkbox and
  // the editor button must come after it to get their own touches. A copyToTimeline of undefined
  // means no checkbox at all, while false shows an unticked one. Clipping is off in reorder mode
  // because the remove button reaches 2 points beyond the tile.
  return (
    <Animated.View style={[styles.tile, !reorderMode && styles.closed, scale]}>
      <View aria-hidden style={styles.picture}>
        <DraftPicture draft={draft} size={tileSize} />
      </View>
      {reorderMode ? (
        <Animated.View entering={FadeIn300} style={styles.remove}>
          <CustomPressable
            aria-label={`${t('removeKeyword')} ${nameOfDraft(draft)}`}
            hitSlop={HIT_SLOP.small}
            buttonStyle={styles.cross}
            onPress={() => removeItem(draft)}
          >
            <RemoveIcon fill={txtIcnDefault} />
          </CustomPressable>
          {/* When one before it is taken out, its own cross comes under the finger. */}
          <TapGuard key={index} brief />
        </Animated.View>
      ) : (
        <>
          <Pressable
            role="button"
            aria-label={nameOfDraft(draft)}
            delayLongPress={holdDelay}
            style={({ pressed }) => [StyleSheet.absoluteFill, pressed && styles.pressed]}
            onPress={() => onPress(draft)}
            onLongPress={onHold}
          />
          {copyToTimeline !== undefined && (
            <Checkbox
              isChecked={copyToTimeline}
              label={t('CopyToTimeline')}
              containerStyle={[styles.tick, !copyToTimeline && styles.unticked]}
              onPress={() => toggleCopy(draft)}
            />
          )}
          {(kind === 'photo' || kind === 'video') && (
            <CustomPressable
              aria-label={t('addEffects')}
              hitSlop={HIT_SLOP.small}
              buttonStyle={styles.editor}
              onPress={edit}
            >
              <LineIcon name="editor" size={18} color={white} />
            </CustomPressable>
          )}
        </>
      )}
    </Animated.View>
  )
})

/**
 * A radius of half the side makes a circle. Without `as const` the alignments would widen to
 * string and no longer fit the style types.
 */
const round = { alignItems: 'center', justifyContent: 'center', width: 30, height: 30, borderRadius: 15 } as const

const styles = StyleSheet.create({
  tile: { width: tileSize, height: tileSize, margin: 1 },
  /** What is beside its buttons belongs to them, but not what is on the next tile. */
  closed: { overflow: 'hidden' },
  picture: { ...StyleSheet.absoluteFill, overflow: 'hidden', pointerEvents: 'none' },
  pressed: { backgroundColor: black25 },
  tick: { position: 'absolute', top: 5, end: 5 },
  unticked: { backgroundColor: black25 },
  editor: { ...round, position: 'absolute', bottom: 5, end: 5, backgroundColor: black50 },
  remove: { position: 'absolute', top: -2, end: -2, zIndex: 1 },
  cross: { ...round, margin: 5, backgroundColor: txtDisabled },
})
