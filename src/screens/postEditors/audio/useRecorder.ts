import { useEffect, useRef, useState } from 'react'
import { beforeScreenGoes } from '@/api/session/workToFinish'
import { cautionPopUp, requestFailedPopUp } from '@/bridge/popUps'
import { useBusy } from '@/components/useBusy'
import { useStableCallback } from '@/components/useStableCallback'
import { requestAudio } from '@/deviceAccess/photosCameraMicrophone'
import { convertMsToMinutesSeconds } from '@/formats/duration'
import { t } from '@/localization/translate'
import { appState } from '@/platform/app/appState'
import { useStayAwake } from '@/platform/device/useStayAwake'
import { files } from '@/platform/files'
import { passingName } from '@/platform/passingFiles'
import { type Recording, startRecording } from '@/platform/sound/microphone'

const updateInterval = 200

/** Ends what is being recorded on a screen that another recorder covers: an iPhone would end both. */
let endOther = async () => {}

/**
 * Records up to `limit` milliseconds. The recording is handed over wherever it ends: by a tap, at the limit, with the
 * session, when another tab takes over, or when the app goes to the background, from where it might not return. Whoever
 * leaves the screen lets go of the microphone.
 */
export function useRecorder(limit: number, onRecorded: (recording: string, duration: number) => void) {
  const active = useRef<Recording>(undefined)
  const ending = useRef<Promise<void>>(undefined)
  const isGone = useRef(false)
  const [isRecording, setIsRecording] = useState(false)
  const [length, setLength] = useState(0)
  const [, run] = useBusy()
  useStayAwake(isRecording)

  /** Whoever asks while it is ending waits for that. */
  const stop = useStableCallback(async () => {
    const recording = active.current
    active.current = undefined
    if (recording) ending.current = finish(recording)
    await ending.current
  })
  const finish = async (recording: Recording) => {
    const duration = Math.min(Math.round(recording.length()), limit)
    try {
      const address = await recording.stop(`${passingName('note')}.m4a`)
      if (isGone.current) await files.remove(address)
      else onRecorded(address, duration)
    } catch {
      requestFailedPopUp()
    }
    setIsRecording(false)
  }

  useEffect(() => {
    if (!isRecording) return
    const timer = setInterval(() => {
      const now = active.current?.length() ?? 0
      setLength(Math.min(now, limit))
      if (now < limit) return
      stop()
      cautionPopUp(t('audioRecordLimit', { max: convertMsToMinutesSeconds(limit) }))
    }, updateInterval)
    const release = appState.listen((state) => state === 'background' && stop())
    const releaseScreen = beforeScreenGoes(stop)
    return () => {
      clearInterval(timer)
      release()
      releaseScreen()
    }
  }, [isRecording, limit, stop])

  useEffect(() => {
    isGone.current = false
    return () => {
      isGone.current = true
      if (active.current) drop(active.current)
      active.current = undefined
    }
  }, [])

  return {
    isRecording,
    length,
    start: () =>
      run(async () => {
        if (active.current || !(await requestAudio())) return
        try {
          await endOther()
          const recording = await startRecording()
          if (isGone.current) return drop(recording)
          active.current = recording
          endOther = stop
          setLength(0)
          setIsRecording(true)
        } catch {
          requestFailedPopUp()
        }
      }),
    stop,
  }
}

/** Lets go of the microphone. */
const drop = async (recording: Recording) => {
  try {
    await files.remove(await recording.stop('left.m4a'))
  } catch {}
}
