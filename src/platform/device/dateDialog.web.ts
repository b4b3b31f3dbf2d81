/*
 * Offers no date dialog in a browser: `open` does nothing there.
 */
import type { dateDialog as phoneDateDialog } from './dateDialog'

export const dateDialog: typeof phoneDateDialog = { isOffered: false, open() {} }
