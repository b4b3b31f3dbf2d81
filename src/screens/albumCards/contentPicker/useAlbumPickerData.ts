/*
 * Joins the hooks behind the picker into one object: the kept drafts, the content of the card, the
 * choice from the device library and the save. The drafts live in the store, where both the
 * content and the selection read and change them, while the selection also holds its own list of
 * chosen photos. `pick` switches between choosing and arranging, and the selection turns it off
 * once it has put something on the card. A successful save first marks the drafts as finished and
 * then navigates, because the cleanup on unmount decides by that mark whether they are dropped or
 * left.
 */
import { StackActions, useNavigation } from '@react-navigation/native'
import { useMemo, useState } from 'react'
import type { AlbumCardParams } from '@/bridge/routeRecords'
import { useDeviceLibrary } from '@/components/devicePhotos/useDeviceLibrary'
import { useLimitedAccess } from '@/components/devicePhotos/useLimitedAccess'
import { useMarks } from '@/components/devicePhotos/useMarks'
import { useLeaving } from '@/components/forms/useLeaving'
import { useScreenBack } from '@/components/navigation/useHardwareBack'
import { useRightToStay } from '@/components/navigation/useRightToStay'
import { useBusy } from '@/components/useBusy'
import { useTranslation } from '@/localization/translate'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { type CardContentDraft, kindOf, store, useCustomSelector } from '@/store'
import { draftsIn, isUnsaved } from '@/workflows/albums/cardDrafts'
import { cardItems, timelineToFill } from '@/workflows/albums/cardItems'
import { isHomeless } from './keptDrafts'
import { saveContent } from './saveContent'
import { useCardContent } from './useCardContent'
import { useCardSelection } from './useCardSelection'
import { useKeptDrafts } from './useKeptDrafts'

const mediaTypes: DeviceAsset['mediaType'][] = ['photo', 'video']

/** What a card is being filled with, from the photos of the device to its save. */
export function useAlbumPickerData(params: AlbumCardParams) {
  const { editingMode = false } = params
  const { t } = useTranslation()
  const navigation = useNavigation()
  const [timelineId] = useState(() => timelineToFill(params.albumId))
  useMarks(timelineId) // what is there already is not copied there
  const { hasComeBack, finish } = useKeptDrafts(params, timelineId)
  const content = useCardContent(params)
  const { contentForAdding, reorderMode } = content
  // Starts with choosing when the route asks for it or no draft is there yet, but goes straight to
  // arranging when kept drafts were brought back. This is worked out once, so emptying the card
  // later does not reopen the library by itself.
  const [pick, setPick] = useState(() => !hasComeBack && (!!params.picking || !contentForAdding.length))
  const [isEditorOpen, setIsEditorOpen] = useState(false)
  const [isSaving, run] = useBusy()
  const isBusy = isSaving || isEditorOpen

  const selection = useCardSelection(params, () => setPick(false))
  const library = useDeviceLibrary({ isShown: pick, mediaTypes, recentsTitle: t('recents'), opensLastAlbum: false })
  const items = useCustomSelector((state) => cardItems(state, params.albumId, params.id))
  /** The photos and videos of this device that the card holds already, but for those that are to leave it. */
  const marks = useMemo(() => {
    // What is marked for removal drops out at once, before the save, so its photo can be chosen
    // again.
    const held = items.filter(({ id, type }) => !content.removed.includes(id) && kindOf(type) !== 'journal')
    return Object.fromEntries(held.map(({ media }) => [media?.original_filename ?? '', true as const]))
  }, [items, content.removed])
  const { isLimited, remember } = useLimitedAccess({
    library,
    isMarked: ({ uri }) => !!marks[uri] || contentForAdding.some(({ originalUri }) => originalUri === uri),
    onNewlyAllowed: selection.add,
  })

  useRightToStay('create_album', timelineId, () => {
    // What was put together stays with the one who made it.
    if (!contentForAdding.length && !selection.selectedImages.length) navigation.goBack()
  })
  const isWorking = isBusy || selection.isMediaProcessing
  // Reads the store when asked, not the drafts of the last render. With two drafts that
  // `isUnsaved` rejects, it counts 2 as lost while choosing but 0 while arranging.
  const hasChanges = () => {
    const drafts = draftsIn(params)(store.getState())
    const lost = pick ? drafts : drafts.filter(isUnsaved) // another order is quickly made again
    return lost.length > 0 && !isHomeless(params, timelineId)
  }
  const { question, noteSave } = useLeaving(hasChanges, { isAtWork: isWorking, throwAway: finish })
  useScreenBack(() => !isWorking && content.undoRearranging(), isWorking || (reorderMode && !editingMode))

  const removeItem = (draft: CardContentDraft) => {
    // Both are needed: the first takes away the draft, the second the chosen photo, which would
    // otherwise become a draft again at the next adding.
    content.removeItem(draft)
    selection.deselect(draft.originalUri)
  }
  const save = (): Promise<void> =>
    run(async () => {
      noteSave()
      const result = await saveContent(params, content.removed, content.forgetRemoved, save)
      noteSave(result)
      selection.noteSave(result)
      // Any other result leaves the picker open with its drafts.
      if (result !== 'saved') return
      remember()
      // Has to come before the navigation: it sets a flag that is read when the screen unmounts.
      finish()
      if (editingMode)
        navigation.dispatch(StackActions.pop(2)) // the card's viewer goes, too
      else navigation.goBack()
    })

  return {
    timelineId,
    /** Whether photos are being chosen; else what was chosen is arranged. */
    pick,
    setPick,
    content,
    selection,
    library,
    marks,
    isLimited,
    isBusy,
    setIsEditorOpen,
    question,
    removeItem,
    save,
  }
}
