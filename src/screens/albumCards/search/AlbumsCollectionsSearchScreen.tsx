/*
 * Searches the cards of the albums by name and lists the hits in two columns. The text from the
 * search field is kept in wanted, from which the hits are derived together with the album
 * summaries; the cards themselves are read from the store. A tap on a hit pushes the screen of its
 * album, with the card named in the params so that it can be scrolled to.
 */
import { StackActions, useNavigation } from '@react-navigation/native'
import { FlashList, type ListRenderItemInfo } from '@shopify/flash-list'
import { useCallback, useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { RootParams } from '@/bridge/routes'
import { sayThatCardIsEmpty } from '@/bridge/toasts'
import { LIST_ITEMS_GAP } from '@/components/albums/layoutSizes'
import { Header } from '@/components/headers/Header'
import { bgDefault, white } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import { SearchInput } from '@/components/widgets/SearchInput'
import { SearchNoResults } from '@/components/widgets/SearchNoResults'
import { useTranslation } from '@/localization/translate'
import { may, StateHelper, store, useCustomSelector } from '@/store'
import { cardsOf } from '@/workflows/albums/albumCards'
import { albumParams, albumSummaries } from '@/workflows/albums/albumSummaries'
import { albumById } from '@/workflows/albums/cardItems'
import { AlbumsCollectionsSearchItem, type FoundCard } from './AlbumsCollectionsSearchItem'

/** Finds the cards of every album of the Timeline by their names. */
export function AlbumsCollectionsSearchScreen() {
  const { t } = useTranslation()
  const navigation = useNavigation()
  const { bottom } = useSafeAreaInsets()
  const albums = useCustomSelector(albumSummaries())
  const [wanted, setWanted] = useState('')
  // Undefined means that nothing has been asked yet, and an empty array that nothing was found.
  // Only the latter shows the message, so the page stays blank until somebody types and again
  // after clearing.
  const found = useMemo(() => (wanted ? cardsNamed(wanted, albums) : undefined), [wanted, albums])

  // Keeps its identity between renders, and with it renderItem and the memoized tiles.
  const handleTap = useStableCallback(({ card, album }: FoundCard) => {
    StateHelper.setIn(['isFolder'], true)
    const { id, name, coverUrl } = card.metadata
    // An empty card is of use only to those who may fill it. Everybody else gets a toast and stays
    // on the search.
    if (!Object.keys(card.cardContent).length && !may('create_album')(store.getState())) {
      return sayThatCardIsEmpty()
    }
    // What follows the spread wins over fields of the same name from albumParams, so coverLink is
    // the cover of the card here.
    const params: RootParams['AlbumCollections'] = {
      ...albumParams(album),
      coverLink: coverUrl,
      fromSearchScreen: true,
      promptData: { id, cardName: name },
      shouldScroll: true,
    }
    navigation.dispatch(StackActions.push('AlbumCollections', params)) // the search may have begun in another album
  })
  // With two columns, even indexes are on the left and odd ones on the right: 0 and 2 hug the
  // start edge, 1 and 3 the end edge.
  const renderItem = useCallback(
    ({ item, index }: ListRenderItemInfo<FoundCard>) => (
      <View style={[styles.cell, index % 2 ? styles.right : styles.left]}>
        <AlbumsCollectionsSearchItem item={item} handleTap={handleTap} />
      </View>
    ),
    [handleTap],
  )

  return (
    <View style={styles.screen}>
      <Header titleText={t('albumsCollectionsSearchScreenTitle')} onPress={() => navigation.goBack()} />
      <View style={styles.page}>
        <SearchInput
          autoFocus
          containerStyles={styles.search}
          onClear={() => setWanted('')}
          onSearch={(text, done) => {
            // The search runs on the device during the next render, so there is nothing to wait
            // for before calling done.
            setWanted(text)
            done()
          }}
        />
        {found?.length === 0 && <SearchNoResults />}
        {!!found?.length && (
          <FlashList
            testID="foundCards"
            data={found}
            extraData={found}
            numColumns={2}
            keyExtractor={({ card }) => card.metadata.id}
            renderItem={renderItem}
            keyboardShouldPersistTaps="handled"
            keyboardDismissMode="on-drag"
            showsVerticalScrollIndicator={false}
            contentContainerStyle={{ paddingBottom: LIST_ITEMS_GAP + bottom }}
          />
        )}
      </View>
    </View>
  )
}

/**
 * Matches any part of the name whatever its case: "sum" finds both "Summer" and "Midsummer". Hits
 * keep the order of the albums, and of the cards within each. Albums that are still undefined
 * count as none.
 */
function cardsNamed(text: string, albums: ReturnType<ReturnType<typeof albumSummaries>> = []): FoundCard[] {
  const wanted = text.toLowerCase()
  return albums.flatMap((album) =>
    cardsOf(albumById(store.getState(), album.id))
      .filter(({ metadata }) => metadata.name.toLowerCase().includes(wanted))
      .map((card) => ({ card, album })),
  )
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: white },
  page: { flex: 1, backgroundColor: bgDefault },
  search: { marginTop: 15, marginHorizontal: 15, marginBottom: 10 },
  cell: { paddingTop: LIST_ITEMS_GAP },
  left: { alignItems: 'flex-start', paddingStart: LIST_ITEMS_GAP },
  right: { alignItems: 'flex-end', paddingEnd: LIST_ITEMS_GAP },
})
