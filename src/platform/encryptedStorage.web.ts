import { loadScript } from './app/loadScript'
import { done } from './browser/databaseRequest'
import { beginAnew } from './browser/worker'
import type { EncryptedStorage } from './encryptedStorage'
import { sleep } from './sleep'

type Sealed = Uint8Array<ArrayBuffer>

/** Milliseconds. */
const pause = 3000

/**
 * Comes in a script of its own, together with the first animation, so that the first picture waits for less. Without it
 * somebody would seem to be signed out, and sign in beside photos that nothing knows any more: the page begins anew until
 * it is there, or opens the version before if that lies here as a whole.
 */
const cipher = loadScript(() => import('@noble/ciphers/chacha.js')).catch(async () => {
  await sleep(pause)
  beginAnew()
  return new Promise<never>(() => {})
})
const nonceSize = 12
/** The browser loses larger values when they are written while the page closes. */
const pieceSize = 60_000

let isReadOnly = false

/** For a page that another one has taken the data from. */
export function stopWriting() {
  isReadOnly = true
}

function createRecords(this: IDBOpenDBRequest) {
  return this.result.createObjectStore('records')
}

/** One database for each instance. A record is kept in pieces under [name, position], the key under "key". */
export async function openEncryptedStorage(instance: string): Promise<EncryptedStorage> {
  const opening = indexedDB.open(instance, 1)
  opening.onupgradeneeded = () => createRecords.call(opening).put(crypto.getRandomValues(new Uint8Array(32)), 'key')
  const [first, { chacha20poly1305 }] = await Promise.all([done(opening), cipher])
  let db = first

  const content = db.transaction('records').objectStore('records')
  const [names, values] = await Promise.all([done(content.getAllKeys()), done<Sealed[]>(content.getAll())])
  const pieces = new Map<string, Sealed[]>()
  let key: Sealed = new Uint8Array()
  names.forEach((name, i) => {
    const value = values[i] as Sealed
    if (!Array.isArray(name)) key = value
    else pieces.set(String(name[0]), [...(pieces.get(String(name[0])) ?? []), value])
  })
  const sealed = new Map([...pieces].map(([name, parts]) => [name, join(parts)]))

  const seal = (text: string) => {
    const nonce = crypto.getRandomValues(new Uint8Array(nonceSize))
    return join([nonce, chacha20poly1305(key, nonce).encrypt(new TextEncoder().encode(text)) as Sealed])
  }

  return {
    names: () => [...sealed.keys()],
    read(name) {
      const record = sealed.get(name)
      if (!record) return undefined
      const [nonce, text] = [record.subarray(0, nonceSize), record.subarray(nonceSize)]
      return new TextDecoder().decode(chacha20poly1305(key, nonce).decrypt(text))
    },
    async write(changes) {
      if (isReadOnly) return
      for (const [name, text] of changes) text === undefined ? sealed.delete(name) : sealed.set(name, seal(text))
      let transaction: IDBTransaction
      try {
        transaction = db.transaction('records', 'readwrite', { durability: 'relaxed' })
      } catch {
        // Somebody has cleared the browser's data. All of it goes into a new database, or nothing could be saved any more.
        db = await done(Object.assign(indexedDB.open(instance, 1), { onupgradeneeded: createRecords }))
        transaction = db.transaction('records', 'readwrite')
        transaction.objectStore('records').put(key, 'key')
        return writeRecords(transaction, sealed.keys())
      }
      return writeRecords(transaction, changes.keys())
    },
  }

  function writeRecords(transaction: IDBTransaction, names: Iterable<string>) {
    const records = transaction.objectStore('records')
    for (const name of names) {
      records.delete(IDBKeyRange.bound([name], [name, []]))
      const record = sealed.get(name) ?? new Uint8Array()
      for (let at = 0; at < record.length; at += pieceSize) records.put(record.slice(at, at + pieceSize), [name, at])
    }
    transaction.commit() // without it, what is written while the page closes is lost
    return new Promise<void>((resolve, reject) => {
      transaction.oncomplete = () => resolve()
      transaction.onabort = () => reject(transaction.error)
    })
  }
}

function join(parts: Sealed[]): Sealed {
  if (parts.length === 1) return parts[0] as Sealed
  const all = new Uint8Array(parts.reduce((size, part) => size + part.length, 0))
  let at = 0
  for (const part of parts) {
    all.set(part, at)
    at += part.length
  }
  return all
}
