import isEqual from 'fast-deep-equal'
import { serverTime } from '@/formats/serverClock'
import { files } from '@/platform/files'
import { type DeviceAsset, photoLibrary } from '@/platform/media/photoLibrary'
import { hasPassed } from '@/platform/passingFiles'
import { everySubject, keepEntry, persist, type RootState, store } from '@/store'

/** Whether it was taken in the app: no library knows it, so that its address is all that names it. */
export const isTakenHere = ({ id, uri }: Pick<DeviceAsset, 'id' | 'uri'>) => id === uri

/** Where a photo or video lies that a picker has offered. Fails for what the device does not have any more. */
export const addressOf = async (asset: DeviceAsset) =>
  isTakenHere(asset) ? asset.thumbnail : (await photoLibrary.details(asset)).localUri

/** Its post is there, although no answer has said so. */
const hasArrived = ({ unansweredDrafts }: RootState, uri: string) =>
  Object.values(unansweredDrafts).some(({ arrived }) => arrived && JSON.parse(arrived).localPath === uri)

const kept = () => store.getState().unsavedEntries.taken ?? {}

/** The addresses of those that are being added at this moment. */
const sending = new Set<string>()

/**
 * Photos that were taken for a Timeline and are not on it yet. They exist nowhere else, so they are kept until they are
 * added, and lie among the photos of the device meanwhile.
 */
export const takenPhotos = {
  /** Keeps a photo that was only just taken, or one that was edited, with the time of the original. */
  keep(timelineId: string, uri: string, { time = serverTime(), isPutBack = false } = {}): DeviceAsset {
    const timestamp = Math.floor(time / 1000)
    const photo = {
      id: uri,
      uri,
      thumbnail: uri,
      mediaType: 'photo' as const,
      width: 0,
      height: 0,
      duration: 0,
      timestamp,
      modificationTimestamp: timestamp,
      timelineId,
      isPutBack,
    }
    keepEntry('taken', uri, photo)
    persist.flush()
    return photo
  },

  isKept: (uri: string) => uri in kept(),

  /** The photos for this Timeline and for any that is gone, or all of them without a `timelineId`. The latest comes first. */
  waitingFor(timelineId?: string) {
    const isOther = (subject: { timelineId: string }) => timelineId && subject.timelineId !== timelineId
    const others = everySubject().flatMap((subject) => (isOther(subject) ? subject.timelineId : []))
    return Object.values(kept())
      .filter((photo) => !others.includes(photo.timelineId))
      .reverse()
  },

  /** To be called before they are added. Gives what is to be called once there is an answer. */
  noteSending(photos: readonly { uri: string }[]) {
    for (const { uri } of photos) sending.add(uri)
    return () => {
      for (const { uri } of photos) sending.delete(uri)
    }
  },

  /** Those with which the next picker of this Timeline begins: they were meant for it, and could not be added yet. */
  toChoose: (timelineId: string) =>
    takenPhotos.waitingFor(timelineId).filter(({ uri, isPutBack }) => !isPutBack && !sending.has(uri)),

  /** One that somebody did not want in the end is still there for a while, but isn't chosen the next time. */
  putBack({ uri }: Pick<DeviceAsset, 'uri'>, isPutBack: boolean) {
    const photo = kept()[uri]
    if (photo) keepEntry('taken', uri, { ...photo, isPutBack })
  },

  /** They are added. */
  forget(photos: readonly { uri?: string }[]) {
    for (const { uri = '' } of photos) if (takenPhotos.isKept(uri)) keepEntry('taken', uri)
  },

  /**
   * To be called when a picker opens. What has arrived without an answer, and what nobody has wanted for days, is forgotten.
   * An iPhone moves the files with each update of the app, and a full browser loses them with their page.
   */
  async bringUpToDate() {
    const isOutdated = ({ uri, isPutBack }: ReturnType<typeof kept>[string]) =>
      hasArrived(store.getState(), uri) || (isPutBack && hasPassed(uri.split('/').pop() ?? ''))
    takenPhotos.forget(Object.values(kept()).filter(isOutdated))

    for (const photo of Object.values(kept())) {
      const isThere = !!(await files.info(photo.uri))?.size
      if (!isThere && photo.uri.startsWith('blob:')) {
        takenPhotos.forget([photo]) // it was in the memory of a page that has gone
        continue
      }
      const thumbnail = files.currentAddress(photo.uri)
      const latest = { ...photo, thumbnail, isPutBack: photo.isPutBack || !isThere }
      if (!isEqual(latest, photo)) keepEntry('taken', photo.uri, latest)
    }
  },
}
