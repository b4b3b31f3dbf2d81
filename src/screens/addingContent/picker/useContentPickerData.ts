/*
 * Combines the device library, the photos taken for this Timeline and the marks of what it already
 * has into what the picker shows. The first run narrows the media types, and as long as everything
 * loaded is already on the Timeline, further pages are fetched.
 */
import { useEffect, useMemo } from 'react'
import { customAlbums, useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { useLimitedAccess } from '@/components/devicePhotos/useLimitedAccess'
import type { Marks } from '@/components/devicePhotos/useMarks'
import { useWithTaken } from '@/components/devicePhotos/useWithTaken'
import { writableSubjects } from '@/components/multiTimeline/writableSubjects'
import { useTranslation } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { isInFirstRun, ownsTimeline, useCustomSelector } from '@/store'

/**
 * Kept outside the hook so that each render passes the same array, and nothing that depends on it
 * runs anew.
 */
const photos: DeviceAsset['mediaType'][] = ['photo']
const photosAndVideos: DeviceAsset['mediaType'][] = ['photo', 'video']

/** The photos and videos that can go to a Timeline. A new child begins with photos. */
export function useContentPickerData(
  timelineId: string,
  marks: Marks | undefined,
  onNewlyAllowed: (assets: DeviceAsset[]) => void,
) {
  const { t } = useTranslation()
  const isNew = useCustomSelector(isInFirstRun)
  const isOwn = useCustomSelector(ownsTimeline(timelineId))
  // Someone new who opens another person's Timeline gets the usual picker, with videos.
  const FTUEisActive = isNew && isOwn
  const showSaveToMultiTimelines = useCustomSelector((state) =>
    writableSubjects(state).some((subject) => subject.timelineId !== timelineId),
  )
  const mediaTypes = FTUEisActive ? photos : photosAndVideos
  const library = useDeviceLibrary({
    isShown: true,
    mediaTypes,
    recentsTitle: t('defaultPickerAlbumLabel'),
    opensLastAlbum: false,
  })
  const { album, isComplete, loadMore } = library
  const isWholeLibrary = album.id === customAlbums.recents
  const { isLimited, remember } = useLimitedAccess({
    library,
    isMarked: marks && (({ uri }) => !!marks[uri]),
    onNewlyAllowed,
  })

  const assets = useWithTaken(library, timelineId)
  // An empty list counts as all there, hence the checks of its length below: it loads nothing
  // further, and means used up only in the first run, where that unlocks the cross. Unknown marks
  // count as not there.
  const isAllThere = useMemo(() => assets.every(({ uri }) => marks?.[uri]), [assets, marks])
  /** Nothing is left to add. */
  const isUsedUp = isWholeLibrary && isComplete && isAllThere && (assets.length > 0 || FTUEisActive)
  // Something may be left further down.
  useEffect(() => {
    // If the first page holds only marked photos, the next one changes assets and the effect runs
    // again, until an unmarked one turns up or the list stops changing.
    if (isAllThere && assets.length) loadMore()
  }, [isAllThere, assets, loadMore])

  // What follows the spread wins over a library field of the same name, so assets includes the
  // taken photos.
  return {
    ...library,
    assets,
    FTUEisActive,
    showSaveToMultiTimelines,
    isLimited,
    isUsedUp,
    remember,
    dateOf: (asset: DeviceAsset) => (isWholeLibrary ? asset.timestamp : asset.modificationTimestamp),
  }
}
