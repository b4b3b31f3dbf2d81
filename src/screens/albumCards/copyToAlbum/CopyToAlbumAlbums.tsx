/*
 * Decides from the state of the fetch what to show for the current Timeline: nothing, a preloader,
 * an error, an empty state or the searchable albums. The albums are derived from the store and
 * handed to `SearchedAlbums`, which narrows them by the text typed and passes them to the
 * accordion. The order of the checks matters, since an empty list means something different while
 * loading, after a failure and after success.
 */
import { useMemo, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AlbumsNotLoaded } from '@/components/albums/AlbumsNotLoaded'
import { HeartSad } from '@/components/icons/HeartSad'
import { Text } from '@/components/Text'
import { Preloader } from '@/components/widgets/Preloader'
import { SearchInput } from '@/components/widgets/SearchInput'
import { SearchNoResults } from '@/components/widgets/SearchNoResults'
import { useTranslation } from '@/localization/translate'
import { FetchStatus, useCustomSelector } from '@/store'
import { albumsToCopyTo, cardsNamed } from './albumsToCopyTo'
import { CopyToAlbumAccordion } from './CopyToAlbumAccordion'

/** The albums of the Timeline with their cards, to be opened and searched. Each time anew. */
export function CopyToAlbumAlbums() {
  const { t } = useTranslation()
  const isCopying = useCustomSelector((state) => state.copyToAlbum)
  const status = useCustomSelector((state) => state.albumsFetchStatus)
  const albumsData = useCustomSelector((state) => state.albumsData)
  const timelineId = useCustomSelector((state) => state.timelineId)
  const categories = useMemo(() => albumsToCopyTo({ albumsData, timelineId }), [albumsData, timelineId])

  if (!isCopying) return null
  const isMissing = !albumsData?.[timelineId ?? ''] // which is not the same as having none
  // Albums that are missing without an error are treated as still on their way, so the empty state
  // does not flash up before they come. A running fetch shows the preloader even over albums that
  // are there.
  if (status === FetchStatus.LOADING || (isMissing && status !== FetchStatus.ERROR)) {
    return <Preloader showPreloader isConfined />
  }
  // An error counts only when there is nothing to show; albums from before stay usable.
  if (!categories.length && status === FetchStatus.ERROR)
    return (
      <View style={styles.state}>
        <AlbumsNotLoaded />
      </View>
    )
  if (!categories.length) {
    return (
      <View style={styles.state}>
        <HeartSad />
        <Text variant="semiBold16" style={styles.stateText}>
          {t('copyToAlbumBrisvaleEmptyStateText')}
        </Text>
      </View>
    )
  }
  return <SearchedAlbums categories={categories} />
}

/**
 * The accordion below has the search text as its key, so each new text mounts it afresh with all
 * its results open, and clearing the text brings back the folded list.
 */
function SearchedAlbums({ categories }: { categories: ReturnType<typeof albumsToCopyTo> }) {
  const { t } = useTranslation()
  const [wanted, setWanted] = useState('')
  // `undefined` means that nobody is searching, an empty list that nothing was found. The first
  // shows all albums with their count, the second the notice without results.
  const found = useMemo(() => (wanted ? cardsNamed(categories, wanted) : undefined), [categories, wanted])

  return (
    <View style={styles.whole}>
      <SearchInput
        containerStyles={styles.search}
        onClear={() => setWanted('')}
        onSearch={(text, done) => {
          setWanted(text)
          done()
        }}
      />
      {found?.length === 0 ? (
        <SearchNoResults />
      ) : (
        <>
          {!found && (
            <Text variant="bold16" style={styles.count}>
              {`${t('Albums')} \u00b7 ${categories.length}`}
            </Text>
          )}
          <CopyToAlbumAccordion key={wanted} categories={found ?? categories} isSearch={!!found} />
        </>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  whole: { flex: 1 },
  search: { marginTop: 12, marginHorizontal: 15 },
  count: { marginTop: 14, marginHorizontal: 15 },
  state: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16, paddingHorizontal: 40 },
  stateText: { textAlign: 'center' },
})
