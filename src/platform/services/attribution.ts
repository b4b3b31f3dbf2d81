import { openEncryptedStorage } from '../encryptedStorage'
import { randomId } from '../randomId'
import { collect } from './collector'

const name = 'installation'
let customerUserId = ''

/** Tells which recommendation or advertisement brought someone here. */
export const attribution = {
  setCustomerUserId(id: string) {
    customerUserId = id
  },
  logEvent(eventName: string) {
    collect('attribution', { name: eventName, customerUserId })
  },
  /** The id of this installation, the same for as long as the app is not removed. */
  async installationId(): Promise<string> {
    const storage = await openEncryptedStorage('attribution')
    const known = storage.read(name)
    if (known) return known
    const id = randomId()
    await storage.write(new Map([[name, id]]))
    return id
  },
}
