import { type EncryptedStorage, openEncryptedStorage } from '@/platform/encryptedStorage'

let storage: Promise<EncryptedStorage> | undefined

/** Keeps the link that the app was opened with until somebody has dealt with it, through restarts too. */
export const storageOfLinks = () => {
  storage ??= openEncryptedStorage('links')
  return storage
}

export const linkingParamsKey = 'linkingParams'

/** What is known of a link that opened the app. */
export interface DeepLinkEvent {
  /** "FOUND" for one that leads somewhere. */
  deepLinkStatus: string
  data?: {
    campaign?: string
    /** Repeats the campaign in the links of invitations. */
    deep_link_sub1?: string
    /** The token of an invitation or a referral. */
    deep_link_value?: string
  }
}

/** The one link that waits. What cannot be written is lost with the next restart, and disturbs nobody. */
export const pendingLink = {
  keep: (event: DeepLinkEvent) => write(JSON.stringify(event)),
  forget: () => write(undefined),
  async read(): Promise<DeepLinkEvent | undefined> {
    try {
      return JSON.parse((await storageOfLinks()).read(linkingParamsKey) ?? '')
    } catch {
      return undefined
    }
  },
}

async function write(event?: string) {
  try {
    await (await storageOfLinks()).write(new Map([[linkingParamsKey, event]]))
  } catch {}
}
