import { randomId } from '../randomId.web'
import { done } from './databaseRequest'

/** What is known of a file, by its name. Its content is kept in pieces under [id, position]. */
interface Entry {
  id: string
  size: number
  type: string
  modified: number
}

/** A long film would fill a phone's memory if it was read or written as a whole. */
const pieceSize = 4_000_000

/** Files of which some pieces are there already, but no entry yet. */
const arriving = new Set<string>()

const piecesOf = (id: string) => IDBKeyRange.bound([id], [id, []])

type Act<T> = (entries: IDBObjectStore, pieces: IDBObjectStore) => IDBRequest<T>

/** Safari drops its connection to the database while the app is not in front, and hears of that with the next try. */
const transact = <T>(mode: IDBTransactionMode, act: Act<T>) => tryOnce(mode, act).catch(() => tryOnce(mode, act))

async function tryOnce<T>(mode: IDBTransactionMode, act: Act<T>): Promise<T> {
  const opening = indexedDB.open('files', 1)
  opening.onupgradeneeded = () => {
    opening.result.createObjectStore('entries')
    opening.result.createObjectStore('pieces')
  }
  const db = await done(opening)
  try {
    // A photo may exist nowhere else: it counts as kept once it is on the disk.
    const transaction = db.transaction(['entries', 'pieces'], mode, { durability: 'strict' })
    const ended = new Promise<void>((resolve, reject) => {
      transaction.oncomplete = () => resolve()
      transaction.onabort = () => reject(transaction.error ?? new Error('The browser kept nothing'))
    })
    const request = act(transaction.objectStore('entries'), transaction.objectStore('pieces'))
    await ended
    return request.result
  } finally {
    db.close()
  }
}

/** Keeps files where the browser writes none to a folder. Array buffers, because a private window may take no blobs. */
export const fileDatabase = {
  info: (name: string) => transact<Entry | undefined>('readonly', (entries) => entries.get(name)),

  async read(name: string): Promise<Blob> {
    const entry = await fileDatabase.info(name)
    if (!entry) throw new Error(`No file ${name}`)
    const parts: Blob[] = []
    for (let at = 0; at < entry.size; at += pieceSize) {
      const piece = await transact<ArrayBuffer | undefined>('readonly', (_, pieces) => pieces.get([entry.id, at]))
      if (!piece) throw new Error(`${name} has just been replaced`)
      parts.push(new Blob([piece]))
    }
    return new Blob(parts, { type: entry.type })
  },

  /** The entry comes last, so that half a file is never found. */
  async write(name: string, content: Blob) {
    const { size, type } = content
    const id = randomId()
    arriving.add(id)
    try {
      for (let at = 0; at < size; at += pieceSize) {
        const piece = await content.slice(at, at + pieceSize).arrayBuffer()
        await transact('readwrite', (_, pieces) => pieces.put(piece, [id, at]))
      }
      await transact('readwrite', (entries, pieces) => {
        removePieces(entries.get(name), pieces)
        return entries.put({ id, size, type, modified: Date.now() } satisfies Entry, name)
      })
    } catch (error) {
      await transact('readwrite', (_, pieces) => pieces.delete(piecesOf(id))).catch(() => {})
      throw error
    } finally {
      arriving.delete(id)
    }
  },

  remove: (name: string) =>
    transact('readwrite', (entries, pieces) => {
      removePieces(entries.get(name), pieces)
      return entries.delete(name)
    }),

  /** Removes what is not needed, and what was left when the app ended in the middle of a file. */
  async removeOthers(isNeeded: (name: string) => boolean) {
    const names = await transact('readonly', (entries) => entries.getAllKeys())
    for (const name of names.map(String)) if (!isNeeded(name)) await fileDatabase.remove(name)

    await transact('readwrite', (entries, pieces) => {
      const whole: IDBRequest<Entry[]> = entries.getAll()
      const keys = pieces.getAllKeys()
      keys.onsuccess = () => {
        const ids = new Set(keys.result.map((key) => String((key as [string, number])[0])))
        for (const { id } of whole.result) ids.delete(id)
        for (const id of ids) if (!arriving.has(id)) pieces.delete(piecesOf(id))
      }
      return keys
    })
  },
}

function removePieces(finding: IDBRequest<Entry | undefined>, pieces: IDBObjectStore) {
  finding.onsuccess = () => finding.result && pieces.delete(piecesOf(finding.result.id))
}
