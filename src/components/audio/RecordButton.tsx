/*
 * Draws one of two pressables by the recording status: a microphone that calls `startRecording`,
 * or an animation that calls `stopRecording`. It keeps no state of its own, so a press changes the
 * picture only once the parent passes a new `recordingStatus`. In the ready-to-upload status
 * neither is drawn, but the row keeps its height.
 */
import { StyleSheet, View } from 'react-native'
import { RecordingAnimation } from '@/assets/animations/recording'
import { useTranslation } from '@/localization/translate'
import { AnimationView } from '@/platform/views/AnimationView'
import { CustomPressable } from '../buttons/CustomPressable'
import { MicroIcon } from '../icons/player/MicroIcon'
import { TapGuard } from '../TapGuard'
import { type RecordingStatus, RecordingStatuses } from './recordingStatuses'

interface RecordButtonProps {
  recordingStatus: RecordingStatus
  startRecording: () => void
  stopRecording: () => void
}

/** Starts a recording and ends it. There is one only: after it the microphone rests. */
export function RecordButton({ recordingStatus, startRecording, stopRecording }: RecordButtonProps) {
  const { t } = useTranslation()
  // A finished recording still shows the microphone, dimmed and disabled, so that a press cannot
  // begin a second one.
  const isOver = recordingStatus === RecordingStatuses.Finished

  // The status is the key of `TapGuard`, so a change of status mounts a fresh guard.
  return (
    <View style={styles.row}>
      {recordingStatus === RecordingStatuses.Recording && (
        <CustomPressable aria-label={t('stopRecording')} buttonStyle={styles.recording} onPress={stopRecording}>
          <AnimationView source={RecordingAnimation} style={styles.animation} />
        </CustomPressable>
      )}
      {(recordingStatus === RecordingStatuses.NotRecording || isOver) && (
        <CustomPressable
          aria-label={t('startRecording')}
          disabled={isOver}
          buttonStyle={[styles.microphone, isOver && styles.resting]}
          onPress={startRecording}
        >
          <MicroIcon />
        </CustomPressable>
      )}
      <TapGuard key={recordingStatus} />
    </View>
  )
}

/**
 * Each radius is half its side, 37.5 of 75 and 42.5 of 85, which makes circles.
 */
const styles = StyleSheet.create({
  row: { width: '100%', height: 90, alignItems: 'center', justifyContent: 'center' },
  microphone: { width: 75, height: 75, borderRadius: 37.5 },
  resting: { opacity: 0.4 },
  recording: { width: 85, height: 85, borderRadius: 42.5 },
  animation: { width: '130%', height: '130%' },
})
