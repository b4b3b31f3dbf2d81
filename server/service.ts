import { randomBytes } from 'node:crypto'
import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createSessions, type Sessions } from './accounts/sessions.ts'
import { forgetLeftovers, removeFormerFiles } from './cleanup.ts'
import { type Database, openDatabase, type Row } from './database.ts'
import { createEvents, type Events } from './events.ts'
import { keepDefaultAvatars } from './media/pictures.ts'
import { createProcessing, type Processing } from './media/processing.ts'
import { createStorage, type Storage } from './media/storage.ts'
import { goOnFrom } from './time.ts'

export const defaultSettings = {
  accessTokenSeconds: 3600,
  presignedUrlSeconds: 900,
  /** What an account may store. */
  storageMb: 10_000,
  refuseRefresh: false,
  refuseApiVersion: false,
  /** Asks new users of Apple for their name. */
  askAppleNames: false,
}

export type Settings = typeof defaultSettings

export interface Mail {
  to: string
  subject: string
  text: string
  links: string[]
}

/** What the app tells analytics, attribution, ad measurement or the crash reporter. */
interface Report {
  kind: string
  time: string
  content: unknown
}

/** One running service: its data, its files and what it remembers while it runs. */
export interface Service {
  db: Database
  storage: Storage
  sessions: Sessions
  events: Events
  processing: Processing
  settings: Settings
  /** The mails the service would have sent. */
  mails: Mail[]
  sendMail(mail: Mail): void
  collected: Report[]
  /** Forgets everything but how to sign. */
  clear(): void
  close(): void
}

/** What an operation knows of the request it answers. */
export interface Context extends Service {
  /** The signed-in user; the rights table has made sure that there is one where an operation needs it. */
  user: Row
  session?: string
  /** The address under which the caller reached the service. */
  origin: string
}

/** Without a folder the service keeps its data in memory and its files in a place that is gone with it. */
export function createService(folder?: string, onMail?: (mail: Mail) => void): Service {
  const files = folder ? join(folder, 'files') : mkdtempSync(join(tmpdir(), 'brisvale-'))
  mkdirSync(files, { recursive: true })
  const db = openDatabase(folder ? join(folder, 'brisvale.db') : ':memory:')
  const latest = db.get`
    SELECT max(updatedAt) AS change FROM (SELECT updatedAt FROM posts UNION ALL SELECT updatedAt FROM albums)`
  if (latest?.change) goOnFrom(latest.change)

  const settings = { ...defaultSettings }
  const secret = serviceSecret(db)
  const storage = createStorage(files, secret, settings)
  const events = createEvents()
  const processing = createProcessing(db, storage, events)
  const mails: Mail[] = []
  const collected: Report[] = []
  db.atOnce(() => keepDefaultAvatars(db))
  forgetLeftovers(db)
  removeFormerFiles({ db, storage })
  processing.start()

  return {
    ...{ db, storage, events, processing, settings, mails, collected },
    sessions: createSessions(db, secret, settings),
    sendMail(mail) {
      mails.push(mail)
      onMail?.(mail)
    },
    clear() {
      db.clear()
      db.atOnce(() => keepDefaultAvatars(db))
      storage.clear()
      mails.length = 0
      collected.length = 0
    },
    close() {
      processing.stop()
      db.close()
      if (!folder) rmSync(files, { recursive: true, force: true })
    },
  }
}

function serviceSecret(db: Database): Uint8Array {
  db.run`INSERT OR IGNORE INTO secrets VALUES ('service', ${randomBytes(32).toString('base64')})`
  return Buffer.from(db.get`SELECT value FROM secrets WHERE name = 'service'`?.value, 'base64')
}
