import { DatabaseSync } from 'node:sqlite'
import { updateTables } from './tables.ts'

export type Row = Record<string, any>

/**
 * Statements are tagged templates: `db.get\`SELECT * FROM users WHERE uid = \${uid}\``. What stands in braces is
 * always bound, never part of the statement. A list goes in as JSON: `uid IN (SELECT value FROM json_each(\${uids}))`.
 */
export interface Database {
  get(sql: TemplateStringsArray, ...values: unknown[]): Row | undefined
  all(sql: TemplateStringsArray, ...values: unknown[]): Row[]
  run(sql: TemplateStringsArray, ...values: unknown[]): { changes: number | bigint; lastInsertRowid: number | bigint }
  /** All of it or, when it throws, none of it. */
  atOnce<T>(work: () => T): T
  /** Once the present change is made, the disk holds nothing more of what it has deleted. */
  wipe(): void
  clear(): void
  readonly isOpen: boolean
  /** A former server has written the data, which left behind more than it should. */
  readonly wasFormer: boolean
  close(): void
}

/** Opens the data for one server alone, and brings their tables up to date. */
export function openDatabase(file: string): Database {
  const db = new DatabaseSync(file)
  let wasFormer = false
  try {
    db.exec('PRAGMA locking_mode = EXCLUSIVE; PRAGMA journal_mode = WAL; PRAGMA secure_delete = ON')
    updateTables(db)
    wasFormer = wipeFormer(db)
  } catch (error) {
    db.close()
    if (error instanceof Error && error.message === 'database is locked') {
      throw new Error('Another server is using the same data', { cause: error })
    }
    throw error
  }
  const statements = db.createTagStore(500)
  const bound = (values: unknown[]) => values.map(kept) as never[]
  let depth = 0
  let isToBeWiped = false
  const wipe = () => {
    isToBeWiped = depth > 0
    if (isToBeWiped) return
    try {
      db.exec(emptyLog)
    } catch (error) {
      console.error(error) // the next start does it
    }
  }

  return {
    get: (sql, ...values) => statements.get(sql, ...bound(values)) as Row | undefined,
    all: (sql, ...values) => statements.all(sql, ...bound(values)) as Row[],
    run: (sql, ...values) => statements.run(sql, ...bound(values)) as ReturnType<Database['run']>,
    atOnce(work) {
      const name = `step${depth++}`
      db.exec(`SAVEPOINT ${name}`)
      try {
        const result = work()
        db.exec(`RELEASE ${name}`)
        return result
      } catch (error) {
        // A full disk has taken everything back already.
        if (db.isTransaction) db.exec(`ROLLBACK TO ${name}; RELEASE ${name}`)
        throw error
      } finally {
        depth--
        if (isToBeWiped) wipe()
      }
    },
    wipe,
    clear() {
      const tables = db.prepare("SELECT name FROM sqlite_schema WHERE type = 'table' AND name <> 'secrets'").all()
      db.exec('PRAGMA foreign_keys = OFF')
      for (const { name } of tables) db.exec(`DELETE FROM "${name}"`)
      db.exec('PRAGMA foreign_keys = ON')
    },
    get isOpen() {
      return db.isOpen
    },
    wasFormer,
    close: () => db.close(),
  }
}

/** What was deleted stands in the log of the last changes until that is emptied. */
const emptyLog = 'PRAGMA wal_checkpoint(TRUNCATE)'

/** Former servers left what was deleted in the file. Data that were freed from it bear this mark. */
const isWiped = 1

/** Gives whether the data come from such a server. */
function wipeFormer(db: DatabaseSync): boolean {
  const wasFormer = db.prepare('PRAGMA application_id').get()?.application_id !== isWiped
  try {
    if (wasFormer) db.exec(`VACUUM; PRAGMA application_id = ${isWiped}`)
    db.exec(emptyLog)
  } catch (error) {
    console.error(error) // for want of room on the disk, say: all else works without it
  }
  return wasFormer
}

function kept(value: unknown) {
  if (value === undefined) return null
  if (typeof value === 'boolean') return Number(value)
  return Array.isArray(value) ? JSON.stringify(value) : value
}
