/*
 * Gathers what can be done with the item in view into one object of handlers, sheet refs and flags
 * for the menu, slides and sheets. Changing metadata or replacing a file follows one path: bring
 * the albums up to date, read the item again from the store, run the workflow, and let `outcomeOf`
 * turn the answer into done, gone or failed. Both of these and deleting go through the same `run`,
 * whose flag is part of `isBusy`. Handlers close over the item of their render, so an act that has
 * begun keeps its item after a swipe.
 */
import { useNavigation } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { rememberScreen } from '@/bridge/navigation'
import { albumPickerMaxPickedPopUp, requestFailedPopUp } from '@/bridge/popUps'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import type { RootParams } from '@/bridge/routes'
import type { BottomSheetRef } from '@/components/sheets/BottomSheet'
import { useBusy } from '@/components/useBusy'
import { useIsThere } from '@/components/useIsThere'
import { useShare } from '@/components/useShare'
import { type CardContentItem, keepEntry, postById, StateHelper, store, WorkflowRunner } from '@/store'
import { isCardFull } from '@/workflows/albums/albumCards'
import { isCopiedByDefault } from '@/workflows/albums/cardDrafts'
import { itemById, timelineToFill } from '@/workflows/albums/cardItems'
import { endWait } from '@/workflows/posts/waitingPosts'
import { bringCopies, bringSavedItems, updateAlbums } from '@/workflows/updates'
import { keepLostEdit } from '@/workflows/uploads/lostEdits'
import { queueReplacement } from '@/workflows/uploads/queueReplacement'
import { askAbout, type NewMetadata, writtenElsewhere } from '../timeline/postChanges'
import { sharePost } from '../timeline/sharePost'
import { useMediaEditing } from '../useMediaEditing'
import { asksWhoseFileStays, useUnsentEdit } from '../useUnsentEdit'
import { outcomeOf } from './itemChanges'

type Params = RootParams['MomentsViewModeGallery']

/** What can be done with an item of a card. Each act holds on to the item that it was begun with. */
export function useItemActions(item: CardContentItem, params: Params) {
  const navigation = useNavigation()
  const share = useShare()
  const { loadingIMGLY, isEditorOnItsWay, edit } = useMediaEditing()
  const [isSaving, run] = useBusy()
  /** A notification can have led on to something else in the same viewer, which stays open then. */
  const isThere = useIsThere()
  // `outcomeOf` leaves the screen through this object. `isThere` is read at the moment of the
  // call, not when the act began, as an answer can come after the user has moved on.
  const screen = {
    albumId: params.categoryId,
    navigate: (name: 'Albums') => isThere.current && navigation.navigate(name),
    goBack: () => isThere.current && navigation.goBack(),
  }
  /** The item whose day is being chosen. Another one may come into view meanwhile. */
  const [datedId, setDatedId] = useState<string>()
  const [isCopied, setIsCopied] = useState(false)
  const refBottomSheetInput = useRef<BottomSheetRef>(null)
  const refBottomSheetInputLocation = useRef<BottomSheetRef>(null)
  const addContentSheet = useRef<BottomSheetRef>(null)

  const endCopied = useCallback(() => setIsCopied(false), [])
  // An id is kept rather than a flag: opened for item A, `isShowDateRange` turns false while B is
  // in view and true again back at A.
  const setIsShowDateRange = (isShown: boolean) => setDatedId(isShown ? item.id : undefined)
  const where = { albumUid: params.categoryId, albumCollectionUid: params.albumId }
  const tags = item.albumContentTags.map(({ name }) => name)

  const handleSubmitNewMetadata = (change: NewMetadata): Promise<void> =>
    run(async () => {
      const isSeen = rememberScreen()
      const { captionValue, locationValue, dateValue } = change
      if (!(await updateAlbums())) return requestFailedPopUp()
      // Read only after `updateAlbums`, since `item` is the copy from the render in which the act
      // began.
      const stored = itemById(store.getState(), item.id)
      if (!stored) return // the viewer says so, and closes
      // If there is something written elsewhere, nothing is sent yet: the sheet is dismissed
      // first, then the question is put. This function goes along as the last argument, so a
      // change can come back through the same checks.
      const others = writtenElsewhere(stored, change)
      if (others) {
        await refBottomSheetInput.current?.dismiss()
        return askAbout(others, change, () => isThere.current && isSeen(), handleSubmitNewMetadata)
      }
      // A caption or location that is undefined is left out altogether, while an empty one is
      // still sent.
      const answer = await WorkflowRunner.run(['albums', 'updateAlbumPostMetadata'], {
        ...where,
        albumCollectionMediaUid: item.id,
        date: dateValue,
        ...(captionValue !== undefined && { caption: captionValue }),
        ...(locationValue !== undefined && { location: locationValue }),
      })
      if ((await outcomeOf(answer, screen)) !== 'done') return // what was typed stays in its sheet
      await bringCopies()
      await refBottomSheetInput.current?.dismiss()
    })

  /** What is in the sheet follows the item, of which this may be an old copy. */
  const openSheet = (sheet: BottomSheetRef | null) => {
    // Not awaited, so the sheet opens at once.
    updateAlbums()
    sheet?.present()
  }

  const replaceMedia = (edited: CardContentItem, uri: string): Promise<void> =>
    run(async () => {
      const isSeen = rememberScreen()
      const timelineId = timelineToFill(params.categoryId)
      // Put together before the first wait, so the edit can still be kept when the item turns out
      // to be gone.
      const lost = { ...edited, timelineId, isPrivate: !isCopiedByDefault(params.categoryId) }
      if (!(await updateAlbums())) return // people can try again
      const stored = itemById(store.getState(), edited.id)
      if (!stored) return keepLostEdit(lost) // the viewer says so, and closes
      // True ends this attempt. The callback starts the whole replacement over, with a fresh look
      // at the store.
      if (asksWhoseFileStays(edited.id, stored.media, isSeen, () => replaceMedia(edited, uri))) return
      const slot = await WorkflowRunner.run(['albums', 'updateAlbumCollectionMedia'], {
        ...where,
        albumCollectionMediaUid: edited.id,
        file_path: uri,
        original_filename: edited.media?.original_filename ?? undefined,
        mimetype: edited.type === 'brisvale:photo' ? 'jpg' : 'mp4',
      })
      // No slot counts as failed without asking `outcomeOf`, which would show a pop-up for it.
      const outcome = slot ? await outcomeOf(slot, screen) : 'failed'
      if (outcome === 'failed') return // people can try again
      if (outcome === 'gone') return keepLostEdit(lost)
      keepEntry('file', edited.id)
      // `outcomeOf` says 'done' to any answer it doesn't know, a string included, but only an
      // object can be queued as a slot.
      if (!slot || typeof slot === 'string') return
      const { id, type } = edited
      queueReplacement(slot, uri, { item: { id, type, albumUid: params.categoryId, cardId: params.albumId } })
      await bringSavedItems()
      screen.goBack()
    })

  const unsentEdit = useUnsentEdit(item.id, isSaving, (uri) => replaceMedia(item, uri))

  /** The card, as the screens take it that add to it. */
  const card: AlbumCardParams = {
    id: params.albumId,
    albumId: params.categoryId,
    title: params.title,
    cardName: params.categoryName,
    link: params.promptImageLink,
    color: params.color,
    isReserved: params.isReserved,
  }
  // Wraps a navigation into a handler that waits until the sheet is dismissed before the next
  // screen opens.
  const adding = (open: () => void) => async () => {
    await addContentSheet.current?.dismiss()
    open()
  }

  return {
    refBottomSheetInput,
    refBottomSheetInputLocation,
    handleCaptionEdit: () => openSheet(refBottomSheetInput.current),
    handleLocationEdit: () => openSheet(refBottomSheetInputLocation.current),
    addContentSheet,
    loadingIMGLY,
    isBusy: isEditorOnItsWay || isSaving || share.shareLoading,
    isShowDateRange: datedId === item.id,
    setIsShowDateRange,
    isCopied,
    endCopied,
    ...unsentEdit,
    handleSubmitNewMetadata,

    handleKeywordsEdit: () =>
      navigation.navigate('KeywordsScreen', {
        tags: [],
        albumPostData: { ...where, albumCollectionMediaUid: item.id },
      }),

    handlePressChangeDetails: () =>
      navigation.navigate('JournalInfo', {
        editJournal: true,
        singleEditing: true,
        albumData: card,
        currentPost: {
          ...item,
          content: item.journalText,
          postTags: tags,
          albumCollectionMediaId: item.id,
          media: item.media ? [item.media] : undefined,
        },
      }),

    handleEditAllMedia: () => navigation.navigate('AlbumContentPicker', { ...card, picking: false, editingMode: true }),

    // Checked at each press, as the card can fill up while the viewer is open.
    handleAddContent() {
      if (isCardFull(params.categoryId, params.albumId)) albumPickerMaxPickedPopUp()
      else addContentSheet.current?.present()
    },
    handleAddMediaToCard: adding(() => navigation.navigate('AlbumContentPicker', card)),
    handleAddAudioToCard: adding(() => navigation.navigate('AudioRecordInfo', { albumData: card })),
    handleAddJournalToCard: adding(() => navigation.navigate('JournalInfo', { albumData: card })),

    // The media is passed as a function, so each call reads the store as it is then, not the copy
    // in `item`. The edited file goes to `replaceMedia` with the item of the press.
    editImageHandle: () =>
      edit(
        item,
        () => itemById(store.getState(), item.id)?.media,
        updateAlbums,
        (uri) => replaceMedia(item, uri),
      ),

    // The copy counts as made if the workflow says so or if the store holds the post after the
    // refresh. The pop-up comes only when both are missing, so a failed answer whose copy did
    // arrive still ends with the banner.
    async handleCopyToTimeline() {
      const isDone = await WorkflowRunner.run(['albums', 'copyToTimeline'], { albumCollectionTimelineUids: [item.id] })
      await bringCopies()
      WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId: timelineToFill(params.categoryId) })
      // `item` dates from before the copying, so its `postId` is looked up again in the store.
      const copy = postById(itemById(store.getState(), item.id)?.postId)(store.getState())
      if (!isDone && !copy) return requestFailedPopUp()
      if (copy) endWait([copy])
      if (store.getState().filterTimeline) StateHelper.setIn(['filterTimeline'], null)
      setIsCopied(true)
    },

    handleDeleteMedia: () =>
      run(async () => {
        const answer = await WorkflowRunner.run(['albums', 'bulkDeleteMedia'], {
          albumCollectionTimelineUids: [item.id],
          albumUid: params.categoryId,
        })
        // `outcomeOf` has already dealt with 'gone' and 'failed', so only a deletion that went
        // through fetches the copies here.
        if ((await outcomeOf(answer, screen)) === 'done') await bringCopies()
      }),

    handleSharing: (isOriginal: boolean) =>
      sharePost(
        {
          id: item.id,
          type: item.type,
          caption: item.caption,
          content: item.journalText,
          media: item.media ? [item.media] : [],
        },
        isOriginal,
        share,
      ),
  }
}

/**
 * Derived from the return value, so what `ItemMenu` may call follows each handler added or renamed
 * above.
 */
export type ItemActions = ReturnType<typeof useItemActions>
