import { ALL_FORMATS, BlobSource, BufferTarget, Conversion, Input, Mp4OutputFormat, Output } from 'mediabunny'
import { files, keepContent } from '../files.web'
import type { trimVideo as trimOnPhone } from './videoTrim'

/**
 * Seconds by which a cut may lie off, so that the film need not be encoded anew. A browser that cannot encode cuts
 * where the film allows it.
 */
const tolerances = [0.25, Number.POSITIVE_INFINITY]

export const trimVideo: typeof trimOnPhone = async (source, start, end, name) => {
  const film = await files.read(source)
  for (const boundaryTolerance of tolerances) {
    const input = new Input({ source: new BlobSource(film), formats: ALL_FORMATS })
    const target = new BufferTarget()
    const conversion = await Conversion.init({
      input,
      output: new Output({ format: new Mp4OutputFormat(), target }),
      trim: { start, end },
      copy: { boundaryPolicy: 'shrink', boundaryTolerance, shiftTolerance: Number.POSITIVE_INFINITY },
      showWarnings: false,
    })
    if (conversion.discardedTracks.length && boundaryTolerance !== tolerances.at(-1)) continue
    await conversion.execute()
    input.dispose()
    return keepContent(new Blob([target.buffer as ArrayBuffer], { type: 'video/mp4' }), name)
  }
  throw new Error('The video cannot be cut')
}
