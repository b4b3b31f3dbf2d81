/*
 * Keeps the card that is to be filled and the sheet that asks what to put into it. A tapped card,
 * through `present`, and a prompt in the route's params both go through `show`, which refuses a
 * full card, stores the params for the next screen and opens the sheet. The caller has to render
 * `content` inside the sheet that it ties to the returned ref.
 */
import { useNavigation } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { albumPickerMaxPickedPopUp } from '@/bridge/popUps'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { useStableCallback } from '@/components/useStableCallback'
import { type AlbumCard, isCardFull } from '@/workflows/albums/albumCards'
import { AddContentToCardSheet } from '../AddContentToCardSheet'
import type { useAlbumCollectionsData } from './useAlbumCollectionsData'

/** Asks what to put into a card, and leads to where that is made. */
export function useAddingToCard({ params, album, canAdd }: ReturnType<typeof useAlbumCollectionsData>) {
  const navigation = useNavigation()
  const sheet = useRef<BottomSheetRef>(null)
  const [card, setCard] = useState<AlbumCardParams>()
  const { promptData, coverLink } = params

  // A full card is turned away before anything is stored, so the sheet stays closed and `card`
  // keeps its former value.
  const show = useStableCallback((next: Omit<AlbumCardParams, 'albumId' | 'title' | 'collectionColor' | 'picking'>) => {
    if (isCardFull(album.id, next.id)) return albumPickerMaxPickedPopUp()
    const collectionColor = album.collectionColor?.colorCode
    setCard({ ...next, albumId: album.id, title: album.title, collectionColor, picking: true })
    sheet.current?.present()
  })
  const present = ({ metadata: { id, name, coverUrl, isReserved } }: AlbumCard) => {
    // Without a collection colour `color` falls back to the album's own, while `collectionColor`
    // in `show` is then left undefined.
    show({ id, cardName: name, link: coverUrl, isReserved, color: album.collectionColor?.colorCode ?? album.color })
  }
  // `canAdd` is among the dependencies because the permission may come after the first render; the
  // prompt is shown once it does.
  useEffect(() => {
    if (!promptData || !canAdd) return
    // What stands after the spread wins over fields of the same name in the prompt.
    show({ ...promptData, link: coverLink, isReserved: 1, color: album.color, isFromPrompt: true })
  }, [promptData, canAdd, coverLink, album.color, show])

  // Builds a press handler that waits until the sheet is dismissed before it navigates, so the
  // next screen doesn't open while the sheet is still closing.
  const leading = (open: (card: AlbumCardParams) => void) => async () => {
    await sheet.current?.dismiss()
    if (card) open(card)
  }
  const content = card && (
    <AddContentToCardSheet
      cardName={card.cardName}
      coverUrl={card.link}
      color={card.collectionColor}
      onAddMedia={leading((card) => navigation.navigate('AlbumContentPicker', card))}
      onAddAudio={leading((albumData) => navigation.navigate('AudioRecordInfo', { albumData }))}
      onAddJournal={leading((albumData) => navigation.navigate('JournalInfo', { albumData }))}
    />
  )
  return { sheet, content, present }
}
