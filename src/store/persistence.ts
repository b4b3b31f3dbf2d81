import { appState } from '@/platform/app/appState'
import { type EncryptedStorage, openEncryptedStorage } from '@/platform/encryptedStorage'
import { sleep } from '@/platform/sleep'
import { inPresentForm } from './earlierForms'
import { isSamePart, join, type Part, split } from './records'
import { data, type RootState, rootStateKeys, rootStateTable } from './rootState'
import { store } from './stateHelper'

/**
 * Not to be raised, also not to have something loaded again. After an update the app of before can open once more: it
 * can't read a state with a higher version, and signs people out. `earlierForms.ts` changes what is kept without that.
 */
const version = 11
/** Throttles the writes: changes that come together are kept together. */
const writeDelay = 250

/** What a state kept by an older build has to forget before it is used, by the version that asked for it. */
const migrations: Record<number, Partial<RootState>> = {
  2: { media: null, albumsData: null },
  3: { media: null, albumsData: null },
  4: { albumsData: null },
  5: { access_token: '', refresh_token: '' },
  6: { imglyStickersData: null },
  7: { prompt: null },
  8: { achievements: null },
  9: {},
  10: { media: null },
  11: { albumsData: null },
}

const persistedKeys = rootStateKeys.filter((key) => rootStateTable[key].persisted)

type KeptState = RootState & { version: number }

/** How deep a large value is cut into records of its own: posts by Timeline, album trees by album. */
const depths: Partial<Record<keyof KeptState, number>> = { media: 2, albumsData: 3 }

/** The records in the storage. One whose content is not known is written anew or removed. */
type Kept = Map<string, Part | undefined>

let finishRestoring: () => void
const restored = new Promise<void>((resolve) => {
  finishRestoring = resolve
})

export const persist = {
  /** Brings the kept state back and follows every change from then on. */
  async start() {
    try {
      const storage = await openEncryptedStorage('root')
      const kept: Kept = new Map(storage.names().map((name) => [name, undefined]))
      store.setState(restore(storage, kept))
      follow(storage, kept)
    } finally {
      finishRestoring() // a device that keeps nothing still runs the app
    }
  },

  /** Resolves when the kept state is back. */
  restored,

  /** Writes at once what has changed, where the usual delay could lose something that matters. */
  flush() {},

  /** Writes thousands of new posts piece by piece, between the frames: a flush has little left to write then. */
  async writeAhead() {},
}

function restore(storage: EncryptedStorage, kept: Kept): Partial<RootState> {
  const read = (name: string) => storage.read(name)
  try {
    const keptVersion = Number(storage.read('version') ?? version)
    if (!(keptVersion <= version)) throw new Error(`The kept state has the version ${keptVersion}`)
    const state: Partial<RootState> = {}
    for (const key of persistedKeys) {
      const value = join(key, read)
      if (value === undefined) continue
      Object.assign(state, { [key]: value })
      for (const [name, part] of split(key, value, depths[key])) kept.set(name, part)
    }
    for (let step = keptVersion + 1; step <= version; step++) Object.assign(state, migrations[step])
    // A load that was under way has ended with the app.
    if (state.albumsFetchStatus === 'LOADING') state.albumsFetchStatus = state.albumsData ? 'SUCCESS' : null
    return inPresentForm(state)
  } catch {
    return whatIsLeftBehind(read)
  }
}

/**
 * Pictures that wait to be sent and texts that are not saved may exist nowhere else. They outlive a state that can't be
 * read, until their owner has signed in again.
 */
function whatIsLeftBehind(read: (name: string) => string | undefined): Partial<RootState> {
  const readable = <Key extends keyof RootState>(key: Key): RootState[Key] => {
    try {
      return (join(key, read) as RootState[Key] | undefined) ?? data[key]
    } catch {
      return data[key]
    }
  }
  const uploads = [...(readable('timelineUploadingQueue') ?? []), ...readable('timelinePostsToUpload')]
  const unsaved = {
    unsavedEntries: readable('unsavedEntries'),
    unansweredDrafts: readable('unansweredDrafts'),
    lostPlaces: readable('lostPlaces'),
  }
  const userId = readable('userId')
  return { leftBehind: { ...readable('leftBehind'), ...(userId && { [userId]: { uploads, unsaved } }) } }
}

/** How many records go ahead at a time. */
const fewRecords = 8

function follow(storage: EncryptedStorage, kept: Kept) {
  let written: Partial<KeptState> = {}
  let timer: ReturnType<typeof setTimeout> | undefined

  const write = (changes: Map<string, string | undefined>) =>
    storage.write(changes).catch(() => {
      for (const name of changes.keys()) kept.set(name, undefined)
      written = {}
    })

  /**
   * A few records that are not in the storage yet. Nothing there refers to them before their index is written with
   * everything else, so that they can go ahead: thousands of posts at once would hold up the screen.
   */
  function newRecords() {
    const state = store.getState()
    const records = new Map<string, string>()
    for (const key of ['media', 'albumsData'] as const) {
      if (key in written && state[key] === written[key]) continue
      for (const [name, part] of split(key, state[key], depths[key])) {
        if (kept.has(name)) continue
        if (records.size === fewRecords) return records
        records.set(name, part.text())
        kept.set(name, part)
      }
    }
    return records
  }

  persist.writeAhead = async () => {
    for (;;) {
      const records = newRecords()
      if (records.size < fewRecords) {
        for (const name of records.keys()) kept.delete(name)
        return
      }
      write(records)
      await sleep()
    }
  }

  persist.flush = () => {
    clearTimeout(timer)
    timer = undefined
    const state: KeptState = { ...store.getState(), version }
    const changes = new Map<string, string | undefined>()
    for (const key of ['version', ...persistedKeys] as const) {
      if (key in written && state[key] === written[key]) continue
      const parts = split(key, state[key], depths[key])
      for (const [name, part] of parts) {
        if (isSamePart(kept.get(name), part)) continue
        changes.set(name, part.text())
        kept.set(name, part)
      }
      if (!depths[key]) continue // its one record has just been written
      for (const name of kept.keys()) {
        if (parts.has(name) || (name !== key && !name.startsWith(`${key}/`))) continue
        changes.set(name, undefined)
        kept.delete(name)
      }
    }
    written = state
    if (changes.size) write(changes)
  }

  store.subscribe(() => {
    timer ??= setTimeout(() => persist.writeAhead().then(persist.flush), writeDelay)
  })
  appState.listen((state) => {
    if (state !== 'active') persist.flush()
  })
}
