import { mkdirSync, mkdtempSync, rmSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { createTokens, type Tokens } from './accounts/tokens.ts'
import { Refusal } from './api/refusal.ts'
import { type Database, openDatabase, type Row } from './database.ts'
import { createEvents, type Events } from './events.ts'
import { createProcessing, type Processing } from './media/processing.ts'
import { createStorage, type Storage } from './media/storage.ts'

export interface Settings {
  accessTokenSeconds: number
  presignedUrlSeconds: number
  /** What an account may store. */
  storageMb: number
  refuseRefresh: boolean
  refuseApiVersion: boolean
  /** Asks new users of Apple for their name. */
  askAppleNames: boolean
}

export const defaultSettings: Settings = {
  accessTokenSeconds: 3600,
  presignedUrlSeconds: 900,
  storageMb: 10_000,
  refuseRefresh: false,
  refuseApiVersion: false,
  askAppleNames: false,
}

export interface Mail {
  to: string
  subject: string
  text: string
  links: string[]
}

/** One running service: its data, its files and what it remembers while it runs. */
export interface Service {
  db: Database
  storage: Storage
  tokens: Tokens
  events: Events
  processing: Processing
  settings: Settings
  /** The mails the service would have sent. */
  mails: Mail[]
  sendMail(mail: Mail): void
  /** What the app reported to analytics, attribution, ad measurement and the crash reporter. */
  collected: Report[]
  /** Forgets everything but how to sign. */
  clear(): void
  close(): void
}

export interface Report {
  kind: string
  time: string
  content: unknown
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
  const settings = { ...defaultSettings }
  const secret = serviceSecret(db)

  const mails: Mail[] = []
  const storage = createStorage(files, secret, settings)
  const events = createEvents()
  const processing = createProcessing(db, storage, events)
  processing.start()

  return {
    db,
    settings,
    storage,
    tokens: createTokens(db, secret, settings),
    events,
    processing,
    mails,
    sendMail(mail) {
      mails.push(mail)
      onMail?.(mail)
    },
    collected: [],
    clear() {
      db.clear()
      mails.length = 0
      this.collected.length = 0
      rmSync(files, { recursive: true, force: true })
      mkdirSync(files)
    },
    close() {
      processing.stop()
      db.close()
      if (!folder) rmSync(files, { recursive: true, force: true })
    },
  }
}

function serviceSecret(db: Database): Uint8Array {
  const fresh = Buffer.from(crypto.getRandomValues(new Uint8Array(32))).toString('base64')
  db.run`INSERT OR IGNORE INTO secrets VALUES ('service', ${fresh})`
  const row = db.get`SELECT value FROM secrets WHERE name = 'service'`
  if (!row) throw new Refusal('The service has no secret')
  return Buffer.from(row.value, 'base64')
}
