/*
 * Draws the picker around three hooks: one holds what is chosen, one gives the albums and assets
 * to choose from, and one sends the choice off. Presses in the grid, the preview and the tray all
 * end in toggle, while imported and newly allowed photos come in through choose, which raises the
 * tray as well. The save button adds to this Timeline at once or first opens a sheet for several.
 * While media is being processed, neither the cross nor the hardware back button is meant to leave
 * the screen, since saving still navigates from here.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Screens } from '@/analytics/names'
import { maxSelectedMediaPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { showToast } from '@/bridge/toasts'
import { SolidButton } from '@/components/buttons/SolidButton'
import { AlbumSelectSheet } from '@/components/devicePhotos/AlbumSelectSheet'
import { CameraButton } from '@/components/devicePhotos/CameraButton'
import { ContentPickerSubHeader } from '@/components/devicePhotos/ContentPickerSubHeader'
import { DeviceGrid } from '@/components/devicePhotos/DeviceGrid'
import { LimitedAccessPopUp } from '@/components/devicePhotos/LimitedAccessPopUp'
import { ScaleModal } from '@/components/devicePhotos/ScaleModal'
import { SelectionTrayList } from '@/components/devicePhotos/SelectionTrayList'
import { SelectionTrayListArrow } from '@/components/devicePhotos/SelectionTrayListArrow'
import type { UserAlbum } from '@/components/devicePhotos/useDeviceLibrary'
import { useMarks } from '@/components/devicePhotos/useMarks'
import { Header } from '@/components/headers/Header'
import { MultiTimelineModal } from '@/components/multiTimeline/MultiTimelineModal'
import { useScreenView } from '@/components/navigation/useScreenView'
import { BottomSheetPermissionsImagesLimited } from '@/components/popUps/BottomSheetPermissionsImagesLimited'
import { InviteWarningModal } from '@/components/popUps/InviteWarningModal'
import { RichText } from '@/components/RichText'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { btnDefault, btnDisabled, textStyles, txtDisabled, txtIcnDefault, white } from '@/components/tokens'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { useIsConnected } from '@/platform/device/network'
import { hardwareBack } from '@/platform/input/hardwareBack'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { nameOn, useCustomSelector } from '@/store'
import { isTakenHere } from '@/workflows/uploads/takenPhotos'
import { useFullStorage } from '../useFullStorage'
import { useAdding } from './useAdding'
import { useContentPickerData } from './useContentPickerData'
import { useSelection } from './useSelection'

/** With so many photos a new Timeline begins. */
const FTUE_LIMIT_IMAGES = 1
/**
 * Height of the tray at its lower stop, without the inset at the bottom of the screen.
 */
const trayHeader = 85
/** With a longer one, the title needs more lines than the header has room for. */
const longName = 18
const wholeTray = 182
/**
 * What the arrow above the tray covers of the grid, on top of the tray itself.
 */
const arrowHeight = 35

/** Brings photos and videos of the device to one Timeline or several. */
export function ContentPickerScreen() {
  const { timelineId } = useRoute<RouteProp<RootParams, 'ContentPicker'>>().params
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  const albumSheet = useRef<BottomSheetRef>(null)
  const trayRef = useRef<BottomSheetRef>(null)
  const limitedSheet = useRef<BottomSheetRef>(null)
  const [isChoosingTimelines, setIsChoosingTimelines] = useState(false)
  const [previewed, setPreviewed] = useState<DeviceAsset>()
  // Index of the stop where the tray rests, reported by onRest: 0 for the header alone, 1 for the
  // whole tray.
  const [tray, setTray] = useState(0)
  // Stands before the selection and the data because both need it: it tells by uri what the
  // Timeline has already, and is undefined until that is known.
  const marks = useMarks(timelineId)
  const selection = useSelection(timelineId, marks)
  const { selectedImages } = selection
  const babyName = useCustomSelector(nameOn(timelineId))
  const choose = (assets: DeviceAsset[]) => {
    // With the first photos chosen, the tray is only shown from the next render on, so the move to
    // the upper stop waits half a second. If the screen is gone by then, the ref is empty and
    // nothing moves.
    setTimeout(() => trayRef.current?.moveTo(1), 500)
    // False means that there was no room for them; chooseImported turns that into the pop-up about
    // the maximum.
    return selection.add(assets)
  }
  const data = useContentPickerData(timelineId, marks, choose)
  const { album, albums, FTUEisActive, isLimited } = data
  const { isLoading, setIsLoading, isMediaProcessing, ...adding } = useAdding({
    timelineId,
    selection,
    isFirstPhoto: FTUEisActive,
    onAdded: data.remember,
  })
  const isConnected = useIsConnected() // a new user who can add nothing is not held here
  useScreenView(Screens.TimelineMediaPicker)
  useFullStorage(isChoosingTimelines)

  // In the first run the tray is there even with nothing chosen, so that its button can tell what
  // is needed.
  const isTrayShown = selectedImages.length > 0 || FTUEisActive
  const isEnough = selectedImages.length >= (FTUEisActive ? FTUE_LIMIT_IMAGES : 1)
  const isArrowShown = FTUEisActive && isEnough
  // With an inset of 34, the tray takes 119 at its lower stop and 216 at its upper one; a hidden
  // tray takes 0.
  const trayHeight = isTrayShown ? bottom + (tray ? wholeTray : trayHeader) : 0
  // Photos can be taken out of the choice inside the Timelines sheet, too. With the last one gone
  // there is nothing to send, so the sheet closes.
  useEffect(() => {
    if (!selectedImages.length) setIsChoosingTimelines(false)
  }, [selectedImages.length])

  // Answers true under the same condition that makes leave do nothing. The flag is a ref and is
  // read at the press, so a change of it needs neither a render nor a new listener.
  useEffect(
    () => hardwareBack.listen(() => isMediaProcessing.current && navigation.isFocused()),
    [isMediaProcessing, navigation],
  )

  const toggle = (asset: DeviceAsset) => {
    // A save works with the photos chosen when it began; a change during it would make the tray
    // differ from what is being sent.
    if (!isLoading) selection.toggle(asset)
  }
  const chooseImported = (assets: DeviceAsset[]) => {
    if (isLoading || !navigation.isFocused()) return
    // Leaves out what the Timeline has already. While marks is still undefined nothing is filtered
    // here, and useSelection drops those photos once the marks are known.
    if (!choose(assets.filter(({ uri }) => !marks?.[uri]))) maxSelectedMediaPopUp()
  }
  const preview = (asset: DeviceAsset) => {
    setPreviewed(asset)
    impact('heavy')
  }
  const leave = () => {
    if (!isMediaProcessing.current && navigation.isFocused()) navigation.goBack()
  }
  const selectAlbum = (chosen: UserAlbum) => {
    // The grid has the album's id as its key, so another album mounts a new grid instead of
    // reusing the old one with its scroll position.
    data.chooseAlbum(chosen)
    albumSheet.current?.dismiss()
  }

  const handlePressSaveButton = () => {
    // Reached in the first run only, as the button is otherwise disabled with too few photos.
    // There it looks muted but still takes the press, to say how many are needed.
    if (!isEnough) {
      const text = t('connentPickerTitleFTUE', { count: FTUE_LIMIT_IMAGES })
      return showToast('extraToast', { text, bottomIndent: 180 }, { id: 'too few photos', duration: 2000 })
    }
    // The sheet opens only if there is another Timeline that can be written to. Called without
    // arguments, saving goes to the Timeline of this screen alone; the sheet gets the same
    // function for the ones picked there.
    if (!FTUEisActive && data.showSaveToMultiTimelines) setIsChoosingTimelines(true)
    else adding.saveToTimelineImmediately()
  }

  // Shared by the tray and the Timelines sheet, so that a press takes a photo out and a long press
  // previews it in both.
  const shownImages = {
    selectedImages,
    onPressSelectedImage: toggle,
    onLongPressSelectedImage: preview,
  }

  // The camera button shows only while each chosen photo was taken here, which holds for an empty
  // choice, too: a new photo is saved at once together with all that is chosen, and photos picked
  // from the library would go along unasked. The cross is locked in the first run while online,
  // until nothing is left to add or access is refused. The grid's bottomSpace reckons with the
  // tray at full height, so its content doesn't jump as the tray moves, while coveredHeight
  // follows the tray's actual height and the arrow.
  return (
    <View testID="contentPicker" style={styles.screen}>
      <Header
        renderCross
        disabledCross={FTUEisActive && !data.isUsedUp && !data.isRefused && isConnected}
        onPress={leave}
        titleText={
          <RichText role="heading" style={[styles.title, babyName.length > longName && styles.threeLines]}>
            {t('connentPickerTitle', { babyName })}
          </RichText>
        }
        rightItem={
          !FTUEisActive &&
          selectedImages.every(isTakenHere) && <CameraButton disabled={isLoading} onPress={adding.pickImageCamera} />
        }
      />
      <ContentPickerSubHeader title={album.title} onPressHandle={() => albumSheet.current?.present()} />
      {isLimited && (
        <View style={styles.limited}>
          <SolidButton
            title={t('contentPickerLimitedButton')}
            titleSize={14}
            height={40}
            color={btnDisabled}
            func={() => limitedSheet.current?.present()}
          />
        </View>
      )}
      {data.isUsedUp && <LimitedAccessPopUp limitedAccess={isLimited || FTUEisActive} />}
      <DeviceGrid
        key={album.id}
        assets={data.assets}
        mediaTypes={data.mediaTypes}
        isLoading={data.isLoading}
        loadMore={data.loadMore}
        isRefused={data.isRefused}
        dateOf={data.dateOf}
        selected={selectedImages.map(({ uri }) => uri)}
        marked={marks}
        onPress={toggle}
        onLongPress={preview}
        onImport={chooseImported}
        testID="content_picker_item"
        bottomSpace={wholeTray + bottom}
        coveredHeight={trayHeight + (isArrowShown ? arrowHeight : 0)}
      />
      <ScaleModal
        asset={previewed}
        isSelected={selectedImages.some(({ uri }) => uri === previewed?.uri)}
        onSelect={toggle}
        onClose={() => setPreviewed(undefined)}
      />
      <InviteWarningModal />
      <BottomSheetPermissionsImagesLimited bottomSheetRef={limitedSheet} />
      <BottomSheet ref={albumSheet} height="80%" label={t('contentPickerAlbumSelectTitle')}>
        <AlbumSelectSheet
          albums={albums}
          selectedAlbum={album}
          onSelect={selectAlbum}
          setUserAlbums={data.setAlbums}
          isLoading={data.isLoading}
        />
      </BottomSheet>
      <BottomSheet
        isShown={isChoosingTimelines}
        height="90%"
        isClosable={!isLoading}
        label={t('multiTimelineModalTitle')}
        onDismiss={() => setIsChoosingTimelines(false)}
      >
        <MultiTimelineModal
          {...shownImages}
          showSelectedImageList
          timelineId={timelineId}
          selectedItemsCount={selectedImages.length}
          onSaveToTimelines={adding.saveToTimelineImmediately}
          isLoading={isLoading}
          setIsLoading={setIsLoading}
        />
      </BottomSheet>
      {isArrowShown && <SelectionTrayListArrow containerStyles={{ bottom: trayHeight }} />}
      <BottomSheet
        ref={trayRef}
        isShown={isTrayShown}
        hasVeil={false}
        isClosable={false}
        height={[trayHeader + bottom, wholeTray + bottom]}
        label={t('addToTimelineSelected', { count: selectedImages.length })}
        onRest={setTray}
      >
        <SelectionTrayList
          {...shownImages}
          imageCount={t('addToTimelineSelected', { count: selectedImages.length })}
          buttonTitle={t('Add')}
          buttonStyles={[styles.add, !isEnough && styles.addMuted]}
          buttonTextStyles={[styles.addTitle, !isEnough && styles.addTitleMuted]}
          disableButton={isLoading || (!isEnough && !FTUEisActive)}
          isButtonAnimated={FTUEisActive && isEnough}
          onButtonPress={handlePressSaveButton}
        />
      </BottomSheet>
    </View>
  )
}

/**
 * The later style in an array wins, so threeLines and the muted styles replace only what they
 * name. Three lines of a long title take 54 instead of 63.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  title: { ...textStyles.medium16, maxWidth: 250, lineHeight: 21, textAlign: 'center' },
  threeLines: { fontSize: 14, lineHeight: 18 },
  limited: { alignItems: 'center', paddingBottom: 10 },
  add: { minWidth: 90, height: 40, paddingHorizontal: 20, borderRadius: 20, backgroundColor: btnDefault },
  addMuted: { backgroundColor: btnDisabled },
  addTitle: { color: txtIcnDefault },
  addTitleMuted: { color: txtDisabled },
})
