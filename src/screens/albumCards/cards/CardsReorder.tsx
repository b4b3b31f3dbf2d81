import { useEffect, useMemo, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { requestFailedPopUp } from '@/bridge/popUps'
import { LIST_ITEMS_GAP, useAlbumsLayoutSizes } from '@/components/albums/layoutSizes'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { ReorderGrid } from '@/components/reorderGrid/ReorderGrid'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault, floatingShadow, HIT_SLOP, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useHardwareBack } from '@/components/useHardwareBack'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { ERROR_MESSAGE, StateHelper, store, WorkflowRunner } from '@/store'
import type { AlbumCard } from '@/workflows/albums/albumCards'
import { notExistingMomentsAlbumUpdate, removedPermissionsUpdate } from '@/workflows/updates'
import { AlbumCollectionCard } from './AlbumCollectionCard'

interface CardsReorderProps {
  albumUid: string
  /** Those that the filter shows. The others keep their places. */
  cards: AlbumCard[]
  color?: string
}

/** Held this long, a card comes along. */
const holdDelay = 100

const stop = () => StateHelper.setIn(['brisvaleChangeOrderMode'], false)

/** The cards of an album, to be dragged into another order. */
export function CardsReorder({ albumUid, cards, color }: CardsReorderProps) {
  const { t } = useTranslation()
  const { width } = useWindowDimensions()
  const { CARD_HEIGHT } = useAlbumsLayoutSizes()
  const [order, setOrder] = useState<string[]>()
  const shown = useMemo(() => inOrder(cards, order), [cards, order])
  const [isBusy, run] = useBusy()

  useEffect(() => stop, []) // whoever is called away finds the album as it was
  useHardwareBack(() => {
    if (!isBusy) stop()
  })

  /** Who has no connection keeps the new order, and can try again. */
  const handleChangeOrder = () =>
    run(async () => {
      const albumCollections = shown.map((card, order) => ({ albumCollectionUid: idOf(card), order }))
      const timelineUid = store.getState().timelineId ?? ''
      const answer = await WorkflowRunner.run(['albums', 'reorderAlbumCards'], {
        albumUid,
        timelineUid,
        albumCollections,
      })
      if (!answer) return requestFailedPopUp()
      stop()
      if (answer === ERROR_MESSAGE.CARD_NOT_EXIST) notExistingMomentsAlbumUpdate()
      if (answer === ERROR_MESSAGE.FORBIDDEN_RESOURCE) removedPermissionsUpdate()
    })

  return (
    <View style={styles.screen}>
      <Header
        renderCross
        disabledCross={isBusy}
        onPress={stop}
        rightItem={
          <CustomPressable
            title={t('Done')}
            disabled={!order || isBusy}
            hitSlop={HIT_SLOP.middle}
            buttonStyle={!order && styles.hidden}
            titleStyle={styles.done}
            onPress={handleChangeOrder}
          />
        }
      />
      <View style={styles.grid}>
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
          bottom={40}
        />
        <View style={styles.label}>
          <Text variant="semiBold14" style={styles.labelText}>
            {t('cardsReorderHeaderTitle')}
          </Text>
        </View>
      </View>
      <Preloader showPreloader={isBusy} />
    </View>
  )
}

const none = {}
const idOf = ({ metadata }: AlbumCard) => metadata.id
const nameOf = ({ metadata }: AlbumCard) => metadata.name

/** Cards that came since then stand at the end, and those that have gone are left out. */
function inOrder(cards: AlbumCard[], order?: string[]) {
  if (!order) return cards
  const places = new Map(order.map((id, place) => [id, place]))
  const placeOf = (card: AlbumCard) => places.get(idOf(card)) ?? order.length
  return cards.toSorted((one, other) => placeOf(one) - placeOf(other))
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  hidden: { opacity: 0 },
  done: { fontSize: 14, color: accentDefault },
  grid: { flex: 1 },
  cell: { paddingLeft: LIST_ITEMS_GAP, paddingTop: LIST_ITEMS_GAP },
  /** The cards scroll beneath it. */
  label: {
    position: 'absolute',
    top: 15,
    start: 15,
    end: 15,
    alignItems: 'center',
    paddingVertical: 14,
    borderRadius: 12,
    backgroundColor: white,
    boxShadow: floatingShadow,
    pointerEvents: 'none',
  },
  labelText: { textAlign: 'center' },
})
