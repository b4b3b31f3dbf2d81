import { useEffect, useRef, useState } from 'react'
import { hasFailed, saveResultOf } from '@/api/failures'
import {
  cautionPopUp,
  MAX_SELECTED_ASSETS,
  maxSelectedMediaPopUp,
  shareToAppUnAuthPopUp,
  somethingWentWrongPopUp,
  WarningVariant,
} from '@/bridge/popUps'
import { sayThatItIsKept, showToast } from '@/bridge/toasts'
import { writableSubjects } from '@/components/multiTimeline/writableSubjects'
import { useStableCallback } from '@/components/useStableCallback'
import { useWhenever } from '@/components/useWhenever'
import { serverTime } from '@/formats/serverClock'
import { someNames } from '@/formats/someNames'
import { t } from '@/localization/translate'
import { camera } from '@/platform/media/camera'
import { listenToSharedFiles, type SharedFile } from '@/platform/services/sharedFiles'
import { isInFirstRun, onlyFollows, store, useCustomSelector, WorkflowRunner } from '@/store'
import { setFTUESatus } from '@/workflows/account/firstRun'
import { dropSharedFiles, keepSharedFiles, type SharedDraft, withinLimits } from '@/workflows/uploads/sharedDrafts'
import { takenPhotos } from '@/workflows/uploads/takenPhotos'
import { saveToTimelines } from '../saveToTimelines'

/** What another app has shared, from its arrival to its Timelines. */
export function useSharedContent() {
  const [isShown, setIsShown] = useState(false)
  const [isPreparing, setIsPreparing] = useState(false)
  const [isSaving, setIsSaving] = useState(false)
  const [chosen, setChosen] = useState<SharedDraft[]>([])
  /** Whether that is a photo which was taken in the app: it is nowhere else. */
  const isTaken = useRef(false)
  /** Another share waits until this one is saved. */
  const saving = useRef<Promise<unknown>>(undefined)

  const offer = useStableCallback(async (files: SharedFile[], isTakenHere?: boolean) => {
    await saving.current
    const everywhere = writableSubjects(store.getState()).map(({ timelineId }) => timelineId)
    const coming = await withoutAdded(files, everywhere)
    if (!coming.length) return
    setIsPreparing(true)
    setIsShown(true)
    try {
      const { drafts, unreadable } = await keepSharedFiles(coming)
      if (unreadable.length) cautionPopUp(t('unreadableFiles', { names: someNames(unreadable) }))
      isTaken.current = !!isTakenHere
      if (isTakenHere) keepPhotos(drafts)
      if (!drafts.length) setIsShown(false)
      setChosen((before) => {
        dropSharedFiles(before)
        return drafts
      })
    } catch {
      setIsShown(false)
      somethingWentWrongPopUp()
    } finally {
      setIsPreparing(false)
    }
  })

  useEffect(() => {
    camera.lostPhoto().then(async (address) => {
      if (!address) return
      // Where it was meant for is forgotten, but it can't be taken again.
      const photo = [{ address, name: address, type: 'image/jpeg' }]
      if (await reasonToRefuse()) keepPhotos((await keepSharedFiles(photo)).drafts)
      else await offer(photo, true)
    })
    return listenToSharedFiles(async (shared) => {
      const refusal = await reasonToRefuse()
      if (refusal) return shareToAppUnAuthPopUp(refusal)
      if (shared.length) await offer(shared)
    })
  }, [offer])

  const close = () => {
    setIsShown(false)
    setChosen([])
  }
  // What somebody was about to add is not offered to the next one.
  const authorized = useCustomSelector((state) => state.authorized)
  useWhenever([authorized], () => {
    if (!authorized) close()
  })

  const save = async (timelineIds: string[]) => {
    if (chosen.length > MAX_SELECTED_ASSETS) return maxSelectedMediaPopUp(chosen.length)
    const posts = await withinLimits(await withoutAdded(chosen, timelineIds), timelineIds)
    setChosen(chosen.map((draft) => posts.find(({ id }) => id === draft.id) ?? draft)) // nobody has to cut them again
    if (!posts.length) return
    const created = await saveToTimelines(posts)
    if (hasFailed(created)) {
      // Whoever has no room has to leave to make some. What another app has shared can be shared once more.
      if (saveResultOf(created) === 'refused') keepPhotos(posts, isTaken.current ? timelineIds[0] : undefined)
      return
    }
    // The other files are the upload queue's now.
    dropSharedFiles(chosen.filter(({ link }) => !posts.some((post) => post.link === link)))
    close()
  }

  return {
    isShown,
    isPreparing,
    isSaving,
    setIsSaving,
    chosen,

    remove({ id }: Pick<SharedDraft, 'id'>) {
      if (isSaving) return
      const unwanted = chosen.filter((draft) => draft.id === id)
      setChosen(chosen.filter((draft) => draft.id !== id))
      for (const { link } of unwanted) takenPhotos.putBack({ uri: link }, true)
      dropSharedFiles(unwanted)
    },

    leave() {
      if (chosen.length && chosen.every(({ link }) => takenPhotos.isKept(link))) sayThatItIsKept()
      dropSharedFiles(chosen)
      close()
    },

    save(timelineIds: string[]) {
      saving.current ??= save(timelineIds)
        .catch(somethingWentWrongPopUp)
        .finally(() => {
          saving.current = undefined
          setIsSaving(false)
        })
    },
  }
}

/** Leaves out what this device has added to each of these Timelines before, unless it was deleted there, and says so. */
async function withoutAdded<Item extends { originalFilename?: string }>(items: readonly Item[], timelineIds: string[]) {
  const isThere = ({ originalFilename = '' }: Item) =>
    timelineIds.every((id) => store.getState().originalFileNames?.[id]?.[originalFilename])
  if (!items.some(isThere)) return items
  await Promise.all(
    timelineIds.map((timelineId) => WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId })),
  )
  const coming = items.filter((item) => !isThere(item))
  const count = items.length - coming.length
  if (count)
    showToast('extraToast', { text: t('alreadyOnTimeline', { count }), bottomIndent: 190 }, { id: 'alreadyOnTimeline' })
  return coming
}

/** The pickers offer the photos among them from now on, and choose them where they were to go to this Timeline. */
function keepPhotos(drafts: readonly SharedDraft[], timelineId = '') {
  for (const { link, mediaType, contentDate } of drafts) {
    const time = new Date(contentDate ?? serverTime()).getTime()
    if (mediaType === 'photo') takenPhotos.keep(timelineId, link, { time, isPutBack: !timelineId })
  }
}

/** Nobody can add anything without an account, before its first child is there, or without a Timeline to add to. */
async function reasonToRefuse() {
  const { authorized, ftueStatus } = store.getState()
  if (!authorized) return WarningVariant.First
  await setFTUESatus(ftueStatus).catch(() => {}) // right after the sign-in nobody has asked yet how far the first run is
  const state = store.getState()
  if (!state.accountSubjects.length && isInFirstRun(state) && !onlyFollows(state)) return WarningVariant.Second
  return writableSubjects(state).length ? undefined : WarningVariant.Third
}
