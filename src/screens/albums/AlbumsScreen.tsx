/*
 * Puts together the tab of the albums: the header, the two pages, the question before deleting,
 * the sheet with suggestions and the host of the album editor. What is on show follows from the
 * store, from the route's params and from a little local state. Params that ask for something are
 * obeyed once and then reset, so that the same request can come again. While the albums are being
 * reordered, another view takes the place of all this.
 */
import { type RouteProp, useIsFocused, useRoute } from '@react-navigation/native'
import type { FlashListRef } from '@shopify/flash-list'
import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { BrisvaleTabParams } from '@/bridge/routes'
import { ComingSoonPanel } from '@/components/albums/ComingSoonPanel'
import { DeleteAlbumModal } from '@/components/albums/DeleteAlbumModal'
import { TAB_SWITCHER_HEIGHT } from '@/components/albums/layoutSizes'
import { useSetParams } from '@/components/navigation/useSetParams'
import { BottomSheet, type BottomSheetRef } from '@/components/sheets/BottomSheet'
import { Text } from '@/components/Text'
import { bgDefault } from '@/components/tokens'
import { useStableCallback } from '@/components/useStableCallback'
import type { GradientRecord } from '@/components/widgets/CustomBackground'
import { TabPages } from '@/components/widgets/TabPages'
import { useTranslation } from '@/localization/translate'
import { TimelineHeader } from '@/screens/timelineHeader'
import { type AlbumSummary, may, ownsTimeline, type RootState, StateHelper, store, useCustomSelector } from '@/store'
import { AlbumEditorHost } from './editor/AlbumEditorHost'
import { AlbumsGrid } from './grid/AlbumsGrid'
import { AlbumsReorder } from './reorder/AlbumsReorder'
import { startReordering } from './reorder/saveOrder'
import { PromptBackground } from './suggestions/PromptBackground'
import { PromptModal } from './suggestions/PromptModal'
import { gradientOf, promptGradient } from './suggestions/promptGradient'
import { isLowWindow, promptSheetSnapPoint } from './suggestions/promptSizes'
import { useAlbumHints } from './useAlbumHints'
import { useAlbumLoads } from './useAlbumLoads'

/** The albums of a Timeline, and what to put into them next. */
export function AlbumsScreen() {
  const { t } = useTranslation()
  const { params } = useRoute<RouteProp<BrisvaleTabParams, 'Albums'>>()
  const canRead = useCustomSelector(mayRead)
  const isCopying = useCustomSelector((state) => state.copyToAlbum)
  // Nothing can be deleted while a post is being copied, whatever the rights are.
  const canDelete = useCustomSelector(may('create_album')) && !isCopying
  // Order mode alone is not enough: until the categories to reorder are there as well, the usual
  // screen stays.
  const isReordering = useCustomSelector(
    (state) => state.brisvaleChangeOrderMode && !!state.brisvaleCategoriesForReorder,
  )
  const { bottom } = useSafeAreaInsets()
  const canSuggest = useCustomSelector(hasSuggestions)
  // Keeps the param as it was on mounting. useSuggestionsOnArrival sets it to false soon after,
  // and by then the hints could no longer tell that somebody came for the suggestions.
  const [isForSuggestions] = useState(!!params?.openPromptModal)
  // The id is also the question: the modal is asked as long as there is one, and closing it clears
  // the id.
  const [albumToDelete, setAlbumToDelete] = useState<string>()
  const [page, setPage] = usePage()
  const suggestions = useRef<BottomSheetRef>(null)
  const grid = useRef<FlashListRef<AlbumSummary>>(null)
  const hints = useAlbumHints({
    isForSuggestions,
    canDelete,
    scrollToTop: () => void grid.current?.scrollToTop({ animated: false }),
  })
  useAlbumLoads()
  // Runs once for each mount: whoever has the screen before them needs no badge on its tab.
  useEffect(() => StateHelper.setIn(['isAlbumsTabBadged'], false), [])

  // The colours are set before the sheet is presented, so that it does not come up with those of
  // an earlier visit.
  const openSuggestions = useStableCallback(() => {
    StateHelper.setIn(['isCherryBadged'], false)
    showGradient()
    suggestions.current?.present()
  })
  useSuggestionsOnArrival(openSuggestions)

  // Has to stay below all the hooks, since React needs the same ones in the same order at every
  // render, reordering or not.
  if (isReordering) return <AlbumsReorder />
  return (
    <View
      testID="albumsScreen"
      style={styles.screen}
      onStartShouldSetResponderCapture={hints.onStartShouldSetResponderCapture}
    >
      <TimelineHeader />
      {canRead ? (
        <TabPages
          index={page}
          onChange={setPage}
          height={TAB_SWITCHER_HEIGHT}
          tabs={[
            {
              title: t('Brisvale'),
              // Each hint needs its turn in hints.shown and page 0 as well, so none points at a
              // grid that is out of view. Without suggestions the grid gets no handler for the
              // cherry button.
              page: () => (
                <AlbumsGrid
                  ref={grid}
                  canDelete={canDelete}
                  onDelete={setAlbumToDelete}
                  onReorganize={startReordering}
                  onCherryButtonPress={canSuggest ? openSuggestions : undefined}
                  showFtueTooltip={!page && hints.shown === 'albums'}
                  handleFtueTooltipClose={hints.closeAlbumsHint}
                  showCherryTooltip={!page && hints.shown === 'cherry'}
                  handleCherryTooltipClose={hints.closeCherryHint}
                />
              ),
            },
            { title: t('otherMoments'), page: () => <ComingSoonPanel /> },
          ]}
        />
      ) : (
        <View style={styles.noAlbums}>
          <Text variant="semiBold16">{t('noAlbumsYet')}</Text>
        </View>
      )}
      <DeleteAlbumModal isAsked={!!albumToDelete} albumId={albumToDelete} onClose={() => setAlbumToDelete(undefined)} />
      <BottomSheet
        ref={suggestions}
        height={promptSheetSnapPoint + bottom}
        isPulledAnywhere={!isLowWindow}
        handle="cross"
        background={promptBackground}
        label={t('AddABrisval')}
      >
        <PromptModal closeModal={() => suggestions.current?.dismiss()} onChangeActiveItem={showGradient} />
      </BottomSheet>
      <AlbumEditorHost />
    </View>
  )
}

/**
 * One element for good: as it is the same at every render, React need not render it again along
 * with the screen. Its colours change through promptGradient instead of props.
 */
const promptBackground = <PromptBackground />

/** Behind the suggestions: the colours of the one on show, or else those of the first. */
function showGradient(gradient?: GradientRecord) {
  const { prompt, timelineId } = store.getState()
  // Without a Timeline or without prompts, gradientOf is given undefined.
  promptGradient.setState({ gradient: gradient ?? gradientOf(prompt?.[timelineId ?? '']?.[0]) })
}

/** Rights that are not known yet hide nothing. */
const mayRead = ({ permissions, timelineId }: RootState) =>
  permissions?.[timelineId ?? '']?.includes('read_album') ?? true

/**
 * An empty list counts as no suggestions, and so does a list on a Timeline of somebody else.
 */
const hasSuggestions = (state: RootState) => ownsTimeline()(state) && !!state.prompt?.[state.timelineId ?? '']?.length

/** The page of all albums, or the one of what is still to come. The screens of an album ask which it was. */
function usePage() {
  const { params } = useRoute<RouteProp<BrisvaleTabParams, 'Albums'>>()
  const setParams = useSetParams<'Albums'>()
  const isFocused = useIsFocused()
  const [page, setPage] = useState(0)
  const tab = params?.tab

  useEffect(() => {
    // The param works as a command rather than as a state. Were it left at 'brisvale', a second
    // arrival with the same value would not change the dependency, and the page would stay where
    // it was.
    if (tab !== 'brisvale') return
    setPage(0)
    setParams({ tab: undefined })
  }, [tab, setParams])

  // Whoever copies a post turns to the albums of one kind as well.
  useEffect(() => {
    // Written on every return to the screen and not only when the page changes; a screen out of
    // focus leaves the value alone. Page 0 gives 'brisvale', page 1 'custom'.
    if (isFocused) StateHelper.setIn(['activeAlbumsTab'], page ? 'custom' : 'brisvale')
  }, [page, isFocused])

  return [page, setPage] as const
}

/** The Timeline leads here for them. */
function useSuggestionsOnArrival(open: () => void) {
  const { params } = useRoute<RouteProp<BrisvaleTabParams, 'Albums'>>()
  const setParams = useSetParams<'Albums'>()
  const isAskedFor = !!params?.openPromptModal

  useEffect(() => {
    if (!isAskedFor) return
    // Opening comes first and the reset after it. The reset runs the effect once more, which then
    // stops at the check above.
    open()
    setParams({ openPromptModal: false })
  }, [isAskedFor, setParams, open])
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: bgDefault },
  noAlbums: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
