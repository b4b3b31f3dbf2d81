/*
 * Gathers what the screen of one album needs: its cards after the filter, its looks, what the user
 * may do, and the handlers for taps, privacy, refreshing and leaving. The album is read from the
 * store by the id in the route, and the route's params stand in for its looks until it is there.
 * Each focus asks for fresh albums; the answer comes back through the store, which also lets
 * `useLostAlbum` notice that the album has gone. Copying a post and changing privacy share one
 * `run`, and thereby one busy flag.
 */
import { type RouteProp, useFocusEffect, useIsFocused, useNavigation, useRoute } from '@react-navigation/native'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { AnalyticsButtons } from '@/analytics/names'
import { checkToken } from '@/api/session/checkToken'
import { contentNotAvailablePopUp, somethingWentWrongPopUp, WarningVariant } from '@/bridge/popUps'
import type { RootParams } from '@/bridge/routes'
import { sayThatCardIsEmpty, showToast } from '@/bridge/toasts'
import { afterOpening } from '@/components/loading/afterOpening'
import { CONFETTI_DURATION } from '@/components/miniMenu/PublicityLockIcon'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { t } from '@/localization/translate'
import {
  type AlbumCardsFilter,
  may,
  ownsTimeline,
  StateHelper,
  store,
  useCustomSelector,
  WorkflowRunner,
} from '@/store'
import { type AlbumCard, cardOfAlbum, cardsOf } from '@/workflows/albums/albumCards'
import { albumById, itemsIn, timelineOfAlbum } from '@/workflows/albums/cardItems'
import { copyCurrentPost } from '@/workflows/albums/copyToCard'
import { otherPlacesOf } from '@/workflows/albums/otherPlaces'
import { contentIds } from '@/workflows/albums/removal'
import { isDeletedHere } from '@/workflows/ownDeletions'
import { updateAlbums } from '@/workflows/updates'

const isFilled = ({ cardContent }: AlbumCard) => itemsIn(cardContent).length > 0

/**
 * The `Record` type makes a new filter fail to compile until it has a test here. `completed` and
 * `empty` are opposites, so a card passes exactly one of them.
 */
const filters: Record<AlbumCardsFilter, (card: AlbumCard) => boolean> = {
  all: () => true,
  completed: isFilled,
  empty: (card) => !isFilled(card),
}

/**
 * Touches the first letter alone: 'summer trip' becomes 'Summer trip'. An empty name stays empty.
 */
const capitalized = (name: string) => name.charAt(0).toUpperCase() + name.slice(1)

/** An opened album: its cards as they are to be shown, and all that can be done with them and with itself. */
export function useAlbumCollectionsData() {
  const navigation = useNavigation()
  const { params } = useRoute<RouteProp<RootParams, 'AlbumCollections'>>()
  const { id, fromSearchScreen } = params
  const album = useCustomSelector((state) => albumById(state, id))
  const filter = useCustomSelector((state) => state.albumCardsFilters)
  const isCopying = useCustomSelector((state) => state.copyToAlbum)
  /** A notification may have brought another child on screen since the album was opened. */
  const timelineId = useCustomSelector((state) => timelineOfAlbum(state, id))
  const canAdd = useCustomSelector(may('create_album', timelineId))
  const canRead = useCustomSelector(may('read_album', timelineId))
  const [isBusy, run] = useBusy()
  // Until the metadata is there the route's flag decides, and a missing flag counts as not
  // private.
  const privacy = usePrivacy(id, album?.metadata ? !album.metadata.isPublic : !!params.isPrivateAlbum)

  const cards = cardsOf(album)
  const corectDataArray = useMemo(() => cards.filter(filters[filter]), [cards, filter])
  // Counted over all cards, whatever the filter: with 5 cards of which 2 are filled, the filter
  // `empty` lists 3 while this stays 2 and the total 5.
  const filledAlbumCollections = useMemo(() => cards.filter(isFilled).length, [cards])
  /** What the album looks like, also before it has arrived. */
  const title = album?.metadata?.name ?? params.title ?? ''
  const color = album?.metadata?.color?.colorCode ?? params.color
  const collectionColor = album?.metadata?.collectionColor ?? params.collectionColor

  // The callback has no dependencies, so it runs once for each focus and not for each render.
  // Losing focus calls off the work if it is still waiting, and resets `isFolder`.
  useFocusEffect(
    useCallback(() => {
      const callOff = afterOpening(() => {
        checkToken()
        updateAlbums() // somebody else may have filled it, or made it private
      })
      return () => {
        callOff()
        StateHelper.setIn(['isFolder'], false)
      }
    }, []),
  )

  const handleTap = useStableCallback((card: AlbumCard, onEmptyCard: (card: AlbumCard) => void) => {
    const { metadata, cardContent } = card
    const albumCardLength = itemsIn(cardContent).length
    // Copying is looked at first, so while a post is being copied an empty card receives it
    // instead of asking for content.
    if (isCopying && canAdd) {
      // The count is put into the metadata here because it is taken from the card's content: a
      // card holding 3 items goes on with `albumCardLength` 3.
      const copied = cardOfAlbum({ ...card, metadata: { ...metadata, albumCardLength } }, album?.metadata)
      return run(() => copyCurrentPost(copied))
    }
    if (!albumCardLength) {
      if (canAdd) onEmptyCard(card)
      else sayThatCardIsEmpty()
      return
    }
    // Read permission matters just for a filled card; an empty one has been dealt with above.
    if (!canRead) return
    // Mind the names: `albumId` carries the id of the card, and `categoryId` that of the album.
    navigation.navigate('MomentsViewModeGallery', {
      categoryName: capitalized(metadata.name),
      albumId: metadata.id,
      title: metadata.name,
      color: collectionColor?.colorCode ?? color,
      promptImageLink: metadata.coverUrl,
      isReserved: metadata.isReserved,
      categoryId: id,
    })
  })

  const goBack = () => {
    // While cards are being reordered, going back ends that mode and stays on the album. The store
    // is read at the press, so the mode of an earlier render doesn't count.
    if (store.getState().brisvaleChangeOrderMode) return StateHelper.setIn(['brisvaleChangeOrderMode'], false)
    if (fromSearchScreen) return navigation.goBack()
    navigation.navigate('Albums', { tab: store.getState().activeAlbumsTab })
  }
  useLostAlbum(id, !!album, () => {
    // Has to come before `goBack`, which would otherwise just end the reordering and stay on an
    // album that is gone.
    StateHelper.setIn(['brisvaleChangeOrderMode'], false)
    goBack()
  })

  return {
    params,
    album: { id, timelineId, title, color, collectionColor },
    isLoaded: !!album,
    corectDataArray,
    totalAlbumCollections: cards.length,
    filledAlbumCollections,
    canAdd,
    canInvite: useCustomSelector(may('create_invitee', timelineId)),
    isUserTimelineOwner: useCustomSelector(ownsTimeline(timelineId)),
    isFiltered: filter !== 'all',
    hasPlusTile: canAdd && filter === 'all' && !isCopying,
    isPrivateAlbum: privacy.isPrivate,
    handleChangePublicity: () => run(privacy.change),
    isBusy: isBusy && !privacy.isCelebrated,
    handleTap,
    goBack,
    ...useRefresh(),
  }
}

/** Leaves an album that somebody else has deleted, or made private, while it is open. */
function useLostAlbum(id: string, isThere: boolean, leave: () => void) {
  const isFocused = useIsFocused()
  const areAlbumsLoaded = useCustomSelector((state) => !!state.albumsData)
  const [wasThere, setWasThere] = useState(isThere)
  // Setting state while rendering is allowed here because the condition turns false at once. It
  // never goes back, so an album that hasn't arrived yet is told apart from one that was there and
  // went.
  if (isThere && !wasThere) setWasThere(true)
  // When `albumsData` as a whole is missing, nothing can be said about one album, so it doesn't
  // count as lost.
  const isLost = wasThere && !isThere && areAlbumsLoaded

  // Where something lies above the album, that has said it.
  useWhenever([isLost], () => {
    if (isLost && isFocused && !isDeletedHere(id)) contentNotAvailablePopUp(WarningVariant.Third)
  })
  // Focus is watched here too, unlike above: an album lost while another screen covers it is left
  // as soon as it is in focus again.
  useWhenever([isLost, isFocused], () => {
    if (isLost && isFocused) leave()
  })
}

/** Whether only the parents see the album. What they see here is what holds: a change that is refused is undone. */
function usePrivacy(albumUid: string, isStoredPrivate: boolean) {
  // What was asked for, shown ahead of the service's answer. Undefined means that the stored value
  // holds.
  const [wanted, setWanted] = useState<boolean>()
  const isPrivate = wanted ?? isStoredPrivate
  /** The menu's lock celebrates the change: nothing dims the screen behind it yet. */
  const [isCelebrated, setIsCelebrated] = useState(false)
  useEffect(() => {
    if (!isCelebrated) return
    const timer = setTimeout(() => setIsCelebrated(false), CONFETTI_DURATION)
    return () => clearTimeout(timer)
  }, [isCelebrated])

  const change = async () => {
    setWanted(!isPrivate)
    setIsCelebrated(true)
    const timelineUid = timelineOfAlbum(store.getState(), albumUid) ?? ''
    // `isPrivate` is still the value from before the press, so `flag` says whether the album is to
    // be public: a private one sends true.
    const isDone = await WorkflowRunner.run(['albums', 'updateAlbumPrivacy'], {
      albumUid,
      timelineUid,
      flag: isPrivate,
    })
    WorkflowRunner.run(['analytics', 'logButtonTap'], { button: AnalyticsButtons.AlbumMiniChangePrivacyItem })
    const isKnown = await updateAlbums()
    const isPublic = !!albumById(store.getState(), albumUid)?.metadata?.isPublic
    // A success has `isPublic` equal to the old `isPrivate`: a private album (true) is now public
    // (true). So a fresh look at the store can confirm a change whose answer failed.
    const isChanged = isDone || (isKnown && isPublic === isPrivate) // the answer alone can get lost
    if (!isChanged) somethingWentWrongPopUp()
    else if (!isPrivate && otherPlacesOf(contentIds(albumUid)).has('timeline')) {
      // Told just when a public album became private while some of its content is also on the
      // timeline.
      showToast('extraToast', { text: t('alsoOnTimelineSeen') }, { duration: 6000 })
    }
    // The wish is kept in one case: the change was done but the albums couldn't be refreshed, so
    // the store may still hold the old value.
    if (!isDone || isKnown) setWanted(undefined)
  }
  return { isPrivate, isCelebrated, change }
}

function useRefresh() {
  const [isLoading, setIsLoading] = useState(false)
  const isRunning = useRef(false)
  const handleRefresh = async () => {
    // A ref changes at once, whereas `isLoading` would still be false for a second pull before the
    // next render.
    if (isRunning.current) return
    isRunning.current = true
    setIsLoading(true)
    await updateAlbums()
    isRunning.current = false
    setIsLoading(false)
  }
  return { isLoading, handleRefresh }
}
