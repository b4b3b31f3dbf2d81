/*
 * Draws one square cell of a picker's grid: a thumbnail, with layers over it that depend on
 * whether the item is selected, marked or a video. The cell keeps no state. A press or long press
 * hands the item to the parent, and the tick changes only when isSelected comes back changed. As
 * the cell is memoized, it skips rendering while its props stay identical, so handlers that are
 * new on each render would undo that.
 */
import { memo } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { dateAndTime } from '@/formats/dates'
import { useTranslation } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { Image } from '@/platform/views/Image'
import { Icon } from '../icons/Icon'
import { LineIcon } from '../icons/LineIcon'
import { MultipleMediaMark } from '../icons/marks/MultipleMediaMark'
import { accentDefault, black, black50, btnDisabled, DeviceMetrics, horizontalScale, white } from '../tokens'

interface ContentSelectionItemProps {
  item: DeviceAsset
  onPress: (item: DeviceAsset) => void
  onLongPress: (item: DeviceAsset) => void
  isSelected: boolean
  /** It is where it would go already, and can't be picked. */
  isMarked?: boolean
  testID?: string
}

/** A photo or video of the device in a picker's grid. */
export const ContentSelectionItem = memo(function ContentSelectionItem({
  item,
  onPress,
  onLongPress,
  isSelected,
  isMarked = false,
  testID,
}: ContentSelectionItemProps) {
  useTranslation()
  // The timestamp is in seconds and the label wants milliseconds: 1,700,000,000 becomes
  // 1,700,000,000,000. A marked cell is disabled, so neither kind of press reaches the parent. The
  // recyclingKey follows the item because the grid reuses a cell for another photo as it scrolls.
  return (
    <Pressable
      role="checkbox"
      aria-label={dateAndTime(item.timestamp * 1000)}
      aria-checked={isSelected}
      aria-disabled={isMarked}
      disabled={isMarked}
      testID={testID}
      style={styles.cell}
      onPress={() => onPress(item)}
      onLongPress={() => onLongPress(item)}
    >
      <Image
        source={item.thumbnail}
        recyclingKey={item.uri}
        priority="high"
        accessibilityLabel=""
        style={styles.picture}
      />
      {(isSelected || isMarked) && <View style={styles.dim} />}
      {isSelected && (
        <View style={styles.check}>
          <Icon name="checkmark" stroke={white} />
        </View>
      )}
      {isMarked && (
        <View style={styles.mark}>
          <MultipleMediaMark />
        </View>
      )}
      {item.mediaType === 'video' && (
        <View style={styles.video}>
          <LineIcon name="play" size={20} color={white} />
        </View>
      )}
    </Pressable>
  )
})

/**
 * The 6 is the margin of 1 on both sides of three cells. On a window 390 wide a cell is 128, and
 * 130 with its margins, a third of the width. DeviceGrid counts its rows with that same third, so
 * the margin, the 6 and the columns must change together.
 */
const side = (DeviceMetrics.window.width - 6) / 3
const checkSize = horizontalScale(22)

/**
 * The picture, the dimming, the tick and the mark are all positioned absolutely. The video badge
 * alone stays in the flow, so the centring of the cell puts it in the middle.
 */
const styles = StyleSheet.create({
  cell: { width: side, height: side, margin: 1, alignItems: 'center', justifyContent: 'center' },
  picture: { ...StyleSheet.absoluteFill, backgroundColor: btnDisabled },
  dim: { ...StyleSheet.absoluteFill, backgroundColor: black, opacity: 0.4 },
  check: {
    position: 'absolute',
    top: horizontalScale(5),
    end: horizontalScale(5),
    width: checkSize,
    height: checkSize,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderColor: white,
    borderRadius: checkSize / 2,
    backgroundColor: accentDefault,
  },
  mark: { position: 'absolute', bottom: 10, end: 10 },
  video: {
    width: 36,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 18,
    backgroundColor: black50,
  },
})
