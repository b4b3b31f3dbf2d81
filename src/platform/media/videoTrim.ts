import { Directory, File, Paths } from 'expo-file-system'
import { ALL_FORMATS, BufferTarget, Conversion, CustomSource, Input, Mp4OutputFormat, Output } from 'mediabunny'

/**
 * Writes the seconds between two moments of a video to a new file of the given name. Gives its address. Nothing that
 * lies outside of them gets into the new file.
 */
export async function trimVideo(source: string, start: number, end: number, name: string): Promise<string> {
  const original = new File(source)
  const content = original.open()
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
  const conversion = await Conversion.init({ input, output, trim: { start, end }, copy })
  await conversion.execute()
  input.dispose()

  const folder = new Directory(Paths.document, 'kept')
  folder.create({ intermediates: true, idempotent: true })
  const edited = new File(folder, name)
  await edited.write(new Uint8Array(target.buffer as ArrayBuffer))
  return edited.uri
}
