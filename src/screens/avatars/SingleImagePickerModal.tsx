/*
 * Shows the device's photos in a full-height sheet and brings one of them, or a new one from the
 * camera, to the caller. Picking and taking both end in the same function, which decides by the
 * props whether the item is handed over at once or goes to the cropper first. Waiting work checks
 * whether it is still wanted before it reports anything, since the sheet can be closed meanwhile.
 * The album list and the enlarged preview lie beside the picker and feed their choice back into
 * it.
 */
import { useRef, useState } from 'react'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCorrectImageSize } from '@/api/files/mediaFiles'
import { requestFailedPopUp } from '@/bridge/popUps'
import { AlbumSelectSheet } from '@/components/devicePhotos/AlbumSelectSheet'
import { CameraButton } from '@/components/devicePhotos/CameraButton'
import { ContentPickerSubHeader } from '@/components/devicePhotos/ContentPickerSubHeader'
import { DeviceGrid } from '@/components/devicePhotos/DeviceGrid'
import { ScaleModal } from '@/components/devicePhotos/ScaleModal'
import { customAlbums, type UserAlbum, useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { useWithTaken } from '@/components/devicePhotos/useWithTaken'
import { Header } from '@/components/headers/Header'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { bgDefault, DeviceMetrics } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { Preloader } from '@/components/widgets/Preloader'
import { serverTime } from '@/formats/serverClock'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { systemAlert } from '@/platform/device/systemAlert'
import { type DeviceAsset, photoLibrary } from '@/platform/media/photoLibrary'
import { takePicture } from '@/workflows/pictures/takePicture'
import { addressOf, isTakenHere } from '@/workflows/uploads/takenPhotos'
import type { SetDefaultImageId } from './cropper/AvatarCropper'
import { CropperModal } from './cropper/CropperModal'

/**
 * What a studio caller gets: the address of a local file with the facts about it.
 */
type StudioPick = Pick<DeviceAsset, 'uri' | 'mediaType' | 'width' | 'height'> & {
  /** Nothing for a photo that was only just taken. */
  id?: string
}

interface CommonProps {
  isShow: boolean
  /** Asks the caller to show or hide it. */
  showModal: (isShown: boolean) => void
}

/**
 * The variant without isStudioPicker. Unless disableCrop is set, the photo goes through the
 * cropper, and setImage then gets the cropped file.
 */
interface PhotoProps extends CommonProps {
  isStudioPicker?: false
  /** Gives the photo as it is, not cut to an avatar. */
  disableCrop?: boolean
  /** Gets the address of a file on this device. */
  setImage: (photo: string) => void
  setDefaultImageId?: SetDefaultImageId
  /** Takes the sheets away that the picker was opened from. */
  closeAll?: () => void
}

interface StudioProps extends CommonProps {
  /** Videos can be picked, too, and nothing is cut. */
  isStudioPicker: true
  setImage: (item: StudioPick) => void
  /** Gets the moment the picked item was taken, in milliseconds. */
  setContentDate?: (time: number) => void
}

/**
 * Kept outside the component so that the library hook gets the same array at each render.
 */
const photos: DeviceAsset['mediaType'][] = ['photo']
const photosAndVideos: DeviceAsset['mediaType'][] = ['photo', 'video']

/** Lets the person pick one photo of the device, or take one. */
export function SingleImagePickerModal(props: PhotoProps | StudioProps) {
  const { isShow, showModal, isStudioPicker } = props
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const albumSheet = useRef<BottomSheetRef>(null)
  const [picked, setPicked] = useState<DeviceAsset>()
  const [previewed, setPreviewed] = useState<DeviceAsset>()
  // The local file that waits for the cropper; undefined when there is none.
  const [toCrop, setToCrop] = useState<string>()
  // Separate from the run for picking, because only the camera replaces the grid with a preloader.
  const [isCameraOpen, runCamera] = useBusy(isShow)
  const [, run] = useBusy(isShow)
  const library = useDeviceLibrary({
    isShown: isShow,
    mediaTypes: isStudioPicker ? photosAndVideos : photos,
    recentsTitle: t('recents'),
  })
  const { album, albums, setAlbums, mediaTypes, isLoading, isRefused, loadMore, chooseAlbum } = library
  const assets = useWithTaken(library)

  // The component can stay mounted while hidden, so the mark on the picked photo is cleared here.
  // Otherwise it would still be there at the next opening.
  const close = () => {
    setPicked(undefined)
    showModal(false)
  }

  // The common end of picking and taking. Studio items and uncropped photos are delivered and the
  // picker closes; a photo for an avatar only moves on to the cropper, and the picker stays until
  // that is left.
  const take = (localUri: string, { mediaType, id, width, height, timestamp }: Described) => {
    if (props.isStudioPicker) {
      // The timestamp is in seconds and the caller expects milliseconds: 1700000000 becomes
      // 1700000000000.
      props.setContentDate?.(timestamp * 1000)
      props.setImage({ uri: localUri, mediaType, id, width, height })
      close()
    } else if (props.disableCrop) {
      props.setImage(localUri)
      close()
    } else {
      setToCrop(localUri)
    }
  }

  /** A photo can lie in the cloud still. Whoever closes the picker meanwhile does not want it any more. */
  const pick = (asset: DeviceAsset) =>
    run(async (isWanted) => {
      // Marks the photo in the grid before the wait begins, so the tap shows an effect at once.
      setPicked(asset)
      try {
        const localUri = await addressOf(asset)
        // True only for a photo that leaves the picker uncropped. A studio item keeps its local
        // file, and the cropper makes a new file anyway.
        const isSentWhole = !props.isStudioPicker && props.disableCrop
        // A photo taken here skips the conversion and goes on as the file it already is.
        const file = isSentWhole && !isTakenHere(asset) ? await photoLibrary.fileToSend(localUri, 'photo') : localUri
        // For a photo taken here the size is read from the file, but the time stays that of the
        // asset; describeTaken alone would give the present moment. The result carries no id. Any
        // other asset already describes itself.
        const known = isTakenHere(asset) ? { ...(await describeTaken(localUri)), timestamp: asset.timestamp } : asset
        if (isWanted()) take(file, known)
      } catch {
        // After closing, a failure concerns nobody: no message, and the mark is already cleared.
        if (!isWanted()) return
        setPicked(undefined)
        requestFailedPopUp()
      }
    })

  const openCamera = () =>
    runCamera(async (isWanted) => {
      const photo = await takePicture()
      // When no photo was taken, asset is falsy too, and the grid simply returns once the camera
      // run is over.
      const asset = photo && (await describeTaken(photo))
      if (asset && isWanted()) take(photo, asset)
    })

  const preview = (asset: DeviceAsset) => {
    setPreviewed(asset)
    impact('heavy')
  }

  const openAlbums = () => {
    // Without albums the sheet would have nothing to offer, so a message takes its place.
    if (albums.length) return albumSheet.current?.present()
    const message = t('albumSelectorFullPermissionAlertMessage')
    systemAlert({ title: t('permissionTitle'), message, buttons: ['OK'] })
  }

  const selectAlbum = (chosen: UserAlbum) => {
    chooseAlbum(chosen)
    albumSheet.current?.dismiss()
  }

  // Leaving the cropper does not lead back to the grid: the sheets underneath are dismissed where
  // the caller provided for it, and the picker closes too.
  const leaveCropper = () => {
    setToCrop(undefined)
    if (!props.isStudioPicker) props.closeAll?.()
    close()
  }

  // Matters only outside the studio: an uncropped photo is simply added, anything else becomes an
  // avatar.
  const avatarOrPhoto = !isStudioPicker && props.disableCrop ? 'addPhoto' : 'pickerModalAvatarHeaderTitle'
  const title = t(isStudioPicker ? 'pickerModalHeaderTitle' : avatarOrPhoto)

  return (
    <>
      <BottomSheet isShown={isShow} height="100%" handle="none" label={title} onClosing={close}>
        {isCameraOpen ? (
          <Preloader showPreloader isConfined />
        ) : (
          <>
            <Header
              renderCross
              buttonColor={bgDefault}
              titleText={title}
              onPress={close}
              rightItem={<CameraButton onPress={openCamera} />}
            />
            <ContentPickerSubHeader title={album.title} onPressHandle={openAlbums} />
            <DeviceGrid
              key={album.id}
              assets={assets}
              mediaTypes={mediaTypes}
              isLoading={isLoading}
              loadMore={loadMore}
              isRefused={isRefused}
              dateOf={(asset) => (album.id === customAlbums.recents ? asset.timestamp : asset.modificationTimestamp)}
              selected={picked ? [picked.uri] : none}
              onPress={pick}
              onLongPress={preview}
              testID="single_image_picker_item"
              coveredHeight={bottom}
              bottomSpace={DeviceMetrics.systemBottomNav + 90}
            />
          </>
        )}
      </BottomSheet>
      <BottomSheet ref={albumSheet} height="80%" label={t('contentPickerAlbumSelectTitle')}>
        <AlbumSelectSheet
          albums={albums}
          selectedAlbum={album}
          onSelect={selectAlbum}
          setUserAlbums={setAlbums}
          isLoading={isLoading}
        />
      </BottomSheet>
      <ScaleModal asset={previewed} onClose={() => setPreviewed(undefined)} onSelect={pick} />
      {!props.isStudioPicker && (
        <CropperModal
          photo={toCrop}
          setImage={props.setImage}
          setDefaultImageId={props.setDefaultImageId}
          onClose={leaveCropper}
        />
      )}
    </>
  )
}

/**
 * The same empty selection at each render, so the grid sees no change while nothing is picked.
 */
const none: string[] = []

type Described = Omit<StudioPick, 'uri'> & Pick<DeviceAsset, 'timestamp'>

/**
 * Describes a fresh photo that has no library entry, hence no id. Server time is divided down to
 * seconds to match the assets of the device. If the size cannot be read it becomes 0 by 0, so the
 * photo is still usable instead of failing the whole step.
 */
const describeTaken = async (uri: string): Promise<Described> => ({
  mediaType: 'photo',
  timestamp: serverTime() / 1000,
  ...(await getCorrectImageSize(uri).catch(() => ({ width: 0, height: 0 }))),
})
