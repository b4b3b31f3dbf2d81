/*
 * Shows the device's photos and videos in a grid and gathers the chosen ones in a tray at the
 * bottom. The library supplies albums and assets, selection holds what is chosen, and marks tells
 * what the card has already; the view itself keeps only the previewed asset and the handles of two
 * sheets. Presses in the grid, the enlarged preview and the tray all end in the same
 * toggleSelection, so the three agree. "Next" in the tray passes control to
 * selection.handleImagePicked.
 */
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { albumPickerMaxPickedPopUp } from '@/bridge/popUps'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { AlbumSelectSheet } from '@/components/devicePhotos/AlbumSelectSheet'
import { CameraButton } from '@/components/devicePhotos/CameraButton'
import { ContentPickerSubHeader } from '@/components/devicePhotos/ContentPickerSubHeader'
import { DeviceGrid } from '@/components/devicePhotos/DeviceGrid'
import { ScaleModal } from '@/components/devicePhotos/ScaleModal'
import { SelectionTrayList } from '@/components/devicePhotos/SelectionTrayList'
import { customAlbums, type UserAlbum, type useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import type { Marks } from '@/components/devicePhotos/useMarks'
import { BottomSheetPermissionsImagesLimited } from '@/components/popUps/BottomSheetPermissionsImagesLimited'
import { RichText } from '@/components/RichText'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { btnDefault, btnDisabled, textStyles, txtDisabled, txtIcnDefault } from '@/components/tokens'
import { useIsThere } from '@/components/useIsThere'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { PickerHeader } from './PickerHeader'
import type { useCardSelection } from './useCardSelection'

interface GalleryViewProps {
  babyName: string
  title?: string
  library: ReturnType<typeof useDeviceLibrary>
  /** The addresses of what the card holds already. */
  marks: Marks
  selection: ReturnType<typeof useCardSelection>
  /** The app may see some photos only. */
  isLimited: boolean
  onClose: () => void
}

/**
 * Without the safe area, which is added where it is used. The sheet's height and both distances
 * given to the grid rest on this number, so they change together.
 */
const trayHeight = 182

/** The photos and videos of the device, to choose from for a card. */
export function GalleryView({ babyName, title, library, marks, selection, isLimited, onClose }: GalleryViewProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  // These two sheets are opened by calls on their refs, whereas the tray follows hasSelection by
  // itself.
  const albumSheet = useRef<BottomSheetRef>(null)
  const limitedSheet = useRef<BottomSheetRef>(null)
  // An import may end after the picker has been closed; onImport asks this ref before it touches
  // the selection.
  const isThere = useIsThere()
  // The asset that is shown enlarged. Undefined closes the preview.
  const [previewed, setPreviewed] = useState<DeviceAsset>()
  const { album } = library
  const { selectedImages, toggleSelection, isMediaProcessing } = selection
  // Swaps the camera button for the tray: the first chosen item hides the one and brings up the
  // other, and removing the last reverses it.
  const hasSelection = selectedImages.length > 0

  // Shared by the grid and the tray, so a long press does the same in both.
  const preview = (asset: DeviceAsset) => {
    setPreviewed(asset)
    impact('heavy')
  }
  // Choosing an album changes album.id, which is the key of the grid. The grid is therefore
  // mounted anew and carries nothing over from the previous album, such as its scroll position.
  // The sheet doesn't close by the choice alone, hence the dismissal.
  const selectAlbum = (chosen: UserAlbum) => {
    library.chooseAlbum(chosen)
    albumSheet.current?.dismiss()
  }

  // The grid gets two distances. The space at its end always includes the tray, so its content
  // doesn't shift when the tray appears; the covered height follows what is really in the way.
  // With a safe area of 34 the first stays at 182 + 34 = 216, while the second is 34 without a
  // selection and 216 with one. Dates are the asset's own timestamp in the recents and the time of
  // modification in other albums.
  return (
    <View style={styles.view}>
      <PickerHeader
        babyName={babyName}
        title={title}
        isBusy={isMediaProcessing}
        onClose={onClose}
        rightItem={!hasSelection && <CameraButton disabled={isMediaProcessing} onPress={selection.pickImageCamera} />}
      />
      <ContentPickerSubHeader title={album.title} onPressHandle={() => albumSheet.current?.present()} />
      {isLimited && (
        <CustomPressable buttonStyle={styles.limited} onPress={() => limitedSheet.current?.present()}>
          <RichText style={styles.limitedText}>{t('limitedMediaTipText')}</RichText>
        </CustomPressable>
      )}
      <DeviceGrid
        key={album.id}
        assets={library.assets}
        mediaTypes={library.mediaTypes}
        isLoading={library.isLoading}
        loadMore={library.loadMore}
        isRefused={library.isRefused}
        dateOf={(asset) => (album.id === customAlbums.recents ? asset.timestamp : asset.modificationTimestamp)}
        selected={selectedImages.map(({ uri }) => uri)}
        marked={marks}
        onPress={toggleSelection}
        onLongPress={preview}
        onImport={(assets) => {
          // Whatever arrives after the view has gone, or while chosen media is being processed, is
          // dropped without a message.
          if (!isThere.current || isMediaProcessing) return
          // Assets the card holds already are left out first, so they don't use up places: of five
          // imported with two marked, three are handed to add. If add answers false, the pop-up
          // about the maximum appears.
          if (!selection.add(assets.filter(({ uri }) => !marks[uri]))) albumPickerMaxPickedPopUp()
        }}
        testID="album_picker_item"
        bottomSpace={trayHeight + bottom}
        coveredHeight={bottom + (hasSelection ? trayHeight : 0)}
      />
      <ScaleModal
        asset={previewed}
        isSelected={selectedImages.some(({ uri }) => uri === previewed?.uri)}
        onSelect={toggleSelection}
        onClose={() => setPreviewed(undefined)}
      />
      <BottomSheetPermissionsImagesLimited bottomSheetRef={limitedSheet} />
      <BottomSheet ref={albumSheet} height="80%" label={t('contentPickerAlbumSelectTitle')}>
        <AlbumSelectSheet
          albums={library.albums}
          selectedAlbum={album}
          onSelect={selectAlbum}
          setUserAlbums={library.setAlbums}
          isLoading={library.isLoading}
        />
      </BottomSheet>
      <BottomSheet
        isShown={hasSelection}
        hasVeil={false}
        isClosable={false}
        handle="none"
        height={trayHeight + bottom}
        label={t('addToTimelineSelected', { count: selectedImages.length })}
      >
        <View style={styles.tray}>
          <SelectionTrayList
            selectedImages={selectedImages}
            imageCount={t('addToTimelineSelected', { count: selectedImages.length })}
            buttonTitle={t('Next')}
            buttonStyles={styles.next}
            buttonTextStyles={styles.nextTitle}
            buttonDisabledStyles={styles.nextMuted}
            buttonDisabledTextStyles={styles.nextTitleMuted}
            disableButton={isMediaProcessing}
            onButtonPress={selection.handleImagePicked}
            onPressSelectedImage={toggleSelection}
            onLongPressSelectedImage={preview}
          />
        </View>
      </BottomSheet>
    </View>
  )
}

const styles = StyleSheet.create({
  view: { flex: 1 },
  limited: { marginHorizontal: 15, marginBottom: 10, padding: 12, borderRadius: 10, backgroundColor: btnDisabled },
  limitedText: { ...textStyles.semiBold14, textAlign: 'center' },
  tray: { paddingTop: 15 },
  next: { minWidth: 90, height: 40, paddingHorizontal: 20, borderRadius: 20, backgroundColor: btnDefault },
  nextMuted: { backgroundColor: btnDisabled },
  nextTitle: { color: txtIcnDefault },
  nextTitleMuted: { color: txtDisabled },
})
