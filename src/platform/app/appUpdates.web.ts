/** A page is as new as its last load, so there is never anything to fetch. */
export const appUpdates = {
  isAvailable: async () => false,
  async fetch() {},
  async reload() {
    location.reload()
  },
}
