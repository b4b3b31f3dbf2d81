/*
 * Orders films from a freshly seeded server and measures two things: how long a film takes, and
 * how much it slows other requests. The first is held against the encoder working alone on the
 * same frames, the second against the same requests before the order. `orderFilm` comes back after
 * the first event, while the film is still to come, and its `ready` settles with the file.
 */
import { execFile } from 'node:child_process'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { promisify } from 'node:util'
import ffmpeg from '@ffmpeg-installer/ffmpeg'
import type { Row } from '../server/data/database.ts'
import { seeds } from '../server/seed/index.ts'
import { type RunningServer, startServer } from '../server/server.ts'
import { encoding, rawFrames } from '../server/studio/film/make.ts'
import { accountPhotos } from '../server/studio/photos.ts'
import { createAsk } from '../test/askAs.ts'

/** What the films of the Studio cost those who wait for them, and everybody else. */
export const filmMeasurements = [
  () =>
    withServer(async (server) => {
      const film = await orderFilm(server)
      // The clock starts after the first `filmed` event and stops when the second has led to the
      // file.
      const begun = performance.now()
      const file = await film.ready
      const value = performance.now() - begun
      const floor = await encodeAgain(file)
      return { what: 'a film of six photos, from the order to the card, ms', value, floor, goal: 2.5 * floor }
    }),
  () =>
    withServer(async (server) => {
      await slowAnswer(server) // the first ones take longer
      const quiet = await slowAnswer(server)
      const film = await orderFilm(server)
      const busy = await slowAnswer(server)
      await film.ready
      return {
        what: 'the 95th fastest of 100 answers while a film is made, ms',
        value: busy,
        floor: quiet,
        goal: 2 * quiet,
      }
    }),
]

async function withServer<T>(measure: (server: RunningServer) => Promise<T>) {
  const server = await startServer({ control: true })
  try {
    await seeds.family(server.service)
    // The `await` matters: without it, `finally` would close the server while the measurement
    // still runs.
    return await measure(server)
  } finally {
    await server.close()
  }
}

const parentOf = ({ service }: RunningServer) =>
  service.db.get`SELECT * FROM users WHERE email = 'parent@brisvale.test'`

/** Orders one with the newest photos. `ready` gives its file. */
async function orderFilm(server: RunningServer) {
  const { db, events, storage } = server.service
  const ask = createAsk(server.service)
  const parent = parentOf(server) as Row
  const photos = Object.values(accountPhotos({ db, storage, user: parent, origin: '' })).flatMap(({ photos }) => photos)
  // The keys count from one, `photo1` to `photo6`.
  const data = photos.slice(0, 6).map(({ file_path }, i) => ({ key: `photo${i + 1}`, val: file_path }))
  const others = [
    { key: 'name', val: 'Mia' },
    { key: 'soundtrack', val: storage.address('', 'samples/studio/meadow.m4a') },
  ]
  // Subscribes before asking, so that an event sent during the request is not missed.
  const news = events.subscribe(parent.uid, 'filmed')
  await ask(
    parent,
    `mutation ($inputData: RequestVideoGeneratingGraphqlV2!) {
      requestVideoForAccountV2(inputData: $inputData) { status }
    }`,
    { inputData: { templateUid: 'growing', storyboardId: 'growing', videoTitle: 'Mia', data: [...data, ...others] } },
  )
  await news.next()
  // The promise is wrapped in an object because an async function that returned it directly would
  // wait for the whole film.
  return {
    ready: news.next().then(({ value }) => {
      const film = db.get`SELECT key FROM studioVideos JOIN media ON media.uid = mediaUid WHERE studioVideos.uid = ${value}`
      return storage.file(film?.key)
    }),
  }
}

/** How long the encoder alone takes for the frames of a finished film. */
async function encodeAgain(film: string) {
  const folder = mkdtempSync(join(tmpdir(), 'film-'))
  const decoded = join(folder, 'frames')
  // Decodes to raw frames before the clock starts, so that only encoding is timed.
  await promisify(execFile)(ffmpeg.path, ['-v', 'error', '-i', film, '-f', 'rawvideo', decoded])
  const output = [...encoding(22), '-movflags', '+faststart', join(folder, 'film.mp4')]
  const begun = performance.now()
  await promisify(execFile)(ffmpeg.path, ['-v', 'error', ...rawFrames, '-i', decoded, ...output])
  const time = performance.now() - begun
  rmSync(folder, { recursive: true })
  return time
}

/** A small question, asked again and again over the network. */
async function slowAnswer(server: RunningServer) {
  const times: number[] = []
  for (let i = 0; i < 100; i++) {
    const begun = performance.now()
    const response = await fetch(`${server.url}/gql`, {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ query: '{ getClientConfig { rnoas } }' }),
    })
    await response.json()
    times.push(performance.now() - begun)
    // The pause comes after the time is noted, so it is in none of the values. It stretches the
    // 100 questions over about two seconds or more.
    await new Promise((resolve) => setTimeout(resolve, 20))
  }
  // Numbers need the comparator, as a plain sort would put 10 before 9. Index 94 is the 95th, with
  // five slower ones after it.
  return times.sort((a, b) => a - b)[94] as number
}
