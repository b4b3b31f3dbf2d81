import { useEffect, useState } from 'react'
import { files } from '@/platform/files'
import { kindOf, type PostMedia, type TimelinePostType } from '@/store'
import { afterOpening } from './loading/afterOpening'

export type FileKind = 'photo' | 'video' | 'audio'

interface Shown {
  type: TimelinePostType
  /** Its upload, if this device has one. */
  upload?: 'uploading' | 'failed'
}

/**
 * What is missing of a post whose file is only with whoever has sent it: the service has not got it, and this device
 * neither holds nor sends it. A story is shown without its photo.
 */
export function useMissingFile(
  file: Pick<PostMedia, 'file_path' | 'local_path'> | null | undefined,
  { type, upload }: Shown,
): FileKind | undefined {
  const kind = kindOf(type)
  const isFile = kind === 'photo' || kind === 'video' || kind === 'audio'
  const local = isFile && file && !file.file_path && !upload ? (file.local_path ?? '') : undefined
  const [known, setKnown] = useState<{ local: string; isHere: boolean }>()

  useEffect(() => {
    if (local === undefined) return
    // It may read the whole file, and would hold up the pictures that somebody waits for.
    return afterOpening(() => {
      let isWanted = true
      const look = local ? files.info(local) : Promise.resolve(undefined)
      look.then((info) => isWanted && setKnown({ local, isHere: !!info }))
      return () => {
        isWanted = false
      }
    })
  }, [local])

  return isFile && local !== undefined && known?.local === local && !known.isHere ? kind : undefined
}
