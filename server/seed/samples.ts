import { execFile, fork } from 'node:child_process'
import { createHash } from 'node:crypto'
import { once } from 'node:events'
import { existsSync, globSync, readFileSync } from 'node:fs'
import { availableParallelism } from 'node:os'
import { dirname, join } from 'node:path'
import { text } from 'node:stream/consumers'
import { promisify } from 'node:util'
import { removeAbandoned } from '../data/abandoned.ts'

/** What decides how the sample files look. */
const drawingCode = [
  ...globSync(join(import.meta.dirname, '../drawing/*.ts')).sort(),
  ...globSync(join(import.meta.dirname, 'painting/**/*.ts')).sort(),
  ...globSync(join(import.meta.dirname, '../albums/milestones/*.ts')).sort(),
  join(import.meta.dirname, '../catalogue/offers.ts'),
  join(import.meta.dirname, '../achievements/goals.ts'),
  ...['brands', 'products', 'tips'].map((name) => join(import.meta.dirname, `../discover/${name}.ts`)),
]

/** The cache folder of what this code draws. Its name is a hash of the code: after a change all is drawn anew. */
function cacheOf(code: readonly string[]) {
  const hash = createHash('sha256')
  for (const file of code) hash.update(readFileSync(file))
  return join(import.meta.dirname, '../../.cache/seed', hash.digest('hex').slice(0, 16))
}
const cache = cacheOf(drawingCode)

/** The pictures, films and sounds of the sample family and of the catalogue, painted once and then kept. */
export const samplesFolder = `${cache}-family`

/** What the photo library of a phone in the browser holds at first, with the manifest `library.json`. */
export const phoneFolder = `${cache}-phone`

/**
 * The films and the music of the Studio. They take minutes, so a new drawing elsewhere does not make them anew, and each
 * file comes on its own.
 */
export const studioFolder = `${cacheOf(globSync(join(import.meta.dirname, '../studio/film/**/*.ts')).sort())}-studio`

/** Resolves once all of them are there. */
export async function makeStudioSamples() {
  await paintSamples()
  removeAbandoned(dirname(cache), /\.(\d+)$/)
  if (existsSync(studioFolder)) removeAbandoned(studioFolder, /^unfinished-(\d+)-/)
  const program = join(import.meta.dirname, '../studio/film/makeSamples.ts')
  // Who ends the server while they are made need not read what that broke off.
  const maker = fork(program, [studioFolder, samplesFolder], { stdio: ['ignore', 'inherit', 'pipe', 'ipc'] })
  const [[code], complaints] = await Promise.all([once(maker, 'exit'), maker.stderr && text(maker.stderr)])
  if (code) throw new Error(`Not all films of the Studio could be made. ${complaints}`)
}

const painted = new Map<string, Promise<unknown>>()

/** Resolves once the files of a part are there. */
export async function paintSamples(part: 'family' | 'phone' = 'family') {
  const folder = part === 'phone' ? phoneFolder : samplesFolder
  if (existsSync(folder)) return
  // A program of its own: it needs more threads than a server, and for a few seconds all the processor's power.
  const painting =
    painted.get(part) ??
    promisify(execFile)(process.execPath, [join(import.meta.dirname, 'painting/index.ts'), part, folder], {
      env: { ...process.env, UV_THREADPOOL_SIZE: String(availableParallelism() + 1) },
    })
      .catch(({ stderr }) => {
        throw new Error(`The sample pictures could not be painted. ${stderr.trim()}`)
      })
      .finally(() => painted.delete(part))
  painted.set(part, painting)
  await painting
}
