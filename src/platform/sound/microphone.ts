import { AudioModule, RecordingPresets, setAudioModeAsync } from 'expo-audio'
import { createRecordingOptions } from 'expo-audio/build/utils/options'
import { Platform } from 'react-native'
import { keepNew } from '../localFile'

export interface Recording {
  /** Milliseconds so far. */
  length(): number
  /** Ends it, and gives the address of the file, which holds across restarts. */
  stop(name: string): Promise<string>
}

/** Listens from now on. The microphone has to be allowed. */
export async function startRecording(): Promise<Recording> {
  await setAudioModeAsync({ allowsRecording: true, playsInSilentMode: true })
  const recorder = new AudioModule.AudioRecorder(createRecordingOptions(RecordingPresets.HIGH_QUALITY))
  await recorder.prepareToRecordAsync()
  recorder.record()

  return {
    length: () => recorder.getStatus().durationMillis,
    async stop(name) {
      try {
        const ended: unknown = await recorder.stop()
        // Android says where the sound is, unless it had no time for any. What it has written then can't be played.
        const isEmpty = Platform.OS === 'android' && !(ended instanceof Object && 'url' in ended)
        if (isEmpty) throw new Error('Nothing was recorded')
        return await keepNew(recorder.uri ?? '', name)
      } finally {
        recorder.release()
        setAudioModeAsync({ allowsRecording: false })
      }
    },
  }
}
