import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'

let latest = 0

/**
 * The time as the database keeps it. No two moments are the same and none lies before an earlier one, so that a
 * device that asks what changed since its last question misses nothing.
 */
export function now(offsetSeconds = 0) {
  latest = Math.max(Date.now(), latest + 1)
  return keptTime(latest + offsetSeconds * 1000)
}

export const keptTime = (time: string | number) => new Date(time).toISOString().replace('T', ' ').replace('Z', '')

/** Such a time as the API tells it. */
export const isoTime = (time: string) => `${time.replace(' ', 'T')}Z`

export type Row = Record<string, any>

/**
 * Statements are tagged templates: `db.get\`SELECT * FROM users WHERE uid = \${uid}\``. What stands in braces is
 * always bound, never part of the statement. A list goes in as JSON: `IN (SELECT value FROM json_each(\${json}))`.
 */
export interface Database {
  get(sql: TemplateStringsArray, ...values: unknown[]): Row | undefined
  all(sql: TemplateStringsArray, ...values: unknown[]): Row[]
  run(sql: TemplateStringsArray, ...values: unknown[]): { changes: number | bigint; lastInsertRowid: number | bigint }
  /** All of it or, when it throws, none of it. */
  atOnce<T>(work: () => T): T
  clear(): void
  close(): void
}

export function openDatabase(file: string): Database {
  const db = new DatabaseSync(file)
  db.exec('PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON;')
  for (const tables of globSync(join(import.meta.dirname, '*/*.sql'))) db.exec(readFileSync(tables, 'utf8'))
  const statements = db.createTagStore(500)
  const bound = (values: unknown[]) =>
    values.map((value) => (value === undefined ? null : typeof value === 'boolean' ? Number(value) : value)) as never[]
  let depth = 0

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
        db.exec(`ROLLBACK TO ${name}; RELEASE ${name}`)
        throw error
      } finally {
        depth--
      }
    },
    clear() {
      const tables = db.prepare("SELECT name FROM sqlite_schema WHERE type = 'table' AND name <> 'secrets'").all()
      db.exec('PRAGMA foreign_keys = OFF')
      for (const { name } of tables) db.exec(`DELETE FROM "${name}"`)
      db.exec('PRAGMA foreign_keys = ON')
    },
    close: () => db.close(),
  }
}
