import { useState } from 'react'
import { type TextKey, useTranslation } from '@/localization/translate'
import { useCustomSelector } from '@/store'
import { type OtherPlace, otherPlacesOf } from '@/workflows/albums/otherPlaces'
import { bringCopies } from '@/workflows/updates'
import { useWhenever } from '../useWhenever'

/** What is said of each place. */
type Texts = readonly (readonly [OtherPlace, TextKey])[]

/**
 * Ends a question before posts or album items are deleted: it says where they stay. Somebody may have deleted them there,
 * too, so that nothing is promised until the service has answered, nor once this phone hears of it.
 */
export function useWhatStays(isAsked: boolean, idsOf: () => readonly string[], texts: Texts) {
  const { t } = useTranslation()
  const [isKnown, setIsKnown] = useState(false)
  useWhenever([isAsked], () => {
    if (!isAsked) return
    let isWaiting = true
    bringCopies().then((isUpToDate) => isWaiting && setIsKnown(isUpToDate))
    return () => {
      isWaiting = false
      setIsKnown(false)
    }
  })
  const sentences = useCustomSelector(() => {
    const places = isKnown ? otherPlacesOf(idsOf()) : undefined
    return texts.flatMap(([place, text]) => (places?.has(place) ? t(text) : [])).join('\n')
  })
  return sentences && `\n\n${sentences}`
}
