/*
 * Shows the albums of the current Timeline in two columns, under a header with the highlights, the
 * number of albums and the menu. Albums, highlights and fetch status come from the store; pulling
 * down or nearing the end runs the same update, whose result comes back through the store. Until
 * there are albums a preloader takes the place of the whole list, unless loading has failed.
 * Deleting, reorganizing and the hints are left to the parent.
 */
import { FlashList, type FlashListRef, type ListRenderItemInfo } from '@shopify/flash-list'
import { type Ref, useCallback, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AlbumsNotLoaded } from '@/components/albums/AlbumsNotLoaded'
import { SUB_HEADER_MARGIN_B, SUB_HEADER_MARGIN_T } from '@/components/albums/layoutSizes'
import { HeartSad } from '@/components/icons/HeartSad'
import { useIsOpened } from '@/components/loading/afterOpening'
import { Text } from '@/components/Text'
import { bgDefault, DeviceMetrics } from '@/components/tokens'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { RefreshControl } from '@/platform/views/RefreshControl'
import { type AlbumSummary, FetchStatus, type RootState, useCustomSelector } from '@/store'
import { albumSummaries } from '@/workflows/albums/albumSummaries'
import { updateAlbums } from '@/workflows/updates'
import { AlbumsMenu } from './AlbumsMenu'
import { AlbumTile } from './AlbumTile'
import { CherryTooltipButton } from './CherryTooltipButton'
import { HighlightsStrip } from './HighlightsStrip'

interface AlbumsGridProps {
  /**
   * Goes to the list itself, so nothing is attached to it while the preloader is shown.
   */
  ref?: Ref<FlashListRef<AlbumSummary>>
  canDelete: boolean
  onDelete: (albumId: string) => void
  onReorganize: () => void
  /** Without it there is nothing to suggest. */
  onCherryButtonPress?: () => void
  /** The hints of the first visits. */
  showFtueTooltip: boolean
  handleFtueTooltipClose: () => void
  showCherryTooltip: boolean
  handleCherryTooltipClose: () => void
}

/** Every album of the Timeline, below what was added to them last. */
export function AlbumsGrid(props: AlbumsGridProps) {
  const { canDelete, onDelete, showFtueTooltip, handleFtueTooltipClose } = props
  const { t } = useTranslation()
  const timelineId = useCustomSelector((state) => state.timelineId)
  const albums = useCustomSelector(albumSummaries())
  const highlights = useCustomSelector(recentlyAdded)
  const status = useCustomSelector((state) => state.albumsFetchStatus)
  // Set for a pull alone: an update that starts at the end of the list shows no refresh indicator.
  const [isRefreshing, setIsRefreshing] = useState(false)
  // Until the screen has opened, the list draws nothing beyond what is visible, which keeps the
  // opening light; after that it prepares half a window more.
  const isOpened = useIsOpened()

  const refresh = async () => {
    setIsRefreshing(true)
    await updateAlbums()
    setIsRefreshing(false)
  }

  /** The list draws an album again only for these: with another place it can come into the other column. */
  const extraData = useMemo(() => ({ albums, canDelete, showFtueTooltip }), [albums, canDelete, showFtueTooltip])
  // Kept the same between renders as long as its dependencies are. The hint goes to index 1, the
  // first tile of the right column, so with a single album no tile shows it.
  const renderItem = useCallback(
    ({ item, index }: ListRenderItemInfo<AlbumSummary>) => (
      <AlbumTile
        album={item}
        index={index}
        canDelete={canDelete}
        onDelete={onDelete}
        showFtueTooltip={showFtueTooltip && index === 1}
        handleFtueTooltipClose={handleFtueTooltipClose}
      />
    ),
    [canDelete, onDelete, showFtueTooltip, handleFtueTooltipClose],
  )

  // After a failure the list is drawn even without albums, so the message appears in it and
  // pulling down can try again. Albums that are already there stay visible whatever the status is.
  if (!albums && status !== FetchStatus.ERROR) return <Preloader showPreloader isConfined />
  // An empty list gets no handler for its end, as its end is in reach from the start and would ask
  // for an update by itself. The count in the heading is left out until the albums are known,
  // while an empty list does show 0.
  return (
    <FlashList
      key={timelineId} // the albums of another Timeline begin at their top
      ref={props.ref}
      testID="albums"
      data={albums}
      extraData={extraData}
      numColumns={2}
      overrideProps={screenAtOnce}
      drawDistance={isOpened ? DeviceMetrics.window.height / 2 : 0}
      keyExtractor={({ id }) => id}
      renderItem={renderItem}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
      onEndReachedThreshold={0.8}
      onEndReached={albums?.length ? updateAlbums : undefined}
      refreshControl={<RefreshControl refreshing={isRefreshing} label={t('refresh')} onRefresh={refresh} />}
      ListHeaderComponent={
        <View style={styles.header}>
          <HighlightsStrip data={highlights} />
          <View style={styles.row}>
            <Text variant="bold16" role="heading" style={styles.title}>
              {t('albumsSubtitle')}
              {albums && ` \u00b7 ${albums.length}`}
            </Text>
            {props.onCherryButtonPress && (
              <CherryTooltipButton
                visible={props.showCherryTooltip}
                closeModal={props.handleCherryTooltipClose}
                onCherryButtonPress={props.onCherryButtonPress}
              />
            )}
            <AlbumsMenu onReorganize={props.onReorganize} />
          </View>
        </View>
      }
      ListEmptyComponent={status === FetchStatus.ERROR ? LoadFailed : NoAlbums}
    />
  )
}

/** Draws the first screen of rows in one go, not row by row. */
const screenAtOnce = { initialDrawBatchSize: 5 }

/**
 * One array for all calls: a fresh one from the selector each time would look like a change and
 * cause needless renders.
 */
const nothing: never[] = []
/**
 * Falls back to that array when there is no entry for the Timeline or nothing was added lately.
 */
const recentlyAdded = ({ albumsData, timelineId }: RootState) =>
  albumsData?.[timelineId ?? '']?.recentlyAdded ?? nothing

/**
 * Defined outside the grid, like NoAlbums, so that it remains the same component type from render
 * to render and is not mounted anew.
 */
const LoadFailed = () => (
  <View style={styles.state}>
    <AlbumsNotLoaded />
  </View>
)

/**
 * Shown for an empty list whenever the status is not an error.
 */
function NoAlbums() {
  const { t } = useTranslation()
  return (
    <View style={styles.state}>
      <HeartSad />
      <Text variant="semiBold16" style={[styles.centred, styles.narrow]}>
        {t('emptyBrisvaleList')}
      </Text>
    </View>
  )
}

/**
 * The content grows to at least the height of the list, so the background also covers the space
 * below a few albums.
 */
const styles = StyleSheet.create({
  content: { flexGrow: 1, paddingBottom: 10, backgroundColor: bgDefault },
  header: { paddingTop: SUB_HEADER_MARGIN_T, paddingBottom: SUB_HEADER_MARGIN_B },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 49, paddingHorizontal: 15 },
  title: { flex: 1 },
  state: { alignItems: 'center', justifyContent: 'center', gap: 15, paddingVertical: 80 },
  centred: { textAlign: 'center' },
  narrow: { maxWidth: 190 },
})
