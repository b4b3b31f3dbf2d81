/**
 * Names the states of a recording once, as values and as a union type.
 */
export const RecordingStatuses = {
  Recording: 'recording',
  NotRecording: 'not recording',
  Finished: 'finished',
  ReadyToUpload: 'ready to upload',
} as const
export type RecordingStatus = (typeof RecordingStatuses)[keyof typeof RecordingStatuses]
