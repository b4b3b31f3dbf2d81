/*
 * Opens a new tab without an `opener`, and resolves without waiting for it.
 */
import type { openWebPage as openPhoneWebPage } from './webPage'

export const openWebPage: typeof openPhoneWebPage = async (url) => {
  open(url, '_blank', 'noopener')
}
