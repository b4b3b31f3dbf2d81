import { ALL_FORMATS, BufferSource, Input } from 'mediabunny'

/**
 * A cut can take the place of the only film there is. Where the chosen part has no key frame and can't be encoded anew,
 * sound is all that is left of it.
 */
export async function hasPicture(film: ArrayBuffer) {
  const input = new Input({ source: new BufferSource(film), formats: ALL_FORMATS })
  return !!(await input.getPrimaryVideoTrack())
}
