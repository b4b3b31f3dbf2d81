/*
 * Cuts a video in the browser, trying `ways` in order until a result has a picture. The film is
 * read once, but each attempt gets an input and a target of its own. When no way gives a picture,
 * it throws.
 */
import { ALL_FORMATS, BlobSource, BufferTarget, Conversion, Input, Mp4OutputFormat, Output } from 'mediabunny'
import { files, keepContent } from '../files.web'
import { hasPicture } from '../media/hasPicture'
import type { trimVideo as trimOnPhone } from './videoTrim'

/** What can't be copied exactly, but for a moment of sound, is encoded anew. Who can't encode cuts at key frames. */
const ways = [
  { boundaryPolicy: 'expand', boundaryTolerance: 0.1 },
  { boundaryPolicy: 'shrink', boundaryTolerance: Number.POSITIVE_INFINITY },
] as const

export const trimVideo: typeof trimOnPhone = async (source, start, end, name) => {
  const film = await files.read(source)
  for (const way of ways) {
    const input = new Input({ source: new BlobSource(film), formats: ALL_FORMATS })
    const target = new BufferTarget()
    const conversion = await Conversion.init({
      input,
      output: new Output({ format: new Mp4OutputFormat(), target }),
      trim: { start, end },
      copy: { ...way, shiftTolerance: Number.POSITIVE_INFINITY },
      showWarnings: false,
    })
    // A discarded track would be missing from the cut, so the first way is given up before
    // anything is written. The last one goes on without that track.
    if (conversion.discardedTracks.length && way !== ways.at(-1)) continue
    await conversion.execute()
    input.dispose()
    const cut = target.buffer as ArrayBuffer
    if (await hasPicture(cut)) return keepContent(new Blob([cut], { type: 'video/mp4' }), name)
  }
  throw new Error('The video cannot be cut')
}
