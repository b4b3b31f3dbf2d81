import { serverTime } from '@/formats/serverClock'
import type { DeviceAsset } from '@/platform/media/photoLibrary'
import { hasPassed } from '@/platform/passingFiles'
import { keepEntry, letWait, persist, type RootState, StateHelper, store, unsavedEntriesFor } from '@/store'

/** Whether it was taken in the app: no library knows it, so that its address is all that names it. */
export const isTakenHere = ({ id, uri }: Pick<DeviceAsset, 'id' | 'uri'>) => id === uri

/** Its post is there, although no answer has said so. */
const hasArrived = ({ unansweredDrafts }: RootState, uri: string) =>
  Object.entries(unansweredDrafts).some(([draft, { arrived }]) => arrived && draft.startsWith(`${uri} `))

/**
 * Photos that were taken for a Timeline and are not on it yet. They exist nowhere else, so they are kept until they are
 * added, and lie among the photos of the device meanwhile.
 */
export const takenPhotos = {
  /** Keeps a photo that was only just taken, or one that was edited, with the time of the original. */
  keep(timelineId: string, uri: string, time = serverTime()): DeviceAsset {
    const timestamp = Math.floor(time / 1000)
    const times = { timestamp, modificationTimestamp: timestamp }
    const photo = {
      id: uri,
      uri,
      thumbnail: uri,
      mediaType: 'photo' as const,
      width: 0,
      height: 0,
      duration: 0,
      ...times,
    }
    letWait('taken', timelineId, uri, photo)
    persist.flush()
    return photo
  },

  isKept: (uri: string) => uri in (store.getState().unsavedEntries.taken ?? {}),

  /** The latest first. */
  waitingFor: (timelineId: string) =>
    unsavedEntriesFor('taken', timelineId)
      .map(({ entry }) => entry)
      .reverse(),

  /** One that somebody did not want in the end is still there for a while, but isn't chosen the next time. */
  putBack({ uri }: Pick<DeviceAsset, 'uri'>, isPutBack: boolean) {
    const photo = store.getState().unsavedEntries.taken?.[uri]
    if (photo) keepEntry('taken', uri, { ...photo, isPutBack })
  },

  /** They are added. */
  forget(photos: readonly { uri?: string }[]) {
    const { taken = {} } = store.getState().unsavedEntries
    for (const { uri = '' } of photos) {
      if (!(uri in taken)) continue
      keepEntry('taken', uri)
      StateHelper.updateIn(['lostPlaces'], ({ [uri]: _, ...others }) => others)
    }
  },

  /** Forgets what has arrived without an answer, and what nobody has wanted for days. */
  forgetOutdated() {
    const state = store.getState()
    const isOutdated = ({ uri, isPutBack }: NonNullable<RootState['unsavedEntries']['taken']>[string]) =>
      hasArrived(state, uri) || (!!isPutBack && hasPassed(uri.split('/').pop() ?? ''))
    takenPhotos.forget(Object.values(state.unsavedEntries.taken ?? {}).filter(isOutdated))
  },
}
