import { AudioModule, RecordingPresets, setAudioModeAsync } from 'expo-audio'
import { createRecordingOptions } from 'expo-audio/build/utils/options'
import { files } from '../files'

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
        await recorder.stop()
        return await files.keep(recorder.uri ?? '', name)
      } finally {
        recorder.release()
        setAudioModeAsync({ allowsRecording: false })
      }
    },
  }
}
