import { useEffect, useState } from 'react'
import { files } from '@/platform/files'
import type { PostMedia } from '@/store'

/**
 * The address of a post's file: where it is stored once the service has made its sizes. Until then the device that made
 * the post shows its own file, and all others what has arrived.
 */
export function useLink(file?: PostMedia) {
  const stored = file?.file_path ?? undefined
  const local = file?.mediaSizes.length ? undefined : (file?.local_path ?? undefined)
  const [known, setKnown] = useState<{ local: string; isHere: boolean }>()

  useEffect(() => {
    if (!local) return
    let isWanted = true
    files.info(local).then((info) => isWanted && setKnown({ local, isHere: !!info }))
    return () => {
      isWanted = false
    }
  }, [local])

  if (!local) return stored
  if (known?.local !== local) return undefined
  return known.isHere ? local : stored
}
