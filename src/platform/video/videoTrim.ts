import { File, FileMode, Paths } from 'expo-file-system'
import { ALL_FORMATS, BufferTarget, Conversion, CustomSource, Input, Mp4OutputFormat, Output } from 'mediabunny'
import { keepNew } from '../localFile'
import { hasPicture } from '../media/hasPicture'
import { randomId } from '../randomId'

/**
 * Writes the seconds between two moments of a video to a new file of the given name. Gives its address. Nothing that
 * lies outside of them gets into the new file.
 */
export async function trimVideo(source: string, start: number, end: number, name: string): Promise<string> {
  const original = new File(source)
  const content = original.open(FileMode.ReadOnly) // more is not allowed in the device's library
  const read = (from: number, to: number) => {
    content.offset = from
    return content.readBytesSync(to - from)
  }
  const input = new Input({
    source: new CustomSource({ getSize: () => original.size, read, dispose: () => content.close() }),
    formats: ALL_FORMATS,
  })
  const target = new BufferTarget()
  const output = new Output({ format: new Mp4OutputFormat(), target })
  // A phone has nothing here to encode with, so a cut lies where the film allows one.
  const copy = { mode: 'forced', boundaryPolicy: 'shrink', shiftTolerance: Number.POSITIVE_INFINITY } as const
  try {
    await (await Conversion.init({ input, output, trim: { start, end }, copy })).execute()
  } finally {
    input.dispose()
  }

  const film = target.buffer as ArrayBuffer
  if (!(await hasPicture(film))) throw new Error('The video cannot be cut')
  const cut = new File(Paths.cache, randomId())
  await cut.write(new Uint8Array(film))
  return keepNew(cut.uri, name)
}
