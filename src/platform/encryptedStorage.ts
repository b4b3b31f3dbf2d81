import { createMMKV } from 'react-native-mmkv'
import { settings } from './settings'

/** A named set of encrypted texts on the device, read and written at once. */
export interface EncryptedStorage {
  names(): string[]
  /** Throws when the record is damaged. */
  read(name: string): string | undefined
  /** Keeps all of the changes or, when the promise fails, none; `undefined` removes a record. */
  write(changes: ReadonlyMap<string, string | undefined>): Promise<void>
}

/** Holds a set of changes while they are carried out, so that a killed app finishes them at its next start. */
const journal = '.journal'

export async function openEncryptedStorage(instance: string): Promise<EncryptedStorage> {
  if (!settings.storeKey && !__DEV__) throw new Error('EXPO_PUBLIC_STORE_KEY is not set')
  const encryptionKey = settings.storeKey.slice(0, 32) // the longest that AES-256 takes
  const records = createMMKV({ id: instance, encryptionKey, encryptionType: 'AES-256' })

  const carryOut = (changes: Iterable<[string, string | null]>) => {
    for (const [name, text] of changes) text === null ? records.remove(name) : records.set(name, text)
    records.remove(journal)
  }

  const unfinished = records.getString(journal)
  if (unfinished) carryOut(JSON.parse(unfinished))

  return {
    names: () => records.getAllKeys(),
    read: (name) => records.getString(name),
    async write(changes) {
      const entries = [...changes].map(([name, text]): [string, string | null] => [name, text ?? null])
      if (entries.length > 1) records.set(journal, JSON.stringify(entries))
      carryOut(entries)
    },
  }
}
