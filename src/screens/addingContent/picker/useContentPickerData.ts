import { useEffect, useMemo } from 'react'
import { customAlbums, useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { useLimitedAccess } from '@/components/devicePhotos/useLimitedAccess'
import { writableSubjects } from '@/components/multiTimeline/writableSubjects'
import { useTranslation } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { isInFirstRun, ownsTimeline, useCustomSelector } from '@/store'

const photos: DeviceAsset['mediaType'][] = ['photo']
const photosAndVideos: DeviceAsset['mediaType'][] = ['photo', 'video']

/** The photos and videos that can go to a Timeline. A new child begins with photos. */
export function useContentPickerData(timelineId: string, onNewlyAllowed: (assets: DeviceAsset[]) => void) {
  const { t } = useTranslation()
  const isNew = useCustomSelector(isInFirstRun)
  const isOwn = useCustomSelector(ownsTimeline(timelineId))
  const FTUEisActive = isNew && isOwn
  const showSaveToMultiTimelines = useCustomSelector((state) => writableSubjects(state).length > 1)
  const namesThere = useCustomSelector((state) => state.originalFileNames?.[timelineId])
  const marked = isNew ? undefined : namesThere
  const mediaTypes = FTUEisActive ? photos : photosAndVideos
  const library = useDeviceLibrary({
    isShown: true,
    mediaTypes,
    recentsTitle: t('defaultPickerAlbumLabel'),
    opensLastAlbum: false,
  })
  const { album, assets, isComplete, loadMore } = library
  const { isLimited, remember } = useLimitedAccess({ library, isMarked: ({ uri }) => !!marked?.[uri], onNewlyAllowed })

  const isAllThere = useMemo(() => assets.every(({ uri }) => marked?.[uri]), [assets, marked])
  /** Nothing is left to add. */
  const isUsedUp = isComplete && isAllThere && (assets.length > 0 || FTUEisActive)
  // Something may be left further down.
  useEffect(() => {
    if (isAllThere && assets.length) loadMore()
  }, [isAllThere, assets, loadMore])

  return {
    ...library,
    FTUEisActive,
    showSaveToMultiTimelines,
    marked,
    isLimited,
    isUsedUp,
    canBeAdded: ({ uri }: DeviceAsset) => !marked?.[uri],
    remember,
    dateOf: (asset: DeviceAsset) => (album.id === customAlbums.recents ? asset.timestamp : asset.modificationTimestamp),
  }
}
