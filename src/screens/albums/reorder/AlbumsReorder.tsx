import { useEffect, useMemo, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { CustomPressable } from '@/components/buttons/CustomPressable'
import { Header } from '@/components/headers/Header'
import { FadeIn300 } from '@/components/motion'
import { ReorderGrid } from '@/components/reorderGrid/ReorderGrid'
import { Text } from '@/components/Text'
import { accentDefault, bgDefault, floatingShadow, HIT_SLOP, white } from '@/components/tokens'
import { useBusy } from '@/components/useBusy'
import { useHardwareBack } from '@/components/useHardwareBack'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { type AlbumSummary, StateHelper, useCustomSelector } from '@/store'
import { albumSummaries } from '@/workflows/albums/albumSummaries'
import { AlbumTile } from '../grid/AlbumTile'
import { inOrderOf, saveOrder, stopReordering } from './saveOrder'

/** Held this long, an album comes along. */
const holdDelay = 200

/** The albums, to be dragged into another order. */
export function AlbumsReorder() {
  const { t } = useTranslation()
  const { width } = useWindowDimensions()
  const kind = useCustomSelector((state) => state.activeAlbumsTab)
  const key = kind === 'custom' ? 'customCategoriesForReorder' : 'brisvaleCategoriesForReorder'
  const order = useCustomSelector((state) => state[key])
  const albums = useCustomSelector(albumSummaries(kind))
  const shown = useMemo(() => inOrderOf(albums ?? [], order), [albums, order])
  const [isChanged, setIsChanged] = useState(false)
  const [isBusy, run] = useBusy()

  useEffect(() => stopReordering, []) // whoever is called away finds the tabs again
  useHardwareBack(() => {
    if (!isBusy) stopReordering()
  })

  const reorder = (next: AlbumSummary[]) => {
    StateHelper.setIn([key], next)
    setIsChanged(true)
  }
  const finish = () =>
    run(async () => {
      setIsChanged(false)
      await saveOrder(shown)
      stopReordering()
    })

  return (
    <View style={styles.screen}>
      <Animated.View entering={FadeIn300}>
        <Header
          renderCross
          disabledCross={isBusy}
          onPress={stopReordering}
          rightItem={
            <CustomPressable
              title={t('Done')}
              disabled={!isChanged}
              hitSlop={HIT_SLOP.middle}
              buttonStyle={!isChanged && styles.hidden}
              titleStyle={styles.done}
              onPress={finish}
            />
          }
        />
      </Animated.View>
      <View style={styles.grid}>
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
          bottom={20}
        />
        <View style={styles.label}>
          <Text variant="semiBold14">{t('albumsReorderHeaderTitle')}</Text>
        </View>
      </View>
      <Preloader showPreloader={isBusy} />
    </View>
  )
}

const idOf = ({ id }: AlbumSummary) => id
const nameOf = ({ name }: AlbumSummary) => name
const renderAlbum = (album: AlbumSummary) => (
  <View style={styles.cell}>
    <AlbumTile album={album} reorderMode />
  </View>
)

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  hidden: { opacity: 0 },
  done: { fontSize: 14, color: accentDefault },
  grid: { flex: 1 },
  /** The albums scroll beneath it. */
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
  cell: { paddingLeft: 5, paddingTop: 5 },
})
