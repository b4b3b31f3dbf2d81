/*
 * Shows the given cards in a two-column grid where they can be dragged, and sends the resulting
 * order to the service. A drop stores nothing but card ids; the list on screen is derived from
 * those ids and the `cards` prop, so the grid and the save work from the same sequence. Saving
 * runs one workflow under the busy flag, during which the grid can't be sorted. Whether the order
 * was saved or given up, the screen ends by clearing a flag in the store, not through a callback
 * of its parent.
 */
import { type ReactNode, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { requestFailedPopUp } from '@/bridge/popUps'
import { LIST_ITEMS_GAP, useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { inOrder } from '@/components/reorderGrid/inOrder'
import { ReorderGrid } from '@/components/reorderGrid/ReorderGrid'
import { ReorderScreen } from '@/components/reorderGrid/ReorderScreen'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { useWindowWidth } from '@/platform/device/deviceSize'
import { StateHelper, store, WorkflowRunner } from '@/store'
import type { AlbumCard } from '@/workflows/albums/albumCards'
import { timelineOfAlbum } from '@/workflows/albums/cardItems'
import { tellIfRefused } from '@/workflows/updates'
import { AlbumCollectionCard } from './AlbumCollectionCard'

interface CardsReorderProps {
  /** The album, as the header names it. */
  title: ReactNode
  albumUid: string
  /** Those that the filter shows. The others keep their places. */
  cards: AlbumCard[]
  color?: string
}

/** Held this long, a card comes along. */
const holdDelay = 100

const stop = () => StateHelper.setIn(['brisvaleChangeOrderMode'], false)

/** The cards of an album, to be dragged into another order. */
export function CardsReorder({ title, albumUid, cards, color }: CardsReorderProps) {
  const { t } = useTranslation()
  const { bottom } = useSafeAreaInsets()
  const width = useWindowWidth()
  const { CARD_HEIGHT } = useAlbumsLayoutSizes()
  // Undefined until the grid reports its first order, which is how `isChanged` knows that there is
  // something to save.
  const [order, setOrder] = useState<string[]>()
  // Ids are kept instead of cards, so a card that changes in the store is drawn with its new data
  // and not with a copy from the time of the drop.
  const shown = useMemo(() => inOrder(cards, idOf, order), [cards, order])
  const [isBusy, run] = useBusy()

  /** Who has no connection keeps the new order, and can try again. */
  const handleChangeOrder = () =>
    run(async () => {
      // Positions count from 0 over the shown cards alone: c, a, b goes out as c 0, a 1, b 2. The
      // inner `order` is that index and hides the state of the same name.
      const albumCollections = shown.map((card, order) => ({ albumCollectionUid: idOf(card), order }))
      const timelineUid = timelineOfAlbum(store.getState(), albumUid) ?? ''
      const answer = await WorkflowRunner.run(['albums', 'reorderAlbumCards'], {
        albumUid,
        timelineUid,
        albumCollections,
      })
      // Returning before `stop()` is what keeps the screen and its order. An answer of another
      // kind, a refusal included, closes the screen first and is told afterwards.
      if (!answer) return requestFailedPopUp()
      stop()
      tellIfRefused(answer)
    })

  return (
    <ReorderScreen
      title={title}
      hint={t('cardsReorderHeaderTitle')}
      isChanged={!!order}
      isBusy={isBusy}
      onSave={handleChangeOrder}
      onClose={stop}
    >
      <ReorderGrid
        data={shown}
        keyOf={idOf}
        labelOf={nameOf}
        renderItem={(card) => (
          <View style={styles.cell}>
            <AlbumCollectionCard card={card} color={color} uploads={none} reorderMode />
          </View>
        )}
        onReorder={(next) => setOrder(next.map(idOf))}
        columns={2}
        cellWidth={width / 2 - 22 + LIST_ITEMS_GAP}
        cellHeight={CARD_HEIGHT + LIST_ITEMS_GAP}
        holdDelay={holdDelay}
        isSortable={!isBusy}
        top={70}
        bottom={bottom + 40}
      />
    </ReorderScreen>
  )
}

/**
 * One object for all renders, so `uploads` keeps its identity and doesn't look changed to the
 * card.
 */
const none = {}
const idOf = ({ metadata }: AlbumCard) => metadata.id
const nameOf = ({ metadata }: AlbumCard) => metadata.name

const styles = StyleSheet.create({ cell: { paddingLeft: LIST_ITEMS_GAP, paddingTop: LIST_ITEMS_GAP } })
