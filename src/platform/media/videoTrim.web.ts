import { ALL_FORMATS, BlobSource, BufferTarget, Conversion, Input, Mp4OutputFormat, Output } from 'mediabunny'
import { files, keepContent } from '../files.web'
import type { trimVideo as trimOnPhone } from './videoTrim'

/**
 * Seconds by which the copied part may begin too early, so that the film need not be encoded anew. A browser that cannot
 * encode copies from the last key frame before the cut, and players pass over what comes too early.
 */
const tolerances = [0.25, Number.POSITIVE_INFINITY]

const open = (film: Blob) => new Input({ source: new BlobSource(film), formats: ALL_FORMATS })

export const trimVideo: typeof trimOnPhone = async (source, start, end, name) => {
  const film = await files.read(source)
  for (const boundaryTolerance of tolerances) {
    const input = open(film)
    const target = new BufferTarget()
    const conversion = await Conversion.init({
      input,
      output: new Output({ format: new Mp4OutputFormat(), target }),
      trim: { start, end },
      copy: { boundaryPolicy: 'expand', boundaryTolerance, shiftTolerance: Number.POSITIVE_INFINITY },
      showWarnings: false,
    })
    if (conversion.discardedTracks.length && boundaryTolerance !== tolerances.at(-1)) continue
    await conversion.execute()
    input.dispose()
    const cut = new Blob([target.buffer as ArrayBuffer], { type: 'video/mp4' })
    // The cut can take the place of the only film there is: sound alone is a failure.
    if (await open(cut).getPrimaryVideoTrack()) return keepContent(cut, name)
  }
  throw new Error('The video cannot be cut')
}
