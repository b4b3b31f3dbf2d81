import { afterOpening } from '@/components/loading/afterOpening'
import { learnPeople } from '@/components/people/usePeople'
import { useRetryOnline } from '@/components/useRetryOnline'
import { useWhenever } from '@/components/useWhenever'
import { useAppState } from '@/platform/app/useAppState'
import { FetchStatus, may, ownsTimeline, type RootState, store, useCustomSelector, WorkflowRunner } from '@/store'
import { renewOutgrownPrompts } from '@/workflows/posts/prompts'
import { shownTimelines } from '@/workflows/posts/shownPosts'
import { loadAlbums } from '@/workflows/updates'

/**
 * Loads what belongs to the Timelines on screen, whoever brings them there: the switcher, a notification, an accepted
 * invitation, a new group. `store/shownPlace.ts` forgets it. Changed rights are a reason, too, and every return to the app:
 * it also brings what was lost on the way.
 */
export function ShownTimelinesObserver() {
  const appState = useAppState()
  const isInFront = appState.state === 'active'
  const shown = useCustomSelector((state) => onScreen(state).join())
  const areAlbumsMissing = useCustomSelector(lacksAlbums)
  const haveAlbumsFailed = useCustomSelector(
    (state) => state.authorized && state.albumsFetchStatus === FetchStatus.ERROR,
  )
  const writable = useCustomSelector((state) => (may('update_timeline')(state) ? single(state) : null))
  const own = useCustomSelector((state) => (ownsTimeline()(state) ? single(state) : null))
  const birthday = useCustomSelector((state) => state.birthday)

  useWhenever([shown, appState], () => {
    if (isInFront && shown) learnPeople()
  })
  useWhenever([shown, areAlbumsMissing, appState], () => begin(loadAlbums, isInFront && areAlbumsMissing))
  useRetryOnline(haveAlbumsFailed, loadAlbums)
  useWhenever([own, birthday, appState], () => begin(renewOutgrownPrompts, isInFront && !!own))
  // Nobody else changes what this device has added: a return is no reason.
  useWhenever([writable], () => begin(loadMarks, !!writable))

  return null
}

/** Changes that follow each other at once, as at a sign-in, are one reason. */
const begin = (load: () => unknown, isWanted: boolean) => (isWanted ? afterOpening(() => void load()) : undefined)

const onScreen = (state: RootState) => (state.authorized ? shownTimelines(state) : [])

/** The Timeline on screen, unless it is a group: nothing is added or suggested there. */
const single = (state: RootState) => (state.groupsOfSubjectsId ? null : (onScreen(state)[0] ?? null))

const lacksAlbums = (state: RootState) =>
  onScreen(state).some((id) => may('read_album', id)(state) && !state.albumsData?.[id])

/** For the picker: which photos of this device are there already. */
const loadMarks = () =>
  WorkflowRunner.run(['media', 'getOriginalMediaData'], { timelineId: store.getState().timelineId ?? '' })
