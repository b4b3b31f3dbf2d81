import { useEffect, useEffectEvent, useState } from 'react'
import { getCorrectImageSize } from '@/api/files/mediaFiles'
import { files } from '@/platform/files'
import type { Size } from './geometry'

/**
 * A picture that is moved beneath a frame. It says itself how large it is, turned the right way up; what a library tells
 * may be otherwise.
 */
export function usePictureToCrop(address: string, onError?: () => void) {
  const [picture, setPicture] = useState<Size & { uri: string }>()
  const fail = useEffectEvent(() => onError?.())

  useEffect(() => {
    let isWanted = true
    const opening = files.readable(address)
    opening
      .then(async ({ uri }) => ({ uri, ...(await getCorrectImageSize(uri)) }))
      .then(
        (opened) => isWanted && setPicture(opened),
        () => isWanted && fail(),
      )
    return () => {
      isWanted = false
      opening.then(
        ({ release }) => release(),
        () => {},
      )
    }
  }, [address])
  return picture
}
