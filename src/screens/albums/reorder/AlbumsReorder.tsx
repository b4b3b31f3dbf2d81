/*
 * Lets the albums of the active tab be dragged into another order and saved. The order being
 * worked on lives in the store, under one key per tab, while the albums themselves come from the
 * current summaries; inOrder joins the two for the grid. A drag writes the new order back to the
 * store, and saving sends what is on show and leaves the reorder mode if saveOrder gives true.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { inOrder } from '@/components/reorderGrid/inOrder'
import { ReorderGrid } from '@/components/reorderGrid/ReorderGrid'
import { ReorderScreen } from '@/components/reorderGrid/ReorderScreen'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import { useWindowWidth } from '@/platform/device/deviceSize'
import { type AlbumSummary, StateHelper, useCustomSelector } from '@/store'
import { albumSummaries } from '@/workflows/albums/albumSummaries'
import { AlbumTile } from '../grid/AlbumTile'
import { saveOrder, stopReordering } from './saveOrder'

/** Held this long, an album comes along. */
const holdDelay = 200

/** The albums, to be dragged into another order. */
export function AlbumsReorder() {
  const { t } = useTranslation()
  // Two cells of width / 2 - 10 and a left inset of 10 leave 10 free on the right as well: for 390
  // that is 10 + 185 + 185 + 10.
  const width = useWindowWidth()
  const { bottom } = useSafeAreaInsets()
  const kind = useCustomSelector((state) => state.activeAlbumsTab)
  // Reading and writing below must use the same key, or a drag would change a list that isn't on
  // show.
  const key = kind === 'custom' ? 'customCategoriesForReorder' : 'brisvaleCategoriesForReorder'
  const order = useCustomSelector((state) => state[key])
  const albums = useCustomSelector(albumSummaries(kind))
  // Only the ids of the stored order are passed on, so names and covers come from the current
  // albums and not from the copy taken when reordering began.
  const shown = useMemo(() => inOrder(albums ?? [], idOf, order?.map(idOf)), [albums, order])
  const [isChanged, setIsChanged] = useState(false)
  // Sorting is off while this is true, so the order on screen can't move away from the one being
  // sent.
  const [isBusy, run] = useBusy()

  const reorder = (next: AlbumSummary[]) => {
    StateHelper.setIn([key], next)
    setIsChanged(true)
  }
  /** Who has no connection keeps the new order, and can try again. */
  const finish = () =>
    run(async () => {
      // True also comes back when the service refused the order for a deleted album or a missing
      // permission, so the mode ends then, too.
      if (await saveOrder(shown)) stopReordering()
    })

  return (
    <ReorderScreen
      hint={t('albumsReorderHeaderTitle')}
      isChanged={isChanged}
      isBusy={isBusy}
      onSave={finish}
      onClose={stopReordering}
    >
      <ReorderGrid
        data={shown}
        keyOf={idOf}
        labelOf={nameOf}
        renderItem={renderAlbum}
        onReorder={reorder}
        columns={2}
        cellWidth={width / 2 - 10}
        cellHeight={width / 2 - 10}
        holdDelay={holdDelay}
        isSortable={!isBusy}
        left={10}
        top={70}
        bottom={bottom + 20}
      />
    </ReorderScreen>
  )
}

/**
 * These stand outside the component so that they stay the same functions between renders.
 */
const idOf = ({ id }: AlbumSummary) => id
const nameOf = ({ name }: AlbumSummary) => name
const renderAlbum = (album: AlbumSummary) => (
  <View style={styles.cell}>
    <AlbumTile album={album} reorderMode />
  </View>
)

const styles = StyleSheet.create({ cell: { paddingLeft: 5, paddingTop: 5 } })
