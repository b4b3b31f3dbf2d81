import { keepWholeApp, openNewest } from '../browser/worker'

/** A page is as new as its last load, so there is never anything to fetch. */
export const appUpdates = {
  isAvailable: async () => false,
  async fetch() {},
  reload: openNewest,
  keepWhole: keepWholeApp,
}
