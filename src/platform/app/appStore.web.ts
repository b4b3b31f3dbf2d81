import { openNewest } from '../browser/worker'

/** The newest version of a page comes with its next load. */
export const updateFromStore = openNewest

/** A page has no store. */
export const reviewInStore = async () => false
