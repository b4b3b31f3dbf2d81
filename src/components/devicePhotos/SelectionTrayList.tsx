/*
 * Shows the picked items in a horizontal row, filled up with empty slots, under a header that can
 * be left out. The parent owns the selection: a slot only reports that its item should be removed
 * or looked at, and the row changes when selectedImages does. The list compares the number of
 * items with the one before and scrolls to the end when a new one would be out of sight.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { memo, useEffect, useRef } from 'react'
import { Pressable, type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import Animated, { useAnimatedStyle, useSharedValue, withSequence, withTiming } from 'react-native-reanimated'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { useTranslation } from '@/localization/translate'
import { files } from '@/platform/files'
import { Image } from '@/platform/views/Image'
import { CustomPressable } from '../buttons/CustomPressable'
import { ThinCross } from '../icons/ThinCross'
import { TapGuard } from '../TapGuard'
import { Text } from '../Text'
import { accentDefault, bgDefault, black50, HIT_SLOP, txtMute, white } from '../tokens'
import { useStableCallback } from '../useStableCallback'
import { Strip } from '../widgets/Strip'

/** What the tray needs to know of a photo or video. */
export interface TrayItem {
  /**
   * The key in the row is the id, else the thumbnail, else the uri. Whichever is used must be
   * unique in the tray, or two items share a key.
   */
  id?: string
  /** A photo or video on this device or on the service. */
  uri?: string
  /** A picture of it. Without one the photo itself is shown. */
  thumbnail?: string
}

interface SelectionTrayListProps<Item extends TrayItem> {
  selectedImages: readonly Item[]
  /** Takes an item out. */
  onPressSelectedImage: (item: Item) => void
  /** Looks at an item in large. */
  onLongPressSelectedImage?: (item: Item, index: number) => void
  /** Leaves the header out. */
  showOnlyList?: boolean
  /** How many there are, as a text. */
  imageCount?: string
  buttonTitle?: string
  onButtonPress?: () => void
  disableButton?: boolean
  /** The button pulses once each time this becomes true. */
  isButtonAnimated?: boolean
  headerStyles?: StyleProp<ViewStyle>
  buttonStyles?: StyleProp<ViewStyle>
  buttonTextStyles?: StyleProp<TextStyle>
  buttonDisabledStyles?: StyleProp<ViewStyle>
  buttonDisabledTextStyles?: StyleProp<TextStyle>
}

/**
 * With a margin of 2 all around, a slot takes 89, which is why the strip is side + 4 high.
 */
const side = 85
const slots = 4

/** What has been picked so far, in a row, with the button that goes on with it. */
export function SelectionTrayList<Item extends TrayItem>(props: SelectionTrayListProps<Item>) {
  const { selectedImages, showOnlyList = false } = props
  const list = useRef<FlashListRef<Item | null>>(null)
  // Starts with the number at mounting, so a tray that opens with items in it does not count as
  // grown.
  const shownBefore = useRef(selectedImages.length)
  // Slot is memoized, and handlers that changed with each render of the parent would make every
  // slot render again.
  const remove = useStableCallback(props.onPressSelectedImage)
  const look = useStableCallback((item: Item, index: number) => props.onLongPressSelectedImage?.(item, index))
  // One picked item is followed by three nulls, four or more by none. Each null becomes a blank
  // slot.
  const empty = Array.from({ length: Math.max(0, slots - selectedImages.length) }, () => null)

  // Going from three items to four scrolls nowhere, as all have a slot; from four to five it
  // scrolls. Removing an item doesn't scroll, nor does swapping one for another, since only the
  // number is watched.
  useEffect(() => {
    const hasGrown = selectedImages.length > shownBefore.current
    // Written after the comparison and also when the number falls, so that going from six to five
    // and back to six counts as growth.
    shownBefore.current = selectedImages.length
    if (hasGrown && selectedImages.length > slots) list.current?.scrollToEnd({ animated: true })
  }, [selectedImages.length])

  // The footer is one more blank slot, so even a long row ends with a free place.
  return (
    <View>
      {!showOnlyList && <TrayHeader {...props} />}
      <View style={styles.strip}>
        <FlashList
          ref={list}
          horizontal
          renderScrollComponent={Strip}
          data={[...selectedImages, ...empty]}
          keyExtractor={(item, index) => item?.id ?? item?.thumbnail ?? item?.uri ?? `empty ${index}`}
          showsHorizontalScrollIndicator={false}
          ListFooterComponent={<View style={[styles.slot, styles.lastSlot]} />}
          renderItem={({ item, index }) => <Slot item={item} index={index} onRemove={remove} onLook={look} />}
        />
      </View>
    </View>
  )
}

/**
 * The patterns drop the handlers whose names begin with onPress or onLongPress; onButtonPress
 * begins otherwise and stays. The header touches no item, hence never as their type.
 */
type HeaderProps = Omit<SelectionTrayListProps<never>, 'selectedImages' | `onPress${string}` | `onLongPress${string}`>

function TrayHeader({
  imageCount,
  buttonTitle,
  onButtonPress,
  disableButton,
  isButtonAnimated,
  ...looks
}: HeaderProps) {
  const size = useSharedValue(1)
  const pulse = useAnimatedStyle(() => ({ transform: [{ scale: size.value }] }))

  // Grows to 1.1 and back in two steps of 500 ms. The flag has to become false before it can start
  // another pulse, and turning false doesn't cut short one that is running.
  useEffect(() => {
    if (isButtonAnimated) size.value = withSequence(withTiming(1.1, { duration }), withTiming(1, { duration }))
  }, [isButtonAnimated, size])

  // Later styles win. The muted colour of a disabled title therefore overrides buttonTextStyles,
  // and only buttonDisabledTextStyles can change it.
  return (
    <View style={[styles.header, looks.headerStyles]}>
      <Text variant="semiBold14">{imageCount}</Text>
      <Animated.View style={pulse}>
        <CustomPressable
          title={buttonTitle}
          disabled={disableButton}
          hitSlop={HIT_SLOP.regular}
          buttonStyle={[looks.buttonStyles, disableButton && looks.buttonDisabledStyles]}
          titleStyle={[
            styles.buttonTitle,
            looks.buttonTextStyles,
            disableButton && [styles.buttonTitleDisabled, looks.buttonDisabledTextStyles],
          ]}
          onPress={onButtonPress}
        />
      </Animated.View>
    </View>
  )
}

const duration = 500

interface SlotProps<Item extends TrayItem> {
  item: Item | null
  index: number
  onRemove: (item: Item) => void
  onLook: (item: Item, index: number) => void
}

/**
 * memo loses the type parameter, so the cast at the end gives it back.
 */
const Slot = memo(function Slot<Item extends TrayItem>({ item, index, onRemove, onLook }: SlotProps<Item>) {
  const { t } = useTranslation()
  // An empty thumbnail falls through to the uri as a missing one does. A photo on the device is
  // shown as it is, while for one of the service photo.jpg becomes photo_squared.jpg.
  const picture = item && (item.thumbnail || (item.uri && smallPicture(item.uri)))
  // Fillers and items without any picture end here alike, as a blank slot with no cross.
  if (!picture) return <View style={styles.slot} />

  // An item that has only a thumbnail can be removed, but a long press on it does nothing, as
  // there is no uri to show in large.
  return (
    <View style={styles.slot}>
      <Pressable style={StyleSheet.absoluteFill} onLongPress={() => item.uri && onLook(item, index)}>
        <Image source={picture} recyclingKey={picture} accessibilityLabel="" style={StyleSheet.absoluteFill} />
      </Pressable>
      <CustomPressable
        aria-label={`${t('removeKeyword')} ${index + 1}`}
        hitSlop={HIT_SLOP.small}
        buttonStyle={styles.remove}
        onPress={() => onRemove(item)}
      >
        <ThinCross small fill={white} />
      </CustomPressable>
      {/* When the one before it is taken out, its own cross comes under the finger. */}
      <TapGuard key={index} brief />
    </View>
  )
}) as <Item extends TrayItem>(props: SlotProps<Item>) => React.ReactNode

/** The service has a square form of each picture. */
const smallPicture = (uri: string) => (files.isOnDevice(uri) ? uri : getCachedUrl(uri).replace('.jpg', '_squared.jpg'))

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: 55,
    paddingHorizontal: 15,
    paddingBottom: 12,
  },
  buttonTitle: { fontSize: 14, color: accentDefault },
  buttonTitleDisabled: { color: txtMute },
  strip: { height: side + 4 },
  slot: { width: side, height: side, margin: 2, backgroundColor: bgDefault },
  lastSlot: { marginHorizontal: 0 },
  remove: {
    position: 'absolute',
    top: 6,
    end: 6,
    width: 28,
    height: 28,
    borderRadius: 14,
    backgroundColor: black50,
  },
})
