import { globSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { DatabaseSync } from 'node:sqlite'

/** The tables as they are now. Whatever is not there yet is created. */
const tables = globSync(join(import.meta.dirname, '../*/*.sql'))
  .sort()
  .map((file) => readFileSync(file, 'utf8'))
  .join('\n')

interface Step {
  /** Where this table is not there yet, there is nothing to change: it comes in its present form. */
  table: string
  change: string
}

/**
 * What brings the tables of a kept data folder to their present form, each step from one version to the next. New steps
 * come last, and those that were there stay as they are: data folders remember how many they have taken.
 */
const allSteps: Step[] = [
  {
    table: 'invitees',
    change: "ALTER TABLE invitees ADD COLUMN renewal TEXT CHECK (renewal IN ('refreshed', 'sent'))",
  },
  { table: 'invitees', change: 'ALTER TABLE invitees ADD COLUMN expiredAt TEXT' },
  // The balance has become the sum of its own table.
  { table: 'users', change: 'ALTER TABLE users DROP COLUMN gems' },
  {
    table: 'users',
    change: `UPDATE users SET referredBy = '::' || referredBy
      WHERE referredBy NOT LIKE '%:%' AND referredBy NOT IN (SELECT referralCode FROM users)`,
  },
  { table: 'users', change: 'ALTER TABLE users ADD COLUMN allowBookPrinting INTEGER NOT NULL DEFAULT 0' },
  { table: 'exportRequests', change: "ALTER TABLE exportRequests ADD COLUMN timeZone TEXT NOT NULL DEFAULT 'UTC'" },
  // A birth is dated by when its day was saved. Devices learn of it with the next sync.
  {
    table: 'posts',
    change: `UPDATE posts SET createdAt = updatedAt, updatedAt = strftime('%Y-%m-%dT%H:%M:%fZ', 'now')
      WHERE type = 'birthday'`,
  },
]

export function updateTables(db: DatabaseSync, steps = allSteps) {
  const version = Number(db.prepare('PRAGMA user_version').get()?.user_version)
  if (version > steps.length) throw new Error('The data were written by a newer version of this server')
  const find = db.prepare("SELECT 1 FROM sqlite_schema WHERE type = 'table' AND name = ?")

  // A table can only be replaced while nothing watches over the references to it.
  db.exec('PRAGMA foreign_keys = OFF; BEGIN')
  for (const { table, change } of steps.slice(version)) {
    if (find.get(table)) db.exec(change)
  }
  db.exec(`${tables}; PRAGMA user_version = ${steps.length}; COMMIT; PRAGMA foreign_keys = ON`)
  describeFiles(db)
  db.exec(`
    CREATE TEMP VIEW shownRecords AS
      SELECT uid FROM posts WHERE deletedAt IS NULL UNION ALL SELECT uid FROM albumItems WHERE deletedAt IS NULL`)
}

/**
 * Lists, from the tables themselves, what refers to a stored file: a table that was forgotten in a list would lose its
 * files. References that cascade do not count, since those records belong to the file.
 */
function describeFiles(db: DatabaseSync) {
  db.exec(`
    CREATE TEMP VIEW fileReferences AS
      SELECT tables.name AS tableName, "from" AS columnName
      FROM sqlite_schema AS tables, pragma_foreign_key_list(tables.name)
      WHERE tables.type = 'table' AND "table" = 'media' AND on_delete <> 'CASCADE'`)
  const references = db.prepare('SELECT * FROM fileReferences').all()
  const uids = references.map(
    ({ tableName, columnName }) => `SELECT ${columnName} AS uid FROM ${tableName} WHERE ${columnName} IS NOT NULL`,
  )
  db.exec(`CREATE TEMP VIEW filesInUse AS ${uids.join(' UNION ALL ')}`)

  // Holds a row as soon as something has let go of its file, which nothing else may need.
  db.exec('CREATE TEMP TABLE freedFiles (isAny INTEGER PRIMARY KEY)')
  for (const { tableName, columnName: column } of references) {
    const free = 'BEGIN INSERT OR IGNORE INTO freedFiles VALUES (1); END'
    db.exec(`
      CREATE TEMP TRIGGER ${tableName}_${column}_changed AFTER UPDATE OF ${column} ON main.${tableName}
        WHEN old.${column} <> coalesce(new.${column}, '') ${free};
      CREATE TEMP TRIGGER ${tableName}_${column}_gone AFTER DELETE ON main.${tableName}
        WHEN old.${column} IS NOT NULL ${free}`)
  }

  const keepers = db
    .prepare(`
      SELECT tables.name FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns
      WHERE tables.type = 'table' AND columns.name = 'key' AND tables.name <> 'formerKeys'`)
    .all()
  db.exec(`CREATE TEMP VIEW keysInUse AS ${keepers.map(({ name }) => `SELECT key FROM ${name}`).join(' UNION ALL ')}`)
}
