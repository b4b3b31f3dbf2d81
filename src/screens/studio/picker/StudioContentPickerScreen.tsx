/*
 * Shows one album at a time in a grid and hands the chosen photo to `PersonalizeScreen` as route
 * params. `useDeviceLibrary` holds the current album, with the Timelines passed to it as `others`,
 * and its `isElsewhere` decides whether the grid is filled from a Timeline or from the device. A
 * tap, the preview and the camera all end in `giveBack`, which receives one of `mediaURL` and
 * `localUri` and null for the other. Work that has to wait for a file or the camera goes through
 * `run` of `useBusy`.
 */
import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { getCachedUrl, getCorrectImageSize } from '@/api/files/mediaFiles'
import { requestFailedPopUp } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { AlbumSelectSheet } from '@/components/devicePhotos/AlbumSelectSheet'
import { CameraButton } from '@/components/devicePhotos/CameraButton'
import { ContentPickerSubHeader } from '@/components/devicePhotos/ContentPickerSubHeader'
import { DeviceGrid } from '@/components/devicePhotos/DeviceGrid'
import { ScaleModal } from '@/components/devicePhotos/ScaleModal'
import { customAlbums, type UserAlbum, useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { useWithTaken } from '@/components/devicePhotos/useWithTaken'
import { Header } from '@/components/headers/Header'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { bgDefault, DeviceMetrics, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { impact } from '@/platform/device/haptics'
import { type DeviceAsset, photoLibrary } from '@/platform/media/photoLibrary'
import { takePicture } from '@/workflows/pictures/takePicture'
import { addressOf } from '@/workflows/uploads/takenPhotos'
import { useTimelineAlbums } from './useTimelineAlbums'

/**
 * This array and `none` live outside the component, so every render passes on the same arrays and
 * a comparison by identity sees no change.
 */
const photos: DeviceAsset['mediaType'][] = ['photo']
const none: string[] = []

/** Picks a photo for a film: from an own Timeline, from the device, or with the camera. */
export function StudioContentPickerScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  const { fieldName, headerTitle } = useRoute<RouteProp<RootParams, 'StudioContentPicker'>>().params
  const albumSheet = useRef<BottomSheetRef>(null)
  // Keeps the asset as the grid gave it. The modal is shown a copy with the cached address, but
  // selecting there picks this one, so `giveBack` gets the same `uri` as from a tap in the grid.
  const [previewed, setPreviewed] = useState<DeviceAsset>()
  const [, run] = useBusy()
  const timelines = useTimelineAlbums()
  const library = useDeviceLibrary({
    isShown: true,
    mediaTypes: photos,
    recentsTitle: t('recents'),
    memory: 'studioLastUserAlbum',
    others: timelines.albums,
  })
  const { album, isElsewhere: isTimeline } = library
  const onDevice = useWithTaken(library)
  const assets = isTimeline ? timelines.photosOf(album.id) : onDevice

  // The params are merged into those the target already has, so the field that isn't used must be
  // sent as null: left out, a `localUri` from an earlier choice would stay beside a new
  // `mediaURL`.
  const giveBack = (photo: { mediaURL: string | null; localUri: string | null }) => {
    // Preparing a file or taking a picture takes time, and the screen can have been left by then.
    // A late result must not navigate from wherever the user is now.
    if (!navigation.isFocused()) return
    navigation.navigate('PersonalizeScreen', { ...photo, fieldName } as RootParams['PersonalizeScreen'], {
      merge: true,
    })
  }
  const pick = (asset: DeviceAsset) =>
    run(async () => {
      // A photo of a Timeline is on the server already, so its address is enough and no file is
      // prepared.
      if (isTimeline) return giveBack({ mediaURL: asset.uri, localUri: null })
      try {
        // The `await` stands inside the `try`, so a failure of `addressOf` and one of `fileToSend`
        // both end in the pop-up, and the picker stays open for another choice.
        giveBack({ mediaURL: null, localUri: await photoLibrary.fileToSend(await addressOf(asset), 'photo') })
      } catch {
        if (navigation.isFocused()) requestFailedPopUp() // it can lie in the cloud still
      }
    })
  const openCamera = () =>
    run(async () => {
      const localUri = await takePicture()
      // Without a picture nothing is given back, and the picker stays as it was.
      if (localUri) giveBack({ mediaURL: null, localUri })
    })

  const preview = async (asset: DeviceAsset) => {
    impact('heavy')
    // Assets of a Timeline come with a width and height of 0, so their size has to be found before
    // they can be shown enlarged. Those of the device are shown as they are.
    if (!isTimeline) return setPreviewed(asset)
    // A size that can't be read becomes undefined, and then no preview opens. The long press has
    // no other effect but the haptic one.
    const size = await getCorrectImageSize(getCachedUrl(asset.uri)).catch(() => undefined)
    if (size) setPreviewed({ ...asset, ...size })
  }
  // The grid has the album's id as its key, so choosing another album mounts a new grid instead of
  // keeping the state of the old one.
  const selectAlbum = (chosen: UserAlbum) => {
    library.chooseAlbum(chosen)
    albumSheet.current?.dismiss()
  }

  return (
    <View testID="studioContentPicker" style={styles.screen}>
      <Header
        renderCross
        buttonColor={bgDefault}
        titleText={headerTitle || t('studioCustomizeHeaderTitle')}
        subtitleText={headerTitle && t('studioCustomizeHeaderTitle')}
        rightItem={!!headerTitle && <CameraButton onPress={openCamera} />}
        onPress={navigation.goBack}
      />
      <ContentPickerSubHeader
        title={isTimeline ? t('studioPickerHeaderText', { babyName: album.title }) : album.title}
        onPressHandle={() => albumSheet.current?.present()}
      />
      <DeviceGrid
        key={album.id}
        assets={assets}
        mediaTypes={library.mediaTypes}
        isTimeline={isTimeline}
        isLoading={!isTimeline && library.isLoading}
        loadMore={library.loadMore}
        isRefused={!isTimeline && library.isRefused}
        dateOf={(asset) => (album.id === customAlbums.recents ? asset.timestamp : asset.modificationTimestamp)}
        selected={none}
        onPress={pick}
        onLongPress={preview}
        testID="studio_picker_item"
        coveredHeight={bottom}
        bottomSpace={bottom + DeviceMetrics.window.width / 3 + 50}
      />
      <ScaleModal
        asset={previewed && { ...previewed, uri: getCachedUrl(previewed.uri) }}
        onSelect={() => previewed && pick(previewed)}
        onClose={() => setPreviewed(undefined)}
      />
      <BottomSheet ref={albumSheet} height="80%" label={t('contentPickerAlbumSelectTitle')}>
        <AlbumSelectSheet
          sections={[
            { title: t('albumPickerAcordionSection1'), content: timelines.albums },
            { title: t('albumPickerAcordionSection2'), content: library.albums },
          ]}
          albums={library.albums}
          selectedAlbum={album}
          onSelect={selectAlbum}
          setUserAlbums={library.setAlbums}
          isLoading={library.isLoading}
        />
      </BottomSheet>
    </View>
  )
}

const styles = StyleSheet.create({ screen: { flex: 1, backgroundColor: white } })
