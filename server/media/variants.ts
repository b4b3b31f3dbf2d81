import { execFile } from 'node:child_process'
import { join } from 'node:path'
import { promisify } from 'node:util'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import { isHeic } from './heic.ts'
import type { PictureJob } from './sizes.ts'
import type { Arrival } from './storage.ts'

/** What the app asks for when it registers a file; 1 or 0. */
export interface Wanted {
  isMediumCompress?: number | null
  isSmallCompress?: number | null
  isSquared?: number | null
  /** A still of a video. */
  isGenerateThumbnail?: number | null
}

export interface Variants {
  sizes: { key: string; mimetype: string }[]
  /** What goes into the storage: the sizes and, for a photo that few devices can show, a JPEG in its place. */
  files: Arrival[]
}

interface Source extends Wanted {
  key: string
  /** Where it lies. */
  file: string
}

/**
 * Derives the wanted sizes of a stored file in the given folder. They belong beside it, under its name with an ending of
 * their own. What cannot be derived from a file of this kind is left out.
 */
export async function deriveVariants(source: Source, folder: string, signal: AbortSignal): Promise<Variants> {
  const [, name, mimetype] = /^(.*)\.(\w+)$/.exec(source.key) as RegExpExecArray
  const variants: Variants = { sizes: [], files: [] }
  const add = (ending: string, type: string) => {
    const part = join(folder, `${ending}.${type}`)
    const key = `${name}_${ending}.${type}`
    variants.sizes.push({ key, mimetype: type })
    variants.files.push({ key, part })
    return part
  }
  if (mimetype === 'm4a') return variants

  const isVideo = mimetype === 'mp4'
  const picture: PictureJob = { from: source.file, sizes: [] }
  if (isVideo) {
    picture.from = join(folder, 'still.png')
    await takeStill(source.file, picture.from, signal)
  } else if (await isHeic(source.file)) {
    picture.jpeg = join(folder, 'whole.jpg')
    variants.files.push({ key: source.key, part: picture.jpeg })
  }
  if (source.isMediumCompress) picture.sizes.push({ to: add('middle', 'jpg'), longest: 2048 })
  if (source.isSmallCompress) picture.sizes.push({ to: add('small', 'jpg'), longest: 800 })
  if (source.isSquared) picture.sizes.push({ to: add('squared', 'jpg'), longest: 900, isSquare: true })
  if (source.isGenerateThumbnail) picture.sizes.push({ to: add('thumbnail', 'jpg'), longest: 1280 })
  await run(process.execPath, [join(import.meta.dirname, 'sizes.ts'), JSON.stringify(picture)], { signal })

  if (isVideo) await reduceVideo(source.file, add('small', 'mp4'), signal) // what players open, whatever was asked for
  return variants
}

interface Limits {
  signal: AbortSignal
  minutes?: number
}

/** Whoever opens what people send does so in a process of its own, and not for ever. */
const run = (program: string, options: string[], { signal, minutes = 2 }: Limits) =>
  promisify(execFile)(program, options, { signal, timeout: minutes * 60_000, killSignal: 'SIGKILL' })

/** A film may name other files as its parts: only films are read, and only from this disk. */
const source = (file: string) => ['-format_whitelist', 'mov,matroska', '-protocol_whitelist', 'file', '-i', file]

const convert = (options: string[], limits: Limits) =>
  run(ffmpeg.path, ['-v', 'error', '-y', '-threads', '2', ...options], limits)

/** The most telling frame of a second from within the film. At its start, people are often not in view yet. */
async function takeStill(film: string, to: string, signal: AbortSignal) {
  const { stderr } = await run(ffmpeg.path, [...source(film), '-t', '0', '-f', 'null', '-'], { signal })
  const [, minutes, seconds] = /Duration: (\d+:\d+):([\d.]+)/.exec(stderr) ?? [] // a live recording may not tell it
  const start = minutes === '00:00' ? Math.min(4, Number(seconds) / 2) : minutes ? 4 : 0
  await convert(['-ss', `${start}`, ...source(film), '-vf', 'thumbnail=30', '-frames:v', '1', to], { signal })
}

async function reduceVideo(film: string, to: string, signal: AbortSignal) {
  const side = (length: string) => `'trunc(${length}*min(1,1280/max(iw,ih))/2)*2'`
  const options = [
    ...source(film),
    ...['-vf', `scale=${side('iw')}:${side('ih')}`, '-pix_fmt', 'yuv420p', '-map', '0:v:0', '-map', '0:a:0?'],
    ...['-c:v', 'libx264', '-preset', 'veryfast', '-crf', '25', '-c:a', 'aac', '-b:a', '128k'],
    ...['-movflags', '+faststart', to],
  ]
  await convert(options, { signal, minutes: 60 })
}
