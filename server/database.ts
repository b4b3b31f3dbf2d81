import { createHash } from 'node:crypto'
import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'

const tables = globSync(join(import.meta.dirname, '*/*.sql'))
  .sort()
  .map((file) => readFileSync(file, 'utf8').replace(/--.*/g, ''))
  .join('')

/** Another one whenever the tables change: data that were kept in other tables do not fit. */
export const tablesVersion = createHash('sha256').update(tables).digest('hex').slice(0, 8)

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
  clear(): void
  close(): void
}

export function openDatabase(file: string): Database {
  const db = new DatabaseSync(file)
  db.exec('PRAGMA journal_mode = WAL; PRAGMA foreign_keys = ON;')
  db.exec(tables)
  const statements = db.createTagStore(500)
  const bound = (values: unknown[]) => values.map(kept) as never[]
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

function kept(value: unknown) {
  if (value === undefined) return null
  if (typeof value === 'boolean') return Number(value)
  return Array.isArray(value) ? JSON.stringify(value) : value
}
