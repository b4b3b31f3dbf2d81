import type { Sessions } from './accounts/sessions.ts'
import type { Database, Row } from './data/database.ts'
import type { Events } from './events.ts'
import type { Processing } from './media/processing.ts'
import type { Storage } from './media/storage.ts'
import type { Settings } from './settings.ts'
import type { Filming } from './studio/filming.ts'
import type { Packing } from './subjects/packing.ts'

export interface Mail {
  to: string
  subject: string
  text: string
  links: string[]
}

/** What the app tells analytics, attribution, ad measurement or the crash reporter. */
export interface Report {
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
  filming: Filming
  packing: Packing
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
  /** An address of this machine, for what others are sent. */
  ownOrigin: string
  /** Where the caller is: the same moment lies on different days around the world. */
  timeZone: string
}
