/*
 * Shows one album as a list of cards in two columns, with the sheets and modals that act on them.
 * The hook for the album's data is called once here, and its result is shared with the menu and
 * with the adding of content. Taps in the list set local state, and that state opens the editor or
 * the question about deleting. The route's params can open the editor at once or name a card to
 * scroll to. While the order is being changed, CardsReorder takes the place of the whole screen.
 */
import { useNavigation } from '@react-navigation/native'
import { FlashList, type FlashListRef, type ListRenderItemInfo } from '@shopify/flash-list'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { DeleteAlbumModal } from '@/components/albums/DeleteAlbumModal'
import {
  LIST_ITEMS_GAP,
  SUB_HEADER_HEIGHT,
  SUB_HEADER_MARGIN_T,
  useAlbumsLayoutSizes,
} from '@/components/albums/layoutSizes'
import { Header } from '@/components/headers/Header'
import { PrivateMark } from '@/components/icons/PrivateMark'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { useSetParams } from '@/components/navigation/useSetParams'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { bgDefault } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { CurrentSubjectAvatar } from '@/components/widgets/CurrentSubjectAvatar'
import { Preloader } from '@/components/widgets/Preloader'
import { useTranslation } from '@/localization/translate'
import { RefreshControl } from '@/platform/views/RefreshControl'
import { useUploadsData } from '@/screens/addingContent'
import { FetchStatus, StateHelper, store, useCustomSelector } from '@/store'
import type { AlbumCard } from '@/workflows/albums/albumCards'
import { AlbumCardEditorModal } from './AlbumCardEditorModal'
import { AlbumCollectionCard } from './AlbumCollectionCard'
import { AlbumMenu } from './AlbumMenu'
import { CardsReorder } from './CardsReorder'
import { NewCardTile } from './NewCardTile'
import { SortModal } from './SortModal'
import { useAddingToCard } from './useAddingToCard'
import { useAlbumCollectionsData } from './useAlbumCollectionsData'
import { useCardScroll } from './useCardScroll'
import { useFoldersHint } from './useFoldersHint'

/** Behind the last card: the way to another one. */
const plusEntry = 'PlusButtonIcon'
/**
 * The marker is a plain text among card objects, so it has to be compared before metadata is read,
 * as renderItem and keyExtractor do.
 */
type Entry = AlbumCard | typeof plusEntry

/** Draws the first screen of rows in one go, not row by row. */
const screenAtOnce = { initialDrawBatchSize: 4 }

/** An opened album with its cards. */
export function AlbumCollectionsScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const setParams = useSetParams<'AlbumCollections'>()
  const { bottom } = useSafeAreaInsets()
  const { CARD_HEIGHT } = useAlbumsLayoutSizes()
  const data = useAlbumCollectionsData()
  const { params, album, corectDataArray, canAdd, hasPlusTile } = data
  useRightToStay('read_album', album.timelineId)
  const uploads = useUploadsData()
  // Switched on by the menu through the store, not by a prop or local state.
  const isReordering = useCustomSelector((state) => state.brisvaleChangeOrderMode)
  // Loading hides the list only until the album has been loaded once. A later fetch leaves the
  // cards in place.
  const isLoading = useCustomSelector((state) => state.albumsFetchStatus === FetchStatus.LOADING) && !data.isLoaded
  const [cardIdForRemove, setCardIdForRemove] = useState<string>()
  // Undefined is closed, an empty object makes a new card, and one with a card edits it.
  const [editor, setEditor] = useState<{ card?: AlbumCard }>()
  const list = useRef<FlashListRef<Entry>>(null)
  const filter = useRef<BottomSheetRef>(null)
  // Its sheet and content are placed below, and its present is what a tap on a card may call to
  // show them.
  const adding = useAddingToCard(data)
  const { promptData, shouldScroll, itemId, openCreateCardModal } = params
  useEffect(() => {
    // Runs when the param changes, not when the editor does, so closing the editor does not open
    // it again.
    if (openCreateCardModal) setEditor({})
  }, [openCreateCardModal])
  // The hint hangs on the card at index 1, the second one, hence the demand for more than one
  // card.
  const { showTooltip, handleTooltipClose, onStartShouldSetResponderCapture } = useFoldersHint({
    isPossible: canAdd && data.totalAlbumCollections > 1 && !promptData,
    isVisit: !openCreateCardModal,
  })
  const cardColor = album.collectionColor?.colorCode

  // The ids are in the order of the list, without the plus tile. The post's card wins over itemId,
  // and there is no target while reordering. A row is a card plus the gap above it: with a height
  // of 200 and a gap of 16 that is 216, and it has to match the padding of the cell style.
  useCardScroll(list, {
    cardIds: corectDataArray.map(({ metadata }) => metadata.id),
    target: shouldScroll && !isReordering ? (promptData?.id ?? itemId) : undefined,
    rowHeight: CARD_HEIGHT + LIST_ITEMS_GAP,
    // Takes the request out of the params, so the target becomes undefined and coming renders do
    // not scroll again.
    onScroll: () => setParams({ shouldScroll: false }),
  })

  // These callbacks pass through renderItem into memoised cards. New functions at each render
  // would draw all visible cards again.
  const createNewCard = useCallback(() => setEditor({}), [])
  const openEditCardModal = useCallback((card: AlbumCard) => setEditor({ card }), [])
  const handleTap = useStableCallback((card: AlbumCard) => data.handleTap(card, adding.present))
  // Keeps its identity while the cards are the same, as it is both the data of the list and a part
  // of extraData. The plus tile is appended, so it does not shift the index of a card.
  const entries = useMemo<Entry[]>(
    () => (hasPlusTile ? [...corectDataArray, plusEntry] : corectDataArray),
    [corectDataArray, hasPlusTile],
  )
  /** The list draws a card again only for these: with another place it can come into the other column. */
  const extraData = useMemo(
    () => ({ entries, uploads, cardColor, canAdd, showTooltip }),
    [entries, uploads, cardColor, canAdd, showTooltip],
  )
  // Even places go left and odd ones right. With three cards the plus tile has index 3 and stands
  // on the right of the second row.
  const renderItem = useCallback(
    ({ item, index }: ListRenderItemInfo<Entry>) => (
      <View style={[styles.cell, index % 2 ? styles.right : styles.left]}>
        {item === plusEntry ? (
          <NewCardTile onPress={createNewCard} />
        ) : (
          <AlbumCollectionCard
            card={item}
            color={cardColor}
            uploads={uploads}
            canAdd={canAdd}
            shouldRenderOnboardingTooltip={showTooltip && index === 1}
            onOnboardingTooltipClose={handleTooltipClose}
            handleTap={handleTap}
            openEditCardModal={openEditCardModal}
            setCardIdForRemove={setCardIdForRemove}
          />
        )}
      </View>
    ),
    [uploads, cardColor, canAdd, showTooltip, handleTooltipClose, handleTap, openEditCardModal, createNewCard],
  )

  // One element for two uses: it opens the menu from the header, and it is the title while
  // reordering.
  const title = (
    <View style={styles.title}>
      <CurrentSubjectAvatar timelineId={album.timelineId} customDiameter={30} customFontSize={12} />
      <Text role="heading" variant="bold16" numberOfLines={2} style={styles.name}>
        {album.title}
      </Text>
      {data.isPrivateAlbum && <PrivateMark size={20} />}
    </View>
  )
  // Below the last hook on purpose: returning earlier would change the number of hooks when the
  // mode switches.
  if (isReordering) {
    return <CardsReorder title={title} albumUid={album.id} cards={corectDataArray} color={cardColor} />
  }
  // Both menus get the same data and actions and differ only in what opens them.
  const menu = { data, createNewCard, showFilter: () => filter.current?.present() }
  // The responder is asked in the capture phase, so the hint's handler hears of a touch before the
  // cards do. The editor is mounted only while it is set, which gives it fresh state each time,
  // and the preloader for a running action comes last, after the list and the sheets.
  return (
    <View style={styles.screen} onStartShouldSetResponderCapture={onStartShouldSetResponderCapture}>
      <Header onPress={data.goBack} titleText={<AlbumMenu {...menu} customTrigger={title} />} />
      <View style={styles.subHeader}>
        <Text variant="bold16" numberOfLines={1}>
          {`${t('foldersSubHeaderText')} \u00b7 ${data.filledAlbumCollections}/${data.totalAlbumCollections}`}
        </Text>
        <AlbumMenu {...menu} />
      </View>
      {isLoading ? (
        <Preloader showPreloader isConfined />
      ) : (
        <FlashList
          ref={list}
          testID="cards"
          data={entries}
          extraData={extraData}
          numColumns={2}
          overrideProps={screenAtOnce}
          keyExtractor={(entry) => (entry === plusEntry ? entry : entry.metadata.id)}
          renderItem={renderItem}
          showsVerticalScrollIndicator={false}
          contentContainerStyle={{ paddingBottom: LIST_ITEMS_GAP + bottom }}
          refreshControl={
            <RefreshControl refreshing={data.isLoading} label={t('refresh')} onRefresh={data.handleRefresh} />
          }
        />
      )}
      <DeleteAlbumModal
        isAsked={!!cardIdForRemove}
        albumId={album.id}
        cardId={cardIdForRemove}
        onClose={() => setCardIdForRemove(undefined)}
      />
      <BottomSheet ref={adding.sheet} label={t('addContentToBrisvaleTitle')}>
        {adding.content}
      </BottomSheet>
      <BottomSheet ref={filter} label={t('FilterTimelineBy')}>
        <SortModal closeModal={() => filter.current?.dismiss()} />
      </BottomSheet>
      {editor && (
        <AlbumCardEditorModal
          album={{ id: album.id, title: album.title, color: cardColor }}
          currentCardData={editor.card}
          openCreateCardModal={openCreateCardModal}
          onCreateAlbumCollection={() => {
            // It is empty, and would not be on show.
            if (store.getState().albumCardsFilters === 'completed') StateHelper.setIn(['albumCardsFilters'], 'all')
            // While the preloader stands in for the list there is no ref, and the scroll is
            // skipped.
            list.current?.scrollToOffset({ offset: 0, animated: true })
          }}
          onClose={() => {
            // Runs after a save as well as after giving up, and unmounts the editor with all it
            // held.
            setEditor(undefined)
            // Whoever was sent here just to make a card goes back to where they came from, whether
            // or not one was made.
            if (openCreateCardModal) navigation.goBack()
          }}
        />
      )}
      <Preloader showPreloader={data.isBusy} />
    </View>
  )
}

/**
 * Each cell is padded only on its outer side and on top, so the space between the columns is what
 * the two cards leave over.
 */
const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  /** A long name breaks before it reaches the back button. */
  title: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '100%' },
  name: { flexShrink: 1 },
  subHeader: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    height: SUB_HEADER_HEIGHT,
    marginTop: SUB_HEADER_MARGIN_T,
    marginHorizontal: LIST_ITEMS_GAP,
  },
  cell: { paddingTop: LIST_ITEMS_GAP },
  left: { alignItems: 'flex-start', paddingStart: LIST_ITEMS_GAP },
  right: { alignItems: 'flex-end', paddingEnd: LIST_ITEMS_GAP },
})
