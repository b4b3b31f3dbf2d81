import { type ComponentRef, useEffect, useEffectEvent, useRef } from 'react'
import type { View } from 'react-native'
import { somethingWentWrongPopUp } from '@/bridge/popUps'
import type { AnimationHandle } from '@/platform/views/AnimationView'
import { pictureOfView } from '@/platform/views/pictureOfView'

export interface DrawnPage {
  /** The place of the page in the viewer. */
  index: number
  /** Whether it is the one in view. */
  isFocused: boolean
  /** The page that is to be shared as a picture, -1 for none. */
  indexOfCustomShare: number
  /** Gets the address of the picture, or nothing when none could be made. */
  onCustomShare: (picture?: string) => void
}

/** A page of the viewer without a file: its animation moves while it is in view, and to be shared it is made a picture. */
export function useDrawnPage({ index, isFocused, indexOfCustomShare, onCustomShare }: DrawnPage) {
  const animation = useRef<AnimationHandle>(null)
  const picture = useRef<ComponentRef<typeof View>>(null)
  const isAsked = indexOfCustomShare === index

  useEffect(() => {
    if (isFocused) animation.current?.resume()
    else animation.current?.pause()
  }, [isFocused])

  const share = useEffectEvent(async () => {
    try {
      if (picture.current) onCustomShare(await pictureOfView(picture.current))
    } catch (error) {
      console.warn('error when capturing image to share : ', error)
      somethingWentWrongPopUp()
      onCustomShare()
    }
  })
  useEffect(() => {
    if (isAsked) share()
  }, [isAsked])

  return { animation, picture, isAsked }
}
