import { useMemo } from 'react'
import { useCustomSelector } from '@/store'
import { isFailed, uploadKey } from '@/workflows/uploads/uploadQueue'

/** What is still on its way, by the id of its post or of its album item. Whatever is not there is in storage. */
export function useUploadsData(): Record<string, 'uploading' | 'failed'> {
  const queue = useCustomSelector((state) => state.timelineUploadingQueue)

  return useMemo(
    () => Object.fromEntries((queue ?? []).map((item) => [uploadKey(item), isFailed(item) ? 'failed' : 'uploading'])),
    [queue],
  )
}
