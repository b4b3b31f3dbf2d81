/*
 * Runs as a process of its own in two roles. Without a film's name it removes former folders,
 * makes missing music, paints the book covers and then starts itself again for each film that has
 * no mp4 yet. With a name it makes the pictures and the film of that one sample. The roles share
 * only the folder, where `put` lets a file appear once its maker has succeeded.
 */
import { execFile, fork } from 'node:child_process'
import { once } from 'node:events'
import { existsSync, globSync, mkdirSync, renameSync, rmSync, writeFileSync } from 'node:fs'
import { availableParallelism, constants, setPriority } from 'node:os'
import { dirname, join } from 'node:path'
import { promisify } from 'node:util'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import { books } from '../books/catalogue.ts'
import { paintBook } from '../books/cover.ts'
import { tracks } from '../templates/fields.ts'
import { rate } from './instruments.ts'
import { record, saveStill, takeMoving } from './make.ts'
import { compose } from './music.ts'
import { readPhoto } from './photos.ts'
import { samples } from './samples.ts'
import { stories } from './stories/index.ts'

/**
 * Makes the music and the films that the service brings along, each file as soon as it can be, in the folder that the
 * caller names. Given the name of a film too, it makes only that one.
 */
const [folder, family, only] = process.argv.slice(2) as [string, string, string?]
const run = promisify(execFile)
setPriority(constants.priority.PRIORITY_LOW) // whoever uses the app comes first

/** Nobody sees a file before it is whole. */
async function put(name: string, make: (file: string) => Promise<unknown>) {
  // The process id keeps forks apart, and staying in the same folder lets a rename put the whole
  // file in place in one step.
  const unfinished = join(folder, `unfinished-${process.pid}-${name}`)
  try {
    await make(unfinished)
    renameSync(unfinished, join(folder, name))
  } finally {
    rmSync(unfinished, { force: true })
  }
}

async function makeMusic(track: keyof typeof tracks) {
  if (existsSync(join(folder, `${track}.m4a`))) return
  await put(`${track}.m4a`, async (file) => {
    writeFileSync(`${file}.raw`, new Uint8Array(compose(track, 24).buffer))
    const input = [...`-v error -y -f s16le -ar ${rate} -ac 2 -i`.split(' '), `${file}.raw`]
    await run(ffmpeg.path, [...input, ...'-c:a aac -b:a 128k -movflags +faststart -f mp4'.split(' '), file])
    rmSync(`${file}.raw`)
  })
}

async function makeSample(name: string) {
  const { story, track, texts, photos, still } = samples[name] as (typeof samples)[string]
  const scenes = await (stories[story] as (typeof stories)[string])({
    text: (field) => texts[field] ?? '',
    photo: (field) => readPhoto(join(family, `${photos[field]}_middle.jpg`)),
  })
  let start = 0
  for (const { seconds, shows } of scenes) {
    // A scene that starts at 10 and lasts 5 seconds is taken at 13.5, long after it has faded in.
    const second = start + seconds * 0.7
    for (const field of shows)
      await put(`${name}-${field}.jpg`, (file) => saveStill(scenes, second, file, { wide: 360, high: 640 }))
    start += seconds
  }
  await put(`${name}_thumbnail.jpg`, (file) => saveStill(scenes, still, file))
  // The mp4 marks a sample as done for `makeAll`, so it comes last: the moving picture is taken
  // from the unfinished film, before the rename.
  await put(`${name}.mp4`, async (file) => {
    await record({ scenes, track, loss: 27 }, file)
    if (name !== story) await put(`${name}_moving.webp`, (moving) => takeMoving(file, still, moving))
  })
}

async function makeAll() {
  mkdirSync(folder, { recursive: true })
  const formers = globSync(`${dirname(folder)}/*-studio`).filter((each) => each !== folder)
  for (const former of formers) rmSync(former, { recursive: true })
  for (const track of Object.keys(tracks) as (keyof typeof tracks)[]) await makeMusic(track)
  for (const book of books) await put(`book-${book.sku}.jpg`, (file) => paintBook(book, family, file))
  const waiting = Object.keys(samples).filter((name) => !existsSync(join(folder, `${name}.mp4`)))
  // Several of these loops share `waiting`. `shift` runs without a pause, so no two take the same
  // name.
  const takeUp = async () => {
    for (let name = waiting.shift(); name; name = waiting.shift()) {
      const [code] = await once(fork(import.meta.filename, [folder, family, name]), 'exit')
      if (code) process.exitCode = code // the others can still be made
    }
  }
  // With 8 processors 3 films are made at a time, with one still 1. Each encoder gets two threads,
  // beside the process that draws.
  await Promise.all(Array.from({ length: Math.ceil(availableParallelism() / 3) }, takeUp))
}

process.once('disconnect', () => process.exit()) // who has asked for it is gone
await (only ? makeSample(only) : makeAll())
// Listening for `disconnect` keeps a fork's channel open, so it would not end by itself and
// `makeAll` would wait forever. The exit code set above is kept.
process.exit()
