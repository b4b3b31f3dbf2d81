/*
 * Lays out the covers of an album four to a row, among them entries that are no pictures but
 * buttons: one shows the whole list, the other leads to the photos of the device. The list, the
 * chosen cover and the expanded state belong to the parent and are changed through its setters;
 * only the image picker's state is kept here. Each press on an entry goes through choose, which
 * tells the kinds apart.
 */
import { memo, useState } from 'react'
import { type ColorValue, ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl } from '@/api/files/mediaFiles'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { PlusFolderIcon } from '@/components/icons/albums'
import { Text } from '@/components/Text'
import { btnDisabled, DeviceMetrics, transparent, txtMute, white, white20 } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { requestMediaLibrary } from '@/deviceAccess/photosCameraMicrophone'
import { useTranslation } from '@/localization/translate'
import { Image } from '@/platform/views/Image'
import { SingleImagePickerModal } from '@/screens/avatars'
import { type CoverEntry, isPlusButton, isViewAll, shownCovers, withOwnPicture } from './covers'

interface AlbumCoverPickerProps {
  coversState?: readonly CoverEntry[]
  setCoversState: (covers: CoverEntry[]) => void
  activeCover?: CoverEntry
  setActiveCover: (cover: CoverEntry) => void
  /** Shows all of them, in a list that scrolls. */
  expand: boolean
  setExpand: (isExpanded: boolean) => void
  disabled?: boolean
  /** For a picker without the button for a picture of one's own. */
  disableImagePicker?: boolean
  activeColor?: ColorValue
  substrateColor?: ColorValue
}

const { width } = DeviceMetrics.window
/**
 * The measure from which all the sizes below are derived: a window 400 wide gives 400 / 5 - 5 =
 * 75.
 */
const side = width / 5 - 5

/** The covers to choose from, and the way to the photos of the device. */
export function AlbumCoverPicker(props: AlbumCoverPickerProps) {
  const { coversState, activeCover, expand, disabled = false, disableImagePicker = false } = props
  const { activeColor = white, substrateColor = white20 } = props
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const [isShow, setIsShow] = useState(false)
  // Set at the first use and never taken back, so the modal is not mounted for those who do not
  // need it, and afterwards is shown and hidden by isShow alone.
  const [pickerMounted, setPickerMounted] = useState(false)

  // Keeps its identity, so that the memoized covers are not all rendered again with every change
  // of the picker.
  const choose = useStableCallback(async (entry: CoverEntry) => {
    if (isViewAll(entry)) return props.setExpand(true)
    if (isPlusButton(entry)) {
      // If access is refused, nothing changes: the modal is neither mounted nor shown.
      if (!(await requestMediaLibrary())) return
      setPickerMounted(true)
      return setIsShow(true)
    }
    // Choosing a picture also folds the list up again, which in the editor leads back from the
    // full list to the step it was opened from.
    props.setActiveCover(entry)
    props.setExpand(false)
  })

  const addPicture = (file_path: string) => {
    // customCover decides how the picture is drawn: it fills its square, while a cover from the
    // library is fitted inside with a margin.
    const picture: CoverEntry = { file_path, customCover: true }
    // The picture has to be in the list as well as active, since the ring is drawn around a listed
    // entry whose file_path equals that of the active cover.
    props.setCoversState(withOwnPicture(coversState ?? [], picture))
    props.setActiveCover(picture)
  }

  return (
    <>
      <ScrollView
        role="radiogroup"
        aria-label={t('cover')}
        scrollEnabled={expand}
        showsVerticalScrollIndicator={false}
        style={[styles.list, expand && styles.whole, disabled && styles.dimmed]}
        contentContainerStyle={[styles.grid, { paddingBottom: bottom }]}
      >
        {shownCovers(coversState ?? [], expand).map((entry, i) => (
          <Cover
            key={entry.file_path}
            entry={entry}
            name={`${t('cover')} ${i + 1}`}
            isActive={!disabled && entry.file_path === activeCover?.file_path}
            isDisabled={disabled}
            activeColor={activeColor}
            substrateColor={substrateColor}
            onPress={choose}
          />
        ))}
      </ScrollView>
      {pickerMounted && !disableImagePicker && (
        <SingleImagePickerModal isShow={isShow} showModal={setIsShow} setImage={addPicture} disableCrop />
      )}
    </>
  )
}

interface CoverProps {
  entry: CoverEntry
  /** What a picture is called, which has no words of its own. */
  name: string
  isActive: boolean
  isDisabled: boolean
  activeColor: ColorValue
  substrateColor: ColorValue
  onPress: (entry: CoverEntry) => void
}

const Cover = memo(function Cover({
  entry,
  name,
  isActive,
  isDisabled,
  activeColor,
  substrateColor,
  onPress,
}: CoverProps) {
  const { t } = useTranslation()
  const isPlus = isPlusButton(entry)
  // Only pictures are radios that can be checked. The plus and the entry for all covers act at
  // once, so they are announced as buttons; the latter needs no label, having a text of its own.
  const isPicture = !isPlus && !isViewAll(entry)

  return (
    <CustomPressable
      role={isPicture ? 'radio' : 'button'}
      aria-label={isPlus ? t('ChooseNewImage') : isPicture ? name : undefined}
      aria-checked={isPicture ? isActive : undefined}
      disabled={isDisabled}
      buttonStyle={[styles.cell, { borderColor: isActive ? activeColor : transparent }]}
      onPress={() => onPress(entry)}
    >
      <View
        style={[styles.square, { backgroundColor: isPlus ? btnDisabled : substrateColor }, isActive && styles.active]}
      >
        {isPlus && <PlusFolderIcon width={25} height={25} fill={txtMute} />}
        {isViewAll(entry) && (
          <Text variant="semiBold14" style={styles.all}>
            {t('seeAll')}
          </Text>
        )}
        {isPicture && (
          <Image
            source={getCachedUrl(entry.file_path)}
            contentFit={entry.customCover ? 'cover' : 'contain'}
            accessibilityLabel=""
            style={entry.customCover ? StyleSheet.absoluteFill : styles.libraryCover}
          />
        )}
      </View>
    </CustomPressable>
  )
})

/**
 * With side 75 a cell is 77 wide and has margins of 5 on both sides, which makes 87, or side + 12.
 * Four of them take 348 of 400, and half of the remaining 52 is the padding, so the grid is
 * centred. The border of 2 leaves 73 inside, just the square; an active one shrinks to 67.5, which
 * opens a gap between picture and ring. Changing the cell's width or margins means changing the 12
 * too.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, width },
  whole: { flexGrow: 1 },
  dimmed: { opacity: 0.5 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: (width - 4 * (side + 12)) / 2 },
  cell: { width: side + 2, height: side + 2, marginHorizontal: 5, marginVertical: 7, borderWidth: 2, borderRadius: 18 },
  square: {
    width: side - 2,
    height: side - 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    overflow: 'hidden',
  },
  active: { width: 0.9 * side, height: 0.9 * side, borderRadius: 15 },
  all: { paddingHorizontal: 6, textAlign: 'center' },
  libraryCover: { width: 0.7 * side, height: 0.7 * side },
})
