import { inTime } from '../browser/inTime'
import { keepContent } from '../files.web'
import type { startRecording as startOnPhone } from './microphone'

/** What every phone can play. Not every browser writes it. */
const common = 'audio/mp4; codecs=mp4a.40.2'

export const startRecording: typeof startOnPhone = async () => {
  const stream = await navigator.mediaDevices.getUserMedia({ audio: true })
  const recorder = new MediaRecorder(stream, MediaRecorder.isTypeSupported(common) ? { mimeType: common } : {})
  const parts: Blob[] = []
  recorder.ondataavailable = ({ data }) => parts.push(data)
  const ended = new Promise((resolve) => {
    recorder.onstop = resolve
  })
  recorder.start()
  const converter = import('mediabunny') // at the end there may be no connection
  converter.catch(() => {})
  const start = performance.now()

  return {
    length: () => performance.now() - start,
    async stop(name) {
      if (recorder.state !== 'inactive') recorder.stop()
      await ended
      for (const track of stream.getTracks()) track.stop()
      return keepContent(await withLength(new Blob(parts, { type: recorder.mimeType }), converter), name)
    },
  }
}

/**
 * A browser writes down a recording as it comes, without its length. As an MPEG-4 file it can be wound. Where the script
 * for that does not arrive, it stays as it is.
 */
async function withLength(recording: Blob, converter: Promise<typeof import('mediabunny')>) {
  const arrived = await inTime(converter)
  if (!arrived) return recording
  const { ALL_FORMATS, BlobSource, BufferTarget, Conversion, Input, Mp4OutputFormat, Output } = arrived
  try {
    const input = new Input({ source: new BlobSource(recording), formats: ALL_FORMATS })
    const target = new BufferTarget()
    const output = new Output({ format: new Mp4OutputFormat(), target })
    const conversion = await Conversion.init({ input, output, showWarnings: false })
    await conversion.execute()
    return new Blob([target.buffer as ArrayBuffer], { type: 'audio/mp4' })
  } catch {
    return recording
  }
}
