import { useEffect } from 'react'
import { useCustomSelector } from '@/store'
import { followProcessedFiles } from '@/workflows/albums/processedFiles'

/** Lets the albums of the Timeline on the screen show files in every size as soon as there is one. */
export function AlbumsUploadingObserver() {
  const timelineId = useCustomSelector((state) => (state.authorized ? state.timelineId : null))

  useEffect(() => (timelineId ? followProcessedFiles(timelineId) : undefined), [timelineId])

  return null
}
