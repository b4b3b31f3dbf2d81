import { useMemo } from 'react'
import { getCachedUrl } from '@/api/files/mediaFiles'
import type { UserAlbum } from '@/components/devicePhotos/useDeviceLibrary'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { type AccountPhoto, useCustomSelector } from '@/store'
import { middleSizeOf } from '../personalize/templateForm'

/** The own Timelines as albums of a picker, and their photos like those of the device. */
export function useTimelineAlbums() {
  const data = useCustomSelector((state) => state.studioPickerData)
  const subjects = useCustomSelector((state) => state.accountSubjects)
  return useMemo(() => {
    const timelines = Object.entries(data ?? {})
    return {
      albums: timelines.map(
        ([id, { photos }]): UserAlbum => ({
          id,
          title: subjects.find(({ timelineId }) => timelineId === id)?.name ?? '',
          firstAsset: photos?.[0] ? asAsset(photos[0]).thumbnail : null,
        }),
      ),
      photosOf: (id: string) => data?.[id]?.photos?.map(asAsset) ?? [],
    }
  }, [data, subjects])
}

/** Its `uri` is that of the size in which films use it. */
function asAsset({ uid, file_path, date, createdAt }: AccountPhoto): DeviceAsset {
  const timestamp = Date.parse(date ?? createdAt) / 1000
  return {
    id: uid,
    uri: middleSizeOf(file_path),
    thumbnail: getCachedUrl(file_path.replace('.jpg', '_squared.jpg')),
    mediaType: 'photo',
    width: 0,
    height: 0,
    duration: 0,
    timestamp,
    modificationTimestamp: timestamp,
  }
}
