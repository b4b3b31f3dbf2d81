import { NativeEventEmitter, NativeModules } from 'react-native'

/** What the native photo and video editor reports: records whose field names say what was shown. */
export const editorEvents = {
  listen(listener: (names: string[]) => void): () => void {
    const { DataPassModule } = NativeModules
    if (!DataPassModule) return () => {}
    const report = (payload?: object) => listener(Object.keys(payload ?? {}))
    const subscription = new NativeEventEmitter(DataPassModule).addListener('Analytics', report)
    return () => subscription.remove()
  },
}
