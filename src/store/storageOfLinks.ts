import { type EncryptedStorage, openEncryptedStorage } from '@/platform/encryptedStorage'

let storage: Promise<EncryptedStorage> | undefined

/** Keeps the link that the app was opened with until somebody has dealt with it, through restarts too. */
export const storageOfLinks = () => {
  storage ??= openEncryptedStorage('links')
  return storage
}

export const linkingParamsKey = 'linkingParams'
