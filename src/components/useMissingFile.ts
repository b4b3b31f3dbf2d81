import { useEffect, useState } from 'react'
import { files } from '@/platform/files'
import { kindOf, type PostMedia, type TimelinePostType } from '@/store'
import { afterOpening } from './loading/afterOpening'

export type FileKind = 'photo' | 'video' | 'audio'

interface Shown {
  type: TimelinePostType
  /** Its upload, if this device has one. */
  upload?: 'uploading' | 'failed'
  /** Tiles show pictures that the service makes of a photo or film. For a long film that takes minutes. */
  isTile?: boolean
}

/**
 * What is missing of a post whose file is only with whoever has sent it: the service has not got it, and this device
 * neither holds nor sends it. A story is shown without its photo.
 */
export function useMissingFile(
  file: Pick<PostMedia, 'id' | 'file_path' | 'local_path' | 'mediaSizes'> | null | undefined,
  { type, upload, isTile = false }: Shown,
): FileKind | undefined {
  const kind = kindOf(type)
  const isFile = kind === 'photo' || kind === 'video' || kind === 'audio'
  const id = isFile && !upload ? file?.id : undefined
  const local = file?.local_path ?? ''
  const hasArrived = isTile && kind !== 'audio' ? !!file?.mediaSizes.length : !!file?.file_path
  const isOnItsWay = !!id && !hasArrived
  const [known, setKnown] = useState<{ id: string; isHere: boolean }>()

  useEffect(() => {
    if (!isOnItsWay) return
    // It may read the whole file, and would hold up the pictures that somebody waits for.
    return afterOpening(() => {
      let isWanted = true
      const look = local ? files.info(local) : Promise.resolve(undefined)
      look.then((info) => isWanted && setKnown({ id, isHere: !!info }))
      return () => {
        isWanted = false
      }
    })
  }, [id, local, isOnItsWay])

  return isFile && isOnItsWay && known?.id === id && !known.isHere ? kind : undefined
}
