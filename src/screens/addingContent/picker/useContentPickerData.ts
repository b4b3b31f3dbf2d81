import { useMemo } from 'react'
import { customAlbums, useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { useLimitedAccess } from '@/components/devicePhotos/useLimitedAccess'
import { writableSubjects } from '@/components/multiTimeline/writableSubjects'
import { useTranslation } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { isInFirstRun, ownsTimeline, useCustomSelector } from '@/store'

const photos: DeviceAsset['mediaType'][] = ['photo']
const photosAndVideos: DeviceAsset['mediaType'][] = ['photo', 'video']

/** The photos and videos that can go to the Timeline on screen. A new child begins with photos. */
export function useContentPickerData(onNewlyAllowed: (assets: DeviceAsset[]) => void) {
  const { t } = useTranslation()
  const isNew = useCustomSelector(isInFirstRun)
  const isOwn = useCustomSelector(ownsTimeline())
  const FTUEisActive = isNew && isOwn
  const showSaveToMultiTimelines = useCustomSelector((state) => writableSubjects(state).length > 1)
  const namesThere = useCustomSelector((state) => state.originalFileNames?.[state.timelineId ?? ''])
  const marked = isNew ? undefined : namesThere
  const library = useDeviceLibrary({
    isShown: true,
    mediaTypes: FTUEisActive ? photos : photosAndVideos,
    recentsTitle: t('defaultPickerAlbumLabel'),
    opensLastAlbum: false,
  })
  const { album, assets, isComplete } = library
  const { isLimited, remember } = useLimitedAccess({ assets, isMarked: ({ uri }) => !!marked?.[uri], onNewlyAllowed })

  /** Nothing is left to add. */
  const isUsedUp = useMemo(
    () => isComplete && (assets.length ? assets.every(({ uri }) => marked?.[uri]) : FTUEisActive),
    [isComplete, assets, marked, FTUEisActive],
  )

  return {
    ...library,
    FTUEisActive,
    showSaveToMultiTimelines,
    marked,
    isLimited,
    isUsedUp,
    remember,
    dateOf: (asset: DeviceAsset) => (album.id === customAlbums.recents ? asset.timestamp : asset.modificationTimestamp),
  }
}
