/*
 * Makes short films and sound files by handing pictures and recorded sound to ffmpeg. shoot
 * renders the still and every mover as PNG in a temporary folder, writes the sound beside them,
 * and lets one filter graph lay the movers over the still in order, sway the frame and encode the
 * result. The other functions work on finished files or on sound alone. Each step waits for its
 * ffmpeg process, and a failing process rejects the promise.
 */
import { execFile } from 'node:child_process'
import { mkdtemp, rename, rm, writeFile } from 'node:fs/promises'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import sharp from 'sharp'
import { withSprites } from '../../drawing/emoji.ts'
import { develop } from '../../drawing/picture.ts'
import { sharedLight } from '../../drawing/shapes.ts'
import { compose, type Photo } from './album/photo.ts'
import { record, type SoundName } from './sounds.ts'

const run = promisify(execFile)

/** Something that moves before a still picture. Places are formulas of the time `t`, in the picture's units. */
export interface Mover {
  /**
   * SVG markup without the outer svg element, in a box from 0 0 to width and height. Whatever lies
   * outside the box is cut off.
   */
  art: string
  width: number
  height: number
  /** Its upper left corner. */
  x: string
  /**
   * Like x, an ffmpeg expression evaluated for each frame. It stands between single quotes in the
   * filter graph, so it must not contain one itself.
   */
  y: string
  /** How far it leans, in radians. */
  lean?: string
}

export interface Film {
  seconds: number
  still: Photo
  /**
   * Later ones pass in front of earlier ones. At least one is needed, because the camera step
   * takes its picture from the last overlay.
   */
  movers: Mover[]
  sound: SoundName
}

/**
 * Pixels per picture unit, applied to the size of the movers and to their places. It has to agree
 * with the 600 pixels asked of develop, or movers and still would no longer match.
 */
const scale = 0.6
const frames = 20

export async function shoot(name: string, { seconds, still, movers, sound }: Film, file: string) {
  // A folder of its own for each call, so films made at the same time don't overwrite each other's
  // still.png.
  const folder = await mkdtemp(join(tmpdir(), 'film-'))
  const at = (part: string) => join(folder, part)
  try {
    await (await develop({ ...compose(name, still), pixels: 600 })).png({ compressionLevel: 1 }).toFile(at('still.png'))
    // Recorded for the length of the film, while saveSound leaves the length to record.
    await writeFile(at('sound.wav'), record(sound, seconds))
    await Promise.all(
      movers.map(async ({ art, width, height }, i) => {
        // The viewBox keeps the mover's own units and only the outer size shrinks: a mover 200
        // wide becomes 120 pixels.
        const drawn = `<svg xmlns="http://www.w3.org/2000/svg" width="${Math.round(width * scale)}" height="${Math.round(height * scale)}" viewBox="0 0 ${width} ${height}">${sharedLight}${art}</svg>`
        await sharp(Buffer.from(await withSprites(drawn, scale)), { unlimited: true })
          .png({ compressionLevel: 1 })
          .toFile(at(`${i}.png`))
      }),
    )
    // Each picture is read and converted once, then shown again and again.
    const lasting = `loop=-1:1:0,setpts=N/${frames}/TB`
    // Input 0 is the still, so mover i is input i + 1. Each overlay takes the result of the one
    // before: still and mover0 give laid0, laid0 and mover1 give laid1. The brackets around a
    // formula let the scale act on all of it, so 100+50*t becomes 0.6*(100+50*t). Rotation fills
    // the corners with clear black but keeps the frame's size, so art that leans needs some room
    // around it.
    const steps = movers.flatMap(({ x, y, lean }, i) => [
      `[${i + 1}]format=yuva420p,${lasting}${lean ? `,rotate=a='${lean}':c=black@0` : ''}[mover${i}]`,
      `[${i ? `laid${i - 1}` : 'still'}][mover${i}]overlay=x='${scale}*(${x})':y='${scale}*(${y})'[laid${i}]`,
    ])
    // A hand holds the camera.
    const hand = `[laid${movers.length - 1}]crop=w='trunc(iw*0.96/2)*2':h='trunc(ih*0.96/2)*2':x='iw*0.02+5*sin(t*1.1)':y='ih*0.02+4*sin(t*1.7)',format=yuv420p[film]`
    // The inputs must stand in the order the graph counts on, with the sound last: two movers make
    // it 3:a. The camera step crops to 96 percent, rounded down to even sides as yuv420p needs,
    // and its sway of 5 and 4 pixels stays within the 2 percent margin, 12 pixels at a side of
    // 600. Looped pictures never end by themselves, so -t is what stops the film.
    await run(ffmpeg.path, [
      ...[
        '-v',
        'error',
        '-y',
        '-filter_complex_threads',
        '1',
        ...['still.png', ...movers.map((_, i) => `${i}.png`), 'sound.wav'].flatMap((part) => ['-i', at(part)]),
      ],
      ...[
        '-filter_complex',
        [`[0]format=yuv420p,${lasting}[still]`, ...steps, hand].join(';'),
        '-map',
        '[film]',
        '-map',
        `${movers.length + 1}:a`,
      ],
      ...[
        '-r',
        String(frames),
        '-c:v',
        'libx264',
        '-preset',
        'veryfast',
        '-crf',
        '26',
        '-threads',
        '1',
        '-c:a',
        'aac',
        '-b:a',
        '96k',
      ],
      ...['-movflags', '+faststart', '-t', String(seconds), file],
    ])
  } finally {
    // Runs after a failure too, so no half-made pictures stay behind in the temporary directory.
    await rm(folder, { recursive: true })
  }
}

/** Lets a film run several times in one file. */
export async function repeat(file: string, rounds: number) {
  // The name must contain .mp4, or input and output would be the same file.
  const long = file.replace('.mp4', '_long.mp4')
  // The option counts extra rounds after the first, so rounds = 3 passes 2. Rounds must be 1 or
  // more, since -1 means endless looping to ffmpeg. Streams are copied, not encoded again, which
  // costs no quality.
  await run(ffmpeg.path, [
    '-v',
    'error',
    '-y',
    '-stream_loop',
    String(rounds - 1),
    '-i',
    file,
    '-c',
    'copy',
    '-movflags',
    '+faststart',
    long,
  ])
  // Replaces the film only once the long one is complete. A hard link made earlier to the old file
  // keeps the short version.
  await rename(long, file)
}

/** The sound alone, as the app's recorder would store it. */
export async function saveSound(name: SoundName, file: string) {
  const folder = await mkdtemp(join(tmpdir(), 'sound-'))
  // The recording goes through a file because ffmpeg is given paths here, not a stream.
  await writeFile(join(folder, 'sound.wav'), record(name))
  await run(ffmpeg.path, [
    '-v',
    'error',
    '-y',
    '-i',
    join(folder, 'sound.wav'),
    '-c:a',
    'aac',
    '-b:a',
    '96k',
    '-movflags',
    '+faststart',
    file,
  ])
  await rm(folder, { recursive: true })
}

/** One picture out of a film. */
export const takeStill = (film: string, second: number, file: string) =>
  run(ffmpeg.path, ['-v', 'error', '-y', '-ss', String(second), '-i', film, '-frames:v', '1', '-q:v', '2', file])
