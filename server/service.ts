/*
 * Puts the server together: `createService` opens the data, builds storage, events and the three
 * workers on top of it, starts the workers and hands everything back as one `Service`. All parts
 * share the same database and settings. `clear` empties a running service so that it can be used
 * again, and `close` ends it, stopping the workers before the database they work on is closed.
 */
import { randomBytes } from 'node:crypto'
import { mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createSessions } from './accounts/sessions.ts'
import { startNotices } from './activities/notices.ts'
import type { Mail, Report, Service } from './context.ts'
import { removeAbandoned } from './data/abandoned.ts'
import { forgetLeftovers } from './data/cleanup.ts'
import { type Database, openDatabase } from './data/database.ts'
import { openDataFolder } from './data/dataFolder.ts'
import { createEvents } from './events.ts'
import { keepDefaultAvatars } from './media/pictures.ts'
import { createProcessing } from './media/processing.ts'
import { createStorage } from './media/storage.ts'
import { defaultSettings } from './settings.ts'
import { createFilming } from './studio/filming.ts'
import { surpriseOwners } from './studio/surprise.ts'
import { createPacking } from './subjects/packing.ts'
import { goOnFrom } from './time.ts'

/** Without a folder the service keeps its data in memory and its files in a place that is gone with it. */
export function createService(folder?: string, onMail?: (mail: Mail) => void): Service {
  const { db, files } = folder ? openDataFolder(folder) : openNothing()
  // With neither posts nor albums the maximum is null, and `goOnFrom` is left out.
  const latest = db.get`
    SELECT max(updatedAt) AS change FROM (SELECT updatedAt FROM posts UNION ALL SELECT updatedAt FROM albums)`
  if (latest?.change) goOnFrom(latest.change)

  // A copy, so that a change to one service leaves the defaults alone. It is shallow, which is
  // enough while every setting is a plain value.
  const settings = { ...defaultSettings }
  const secret = serviceSecret(db)
  const storage = createStorage(db, files, secret, settings)
  const events = createEvents()
  const filming = createFilming(db, storage, events)
  const processing = createProcessing(db, storage, events, (mediaUid) =>
    surpriseOwners({ db, settings, filming }, mediaUid),
  )
  const mails: Mail[] = []
  const collected: Report[] = []
  const sendMail = (mail: Mail) => {
    mails.push(mail)
    onMail?.(mail)
  }
  const packing = createPacking({ db, storage, sendMail })
  db.atOnce(() => keepDefaultAvatars(db))
  forgetLeftovers(db)
  storage.removeFormer().catch(console.error)
  processing.start()
  filming.start()
  packing.start()

  const service: Service = {
    db,
    storage,
    events,
    processing,
    filming,
    packing,
    settings,
    mails,
    collected,
    sessions: createSessions(db, secret, settings),
    sendMail,
    // The arrays are emptied in place, because `sendMail` and whoever holds the service keep
    // pointing at the same ones.
    clear() {
      db.clear()
      filming.dropDeleted()
      db.atOnce(() => keepDefaultAvatars(db))
      storage.clear()
      mails.length = 0
      collected.length = 0
    },
    close() {
      stopNotices()
      processing.stop()
      filming.stop()
      packing.stop()
      db.close()
      if (!folder) rmSync(files, { recursive: true, force: true, maxRetries: 5 }) // a picture may just be written
    },
  }
  // `startNotices` needs the finished service, so `stopNotices` is set only here. `close` reads it
  // when called and would throw before this line.
  const stopNotices = startNotices(service)
  return service
}

function openNothing() {
  // The pattern captures the process id that the next line puts into the folder's name, so the two
  // have to change together.
  removeAbandoned(tmpdir(), /^brisvale-(\d+)-/)
  return { db: openDatabase(':memory:'), files: mkdtempSync(join(tmpdir(), `brisvale-${process.pid}-`)) }
}

function serviceSecret(db: Database): Uint8Array {
  // A new random value is offered at every start, but is ignored where it conflicts with the
  // stored row. Reading it back therefore gives the secret that was kept.
  db.run`INSERT OR IGNORE INTO secrets VALUES ('service', ${randomBytes(32).toString('base64')})`
  return Buffer.from(db.get`SELECT value FROM secrets WHERE name = 'service'`?.value, 'base64')
}
