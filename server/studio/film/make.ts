import { execFile, spawn } from 'node:child_process'
import { once } from 'node:events'
import { rm, writeFile } from 'node:fs/promises'
import { join } from 'node:path'
import { buffer } from 'node:stream/consumers'
import { promisify } from 'node:util'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import sharp from 'sharp'
import type { Track } from '../templates/fields.ts'
import { createFrame, type Frame, fade } from './frame.ts'
import { rate } from './instruments.ts'
import { compose } from './music.ts'
import { ease, framesASecond, height, type Scene, show, width } from './stage.ts'

const run = promisify(execFile)

/** How long one scene fades into the next. */
const fading = 0.8

export const lengthOf = (scenes: readonly Scene[]) => scenes.reduce((sum, { seconds }) => sum + seconds, 0)

/** Draws the film as it is at a moment. The second frame is for what is fading away. */
function shoot(scenes: readonly Scene[], time: number, frame: Frame, spare: Frame) {
  let start = 0
  let place = 0
  while (place < scenes.length - 1 && time >= start + (scenes[place] as Scene).seconds) {
    start += (scenes[place++] as Scene).seconds
  }
  const since = time - start
  show(frame, scenes[place] as Scene, since)
  const before = scenes[place - 1]
  if (!before || since >= fading) return
  show(spare, before, before.seconds + since)
  fade(spare, frame, ease(since / fading))
}

export interface Recording {
  scenes: readonly Scene[]
  track: Track
  /** How much the film may lose to be small; more is smaller. */
  loss?: number
}

const options = (text: string) => text.split(' ')

/** How the pictures are encoded. */
export const encoding = (loss: number) => [
  ...options(`-c:v libx264 -preset medium -threads 2 -crf ${loss} -pix_fmt yuv420p`),
  ...options('-colorspace bt709 -color_primaries bt709 -color_trc bt709 -color_range tv'),
]

export const rawFrames = options(`-f rawvideo -pix_fmt yuv420p -s ${width}x${height} -r ${framesASecond}`)

/** Keyframes are a little sharper than the frames before them. In the middle of a fade nobody sees it. */
function keyframesOf(scenes: readonly Scene[]) {
  let start = 0
  const fades = scenes.slice(0, -1).map(({ seconds }) => {
    start += seconds
    return (start + fading / 2).toFixed(2)
  })
  return options(`-g 999 -force_key_frames ${fades.join(',')}`)
}

/** Makes the film, which plays while it loads. */
export async function record({ scenes, track, loss = 22 }: Recording, file: string) {
  const seconds = lengthOf(scenes)
  const music = `${file}.music`
  await writeFile(music, new Uint8Array(compose(track, seconds).buffer))
  const input = [...rawFrames, '-i', 'pipe:0', ...options(`-f s16le -ar ${rate} -ac 2 -i`), music]
  const output = [
    ...encoding(loss),
    ...keyframesOf(scenes),
    ...options('-c:a aac -b:a 128k -movflags +faststart -f mp4'),
  ]
  const encoder = spawn(ffmpeg.path, ['-v', 'error', '-y', ...input, ...output, file], {
    stdio: ['pipe', 'ignore', 'pipe'],
  })
  let complaint = ''
  encoder.stderr.on('data', (text) => {
    complaint += text
  })
  const ended = once(encoder, 'close')
  encoder.stdin.on('error', () => {}) // the encoder says itself why it has ended

  // While one frame is on its way, the next one is drawn.
  const frames = [createFrame(width, height), createFrame(width, height)]
  const spare = createFrame(width, height)
  let sent = Promise.resolve()
  for (let i = 0; i < seconds * framesASecond && encoder.exitCode === null; i++) {
    const frame = frames[i % 2] as Frame
    shoot(scenes, i / framesASecond, frame, spare)
    await sent
    sent = new Promise((resolve) => encoder.stdin.write(frame.bytes, () => resolve()))
  }
  await sent
  encoder.stdin.end()
  const [code] = await ended
  await rm(music)
  if (code) throw new Error(`The film could not be encoded: ${complaint}`)
}

/** One moment of a film as a picture: the whole frame, or a part of its height around `middle` or where people look first. */
export async function saveStill(
  scenes: readonly Scene[],
  time: number,
  file: string,
  { wide = width, high = height, middle = height / 2, position = 'centre' } = {},
) {
  const frame = createFrame(width, height)
  shoot(scenes, time, frame, createFrame(width, height))
  const asPicture = options('-vf scale=in_color_matrix=bt709 -f image2pipe -c:v png pipe:1')
  const encoder = spawn(ffmpeg.path, ['-v', 'error', ...rawFrames, '-i', 'pipe:0', ...asPicture], {
    stdio: ['pipe', 'pipe', 'inherit'],
  })
  encoder.stdin.end(frame.bytes)
  await sharp(await buffer(encoder.stdout))
    .extract({ left: 0, top: 0, width, height: 2 * middle })
    .resize(wide, high, { position })
    .jpeg({ quality: 86, mozjpeg: true })
    .toFile(file)
}

/** A few seconds of a film as a picture that moves. Each frame stands alone: what was left out would shine through. */
export async function takeMoving(film: string, second: number, file: string) {
  const scaling = 'fps=12,scale=360:-2:in_color_matrix=bt709:out_color_matrix=bt601'
  const output = options(`-vf ${scaling} -c:v libwebp -loop 0 -quality 50 -an -f webp`)
  await run(ffmpeg.path, [...options(`-v error -y -ss ${second} -t 5 -i`), film, ...output, file])
}

/** How much of a frame's height stands for its film. Lists show the middle of that. */
const coverHeight = 874

/** The files that belong to a film, by the endings of their names. Its pictures show the first scene with a photo. */
export async function makeFilm(recording: Recording, photoFields: string[], folder: string) {
  const { scenes } = recording
  const film = join(folder, 'film.mp4')
  await record(recording, film)
  const first = Math.max(
    scenes.findIndex(({ shows }) => shows.some((field) => photoFields.includes(field))),
    0,
  )
  const start = lengthOf(scenes.slice(0, first))
  const { isFilled, photoAt: middle } = scenes[first] ?? {}
  const position = isFilled ? 'attention' : 'centre' // else a flower beside the photo could draw it away
  await saveStill(scenes, start + 1.6, join(folder, 'film_thumbnail.jpg'), { high: coverHeight, middle, position })
  await takeMoving(film, start + 0.8, join(folder, 'film_moving.webp'))
  return lengthOf(scenes)
}
