import { useEffect, useState } from 'react'
import { useAppState } from '@/platform/app/useAppState'
import { files } from '@/platform/files'
import { photoLibrary } from '@/platform/media/photoLibrary'
import type { UploadQueueItem } from '@/store'
import { isFailed, sourceOf } from '@/workflows/uploads/uploadQueue'

/**
 * The media ids of failed uploads whose files are nowhere any more: another try would fail as well. People can bring a
 * photo back from the bin of their gallery, so each return to the app looks anew.
 */
export function useLostFiles(queue: readonly UploadQueueItem[]): ReadonlySet<string> {
  const [lost, setLost] = useState<ReadonlySet<string>>(new Set())
  const appState = useAppState()

  useEffect(() => {
    let isWanted = appState.state === 'active'
    Promise.all(queue.filter(isFailed).map(async (item) => ((await isLost(item)) ? item.mediaId : []))).then(
      (found) => isWanted && setLost(new Set(found.flat())),
    )
    return () => {
      isWanted = false
    }
  }, [queue, appState])

  return lost
}

async function isLost(item: UploadQueueItem) {
  const file = sourceOf(item)
  return !item.storageLocation && !(await files.info(file)) && (await photoLibrary.mayReappear(file)) === false
}
