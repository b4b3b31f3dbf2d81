import * as Updates from 'expo-updates'

/** New versions of the app's script, published for this build of the app. */
export const appUpdates = {
  isAvailable: async () => (await Updates.checkForUpdateAsync()).isAvailable,
  async fetch() {
    await Updates.fetchUpdateAsync()
  },
  reload: () => Updates.reloadAsync(),
  /** Has this version lie on the device as a whole, once all that is needed soon has been loaded. A phone always has it so. */
  async keepWhole() {},
}
