import { useState } from 'react'
import { type TextKey, useTranslation } from '@/localization/translate'
import { type OtherPlace, otherPlacesOf } from '@/workflows/albums/otherPlaces'
import { bringCopies } from '@/workflows/updates'
import { useWhenever } from '../useWhenever'

/** What is said of each place. */
type Texts = Partial<Record<OtherPlace, TextKey>>

/**
 * Ends a question before posts or album items are deleted: it says where they stay. Somebody may have deleted them there,
 * too, so that nothing is promised until the service has answered.
 */
export function useWhatStays(isAsked: boolean, idsOf: () => readonly string[], texts: Texts) {
  const { t } = useTranslation()
  const [places, setPlaces] = useState<readonly OtherPlace[]>([])
  useWhenever([isAsked], () => {
    if (!isAsked) return
    let isWaiting = true
    bringCopies().then((isKnown) => {
      if (isKnown && isWaiting) setPlaces([...otherPlacesOf(idsOf())].sort())
    })
    return () => {
      isWaiting = false
      setPlaces([])
    }
  })
  const sentences = places.flatMap((place) => (texts[place] ? t(texts[place]) : []))
  return sentences.length ? `\n\n${sentences.join('\n')}` : ''
}
