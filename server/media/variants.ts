import { execFile } from 'node:child_process'
import { existsSync, renameSync } from 'node:fs'
import { rm } from 'node:fs/promises'
import { promisify } from 'node:util'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import sharp from 'sharp'
import { heicToJpeg, isHeic } from './heic.ts'
import type { Storage } from './storage.ts'

/** What the app asks for when it registers a file; 1 or 0. */
export interface Wanted {
  isMediumCompress?: number | null
  isSmallCompress?: number | null
  isSquared?: number | null
  /** A still of a video. */
  isGenerateThumbnail?: number | null
}

export interface Variant {
  key: string
  mimetype: string
}

const run = promisify(execFile)

/**
 * Derives the wanted sizes of a stored file. They lie beside it, under its name with an ending of their own. What
 * cannot be derived from a file of this kind is left out.
 */
export async function deriveVariants(storage: Storage, key: string, wanted: Wanted): Promise<Variant[]> {
  const [, name, mimetype] = /^(.*)\.(\w+)$/.exec(key) as RegExpExecArray
  const variant = (ending: string, type = 'jpg') => ({ key: `${name}${ending}.${type}`, mimetype: type })
  if (mimetype === 'm4a') return []

  const isVideo = mimetype === 'mp4'
  const original = storage.file(key)
  const needsStill = isVideo || (await isHeic(original))
  const still = needsStill ? storage.file(`${name}_still.${isVideo ? 'png' : 'jpg'}`) : original
  if (needsStill) await (isVideo ? takeStill : heicToJpeg)(original, still)

  const sizes = [
    { ending: '_middle', longest: 2048, isWanted: wanted.isMediumCompress },
    { ending: '_small', longest: 800, isWanted: wanted.isSmallCompress },
    { ending: '_squared', longest: 900, isWanted: wanted.isSquared },
    { ending: '_thumbnail', longest: 1280, isWanted: wanted.isGenerateThumbnail },
  ].filter(({ isWanted }) => isWanted)
  const variants = sizes.map(({ ending }) => variant(ending))
  await Promise.all(
    sizes.map(({ ending, longest }, i) =>
      shrink(still, storage.file((variants[i] as Variant).key), longest, ending === '_squared'),
    ),
  )

  // A photo that few devices can show gives way to its JPEG, unless it was deleted meanwhile.
  if (needsStill && !isVideo && existsSync(original)) renameSync(still, original)
  else if (needsStill) await rm(still)
  if (!isVideo) return variants
  const small = variant('_small', 'mp4') // what players open, whatever was asked for
  await reduceVideo(original, storage.file(small.key))
  return [...variants, small]
}

async function shrink(from: string, to: string, longest: number, isSquare: boolean) {
  await sharp(from, { failOn: 'none' })
    .autoOrient()
    .resize({
      width: longest,
      height: longest,
      fit: isSquare ? 'cover' : 'inside',
      position: 'attention', // keeps the face of a child who does not stand in the middle
      withoutEnlargement: true,
    })
    .flatten({ background: 'white' })
    .jpeg({ quality: 82, progressive: true, mozjpeg: true })
    .toFile(to)
}

/** A film may name other files as its parts: only films are read, and only from this disk. */
const source = (file: string) => ['-format_whitelist', 'mov,matroska', '-protocol_whitelist', 'file', '-i', file]

const convert = (...options: string[]) => run(ffmpeg.path, ['-v', 'error', '-y', '-threads', '2', ...options])

/** The most telling of the first frames; the very first is often black. */
const takeStill = (film: string, to: string) => convert(...source(film), '-vf', 'thumbnail=30', '-frames:v', '1', to)

async function reduceVideo(film: string, to: string) {
  const side = (length: string) => `'trunc(${length}*min(1,1280/max(iw,ih))/2)*2'`
  await convert(
    ...source(film),
    ...['-vf', `scale=${side('iw')}:${side('ih')}`, '-pix_fmt', 'yuv420p', '-map', '0:v:0', '-map', '0:a:0?'],
    ...['-c:v', 'libx264', '-preset', 'veryfast', '-crf', '25', '-c:a', 'aac', '-b:a', '128k'],
    ...['-movflags', '+faststart', to],
  )
}
