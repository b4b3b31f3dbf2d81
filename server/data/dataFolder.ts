import { accessSync, constants, existsSync, mkdirSync, readdirSync, renameSync, rmdirSync } from 'node:fs'
import { join } from 'node:path'
import { type Database, openDatabase } from './database.ts'

const databaseName = 'brisvale.db'

/** Opens the data that a folder keeps, for one server alone. Nothing in the folder may be touched before. */
export function openDataFolder(folder: string): { db: Database; files: string } {
  mkdirSync(folder, { recursive: true })
  const paths = ['', databaseName, `${databaseName}-wal`, 'files'].map((name) => join(folder, name))
  const foreign = paths.find((path) => existsSync(path) && !isWritable(path))
  if (foreign) throw new Error(`${foreign} can't be written. Does it belong to somebody else?`)
  if (!existsSync(join(folder, databaseName))) bringFormerData(folder)
  const db = openDatabase(join(folder, databaseName))
  const files = join(folder, 'files')
  mkdirSync(files, { recursive: true })
  return { db, files }
}

function isWritable(path: string) {
  try {
    accessSync(path, constants.W_OK)
    return true
  } catch {
    return false
  }
}

/** The data once lay deeper, in a folder that was named after the tables. */
function bringFormerData(folder: string) {
  const former = join(folder, '10f470bb')
  if (!existsSync(join(former, databaseName))) return
  openDatabase(join(former, databaseName)).close() // leaves all in one file, and makes sure that no server is using it
  // The database comes last: as long as it is missing, this has not been done.
  for (const name of ['files', databaseName]) {
    if (existsSync(join(former, name))) renameSync(join(former, name), join(folder, name))
  }
  if (!readdirSync(former).length) rmdirSync(former)
}
