import { openEncryptedStorage } from '../encryptedStorage'
import { randomId } from '../randomId'
import { settings } from '../settings'
import { collect } from './collector'

const name = 'installation'
let customerUserId = ''

/** What a link invites to: a Timeline, or the app alone. */
export const CustomDeepLinksCampaigns = { INVITE: 'invite', REF: 'ref', DEFAULT: 'default' } as const

/** Tells which recommendation or advertisement brought someone here. */
export const attribution = {
  setCustomerUserId(id: string) {
    customerUserId = id
  },
  logEvent(eventName: string) {
    collect('attribution', { name: eventName, customerUserId })
  },
  /** A link that opens the app, or the place to get it. With a token it leads to an invitation. */
  async link(token?: string): Promise<string> {
    return token
      ? `${settings.linkUrl}/invite/${encodeURIComponent(token)}?c=${CustomDeepLinksCampaigns.INVITE}`
      : `${settings.linkUrl}/`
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
