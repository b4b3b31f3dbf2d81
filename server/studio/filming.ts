import { type ChildProcess, fork } from 'node:child_process'
import { randomUUID } from 'node:crypto'
import { statSync } from 'node:fs'
import { constants, setPriority } from 'node:os'
import { extname, join } from 'node:path'
import { push } from '../accounts/push.ts'
import { noteAchievements } from '../achievements/reach.ts'
import { forgetLeftovers } from '../data/cleanup.ts'
import type { Database, Row } from '../data/database.ts'
import type { Events } from '../events.ts'
import { inLanguage } from '../languages.ts'
import { createAttempts, maxAttempts } from '../media/attempts.ts'
import type { Arrival, Storage } from '../media/storage.ts'
import { now } from '../time.ts'
import type { Order } from './film/index.ts'
import { forgetOldOriginals } from './originals.ts'
import { payBack } from './payment.ts'
import { templates } from './templates/catalogue.ts'
import { filmIsReady, surpriseIsReady } from './texts.ts'

/** Makes the ordered films, one after the other, in a process of their own. */
export interface Filming {
  /** Takes up what waits, also what an earlier run of the service left undone. */
  start(): void
  /** Gives up the film that is being made, if it was deleted. */
  dropDeleted(): void
  stop(): void
}

/** A process that hangs would hold up everybody's films. */
const longestAttempt = 15 * 60_000

export function createFilming(db: Database, storage: Storage, events: Events): Filming {
  let current: { uid: string; maker?: ChildProcess } | undefined
  /** Whose film was made last: the others come first, however many more this one has ordered. */
  let servedLast = ''
  const attempts = createAttempts()
  let isStopped = false

  /** A film may be deleted while it is being made. */
  const isWanted = (uid: string) => !!db.get`SELECT 1 FROM studioWork WHERE videoUid = ${uid}`

  async function work(film: Row) {
    const { uid, userUid } = film
    current = { uid }
    servedLast = userUid
    try {
      await storage.inNewFolder((folder) => attempt(film, folder))
    } catch (error) {
      if (!isStopped && isWanted(uid)) await attempts.recoverFrom(error, uid)
    } finally {
      current = undefined
    }
    if (!isStopped) filming.start()
  }

  async function attempt(film: Row, folder: string) {
    const { uid } = film
    const failures = attempts.before(film)
    db.run`UPDATE studioWork SET attempts = ${failures + 1} WHERE videoUid = ${uid}`
    if (failures >= maxAttempts) return giveUp(film)
    const seconds = await make(film, folder)
    if (!isStopped) await keep(film, folder, seconds)
  }

  function make({ uid, templateUid, entries: text }: Row, folder: string): Promise<number> {
    const entries = JSON.parse(text)
    const photos = db.all`SELECT field, mediaUid, key FROM studioPhotos JOIN media ON uid = mediaUid WHERE videoUid = ${uid}`
    const template = templates.find((each) => each.uid === templateUid)
    const order: Order = {
      story: templateUid,
      track: entries.soundtrack ?? template?.track,
      entries,
      photos: Object.fromEntries(photos.map((photo) => [photo.field, bestFileOf(photo)])),
      folder,
    }
    return new Promise((resolve, reject) => {
      const maker = fork(join(import.meta.dirname, 'film/index.ts'), {
        execArgv: [],
        silent: true,
        timeout: longestAttempt,
      })
      current = { uid, maker }
      if (maker.pid) setPriority(maker.pid, constants.priority.PRIORITY_BELOW_NORMAL) // whoever uses the app comes first
      // Under `--watch`, Node tells over the same channel which files the film is made of.
      maker.on('message', (message) => typeof message === 'number' && resolve(message))
      maker.once('error', reject)
      let complaint = ''
      maker.stderr?.on('data', (text) => {
        complaint += text
      })
      maker.once('close', () => reject(new Error(`The film ${uid} could not be made\n${complaint}`)))
      maker.send(order)
    })
  }

  /** The upright photo in a common format, where there is one: the original may be what only a converter reads. */
  function bestFileOf({ mediaUid, key }: Row) {
    const middle = db.get`SELECT key FROM mediaSizes WHERE mediaUid = ${mediaUid} AND key GLOB '*_middle.jpg'`
    return storage.file(middle?.key ?? key)
  }

  async function keep({ uid, userUid, isSurpriseVideo }: Row, folder: string, seconds: number) {
    const megabytes = statSync(join(folder, 'film.mp4')).size / 1e6
    const [film, ...pictures] = ['.mp4', '_thumbnail.jpg', '_moving.webp'].map((ending) => ({
      key: `${userUid}/${uid}${ending}`,
      part: join(folder, `film${ending}`),
    })) as [Arrival, ...Arrival[]]
    let isKept = false
    await storage.complete([film, ...pictures], () => {
      isKept = isWanted(uid)
      if (!isKept) return
      const mediaUid = randomUUID()
      db.run`
        INSERT INTO media (uid, userUid, key, isStored, file_size, mimetype, uploadProcessKey, createdAt)
        VALUES (${mediaUid}, ${userUid}, ${film.key}, 1, ${megabytes}, 'mp4', ${mediaUid}, ${now()})`
      for (const { key } of pictures) {
        db.run`INSERT INTO mediaSizes VALUES (${randomUUID()}, ${mediaUid}, ${key}, ${extname(key).slice(1)})`
      }
      db.run`UPDATE studioVideos SET status = 'ready', mediaUid = ${mediaUid}, duration = ${seconds} WHERE uid = ${uid}`
      finish(uid)
      noteAchievements({ db, events }, userUid)
    })
    if (!isKept) return
    events.publish(userUid, 'filmed', uid)
    const lang = db.get`SELECT lang FROM users WHERE uid = ${userUid}`?.lang
    push({ db, events }, userUid, {
      ...inLanguage(isSurpriseVideo ? surpriseIsReady : filmIsReady, lang),
      data: { navigateTo: 'studioVideos' },
    })
  }

  /** What was paid goes back. Of a surprise that fails nobody hears. */
  function giveUp({ uid, userUid, paidGems, isSurpriseVideo }: Row) {
    db.atOnce(() => {
      payBack(db, userUid, uid, paidGems)
      db.run`UPDATE studioVideos SET status = 'failed' WHERE uid = ${uid}`
      finish(uid)
    })
    if (!isSurpriseVideo) events.publish(userUid, 'filmed', uid)
  }

  /** Lets go of the photos that were kept for the film only. */
  function finish(uid: string) {
    db.run`DELETE FROM studioWork WHERE videoUid = ${uid}`
    forgetLeftovers(db)
  }

  const tidyUp = () => forgetOldOriginals(db)
  tidyUp()
  const tidying = setInterval(tidyUp, 3_600_000).unref()

  const filming: Filming = {
    start() {
      if (current || isStopped) return
      const film = db.get`
        SELECT * FROM studioWork JOIN studioVideos ON uid = videoUid
        ORDER BY userUid = ${servedLast}, studioWork.rowid`
      if (film) work(film).catch(console.error)
    },
    dropDeleted() {
      if (current && !isWanted(current.uid)) current.maker?.kill()
    },
    stop() {
      isStopped = true
      clearInterval(tidying)
      if (!current) return
      current.maker?.kill()
      try {
        // It is not to blame for being interrupted.
        db.run`UPDATE studioWork SET attempts = attempts - 1 WHERE videoUid = ${current.uid}`
      } catch (error) {
        console.error(error) // the disk is full
      }
    },
  }
  return filming
}
