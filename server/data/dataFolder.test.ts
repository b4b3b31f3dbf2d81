/*
 * Checks what a data folder holds from one server to the next: old data are moved and updated,
 * deleted text and unused files leave the disk, a second server is kept out, and packing that was
 * broken off is taken up again. Each test has a temporary folder of its own, and servers hand over
 * through the disk alone. An open database is locked for others, so one has to be closed before
 * the next opens the same folder, except where the refusal itself is tested.
 */
import { cpSync, existsSync, mkdirSync, mkdtempSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { dirname, extname, join } from 'node:path'
import { DatabaseSync } from 'node:sqlite'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { storeFile } from '../../test/storeFile.ts'
import { createUser, deleteUser } from '../accounts/users.ts'
import { createPosts } from '../posts/create.ts'
import { createService } from '../service.ts'
import { createSubject } from '../subjects/subjects.ts'
import { type Database, openDatabase } from './database.ts'
import { openDataFolder } from './dataFolder.ts'
import { updateTables } from './tables.ts'

const firstTables = readFileSync(join(import.meta.dirname, '../../test/firstTables.sql'), 'utf8')
/**
 * Leaves createdInviteesCounter to its default, from which the second test counts up.
 */
const aMother = `
  INSERT INTO users (uid, accountUid, email, nickname, referralCode, createdAt)
  VALUES ('1', '2', 'mother@brisvale.test', 'Lea', '3', '2026-01-02T10:00:00.000Z')`

let folder: string
beforeEach(() => {
  folder = mkdtempSync(join(tmpdir(), 'brisvale-test-'))
})
afterEach(() => rmSync(folder, { recursive: true }))

/** What the tables hold, in whatever order it was added. */
const columnsOf = (db: Database) =>
  db.all`
    SELECT tables.name || '.' || columns.name AS name, columns.type, "notnull", dflt_value, pk,
      (SELECT json_array("table", "to", on_delete) FROM pragma_foreign_key_list(tables.name) WHERE "from" = columns.name)
        AS refers
    FROM sqlite_schema AS tables, pragma_table_info(tables.name) AS columns WHERE tables.type = 'table' ORDER BY 1`

test('the first data folders move to the lasting one, and get the tables of a new one', () => {
  const former = join(folder, '10f470bb')
  mkdirSync(join(former, 'files'), { recursive: true })
  writeFileSync(join(former, 'files/smile.jpg'), 'A smile')
  const old = new DatabaseSync(join(former, 'brisvale.db'))
  old.exec(`PRAGMA journal_mode = WAL; ${firstTables}; ${aMother}`)
  // The refusal comes from opening the former database, before anything is renamed, so the same
  // call can succeed once the old connection is closed.
  expect(() => openDataFolder(folder)).toThrow('Another server is using the same data')
  old.close()

  const { db, files } = openDataFolder(folder)
  expect(db.get`SELECT nickname FROM users`).toEqual({ nickname: 'Lea' })
  expect(readFileSync(join(files, 'smile.jpg'), 'utf8')).toBe('A smile')
  // A database in memory runs through the same updateTables, which gives the tables of a new
  // folder to compare with.
  const created = openDatabase(':memory:')
  expect(columnsOf(db)).toEqual(columnsOf(created))
  db.close()
})

test('a data folder takes each step once, all new ones or none, and no other server than one that knows them', () => {
  const file = join(folder, 'brisvale.db')
  // Nothing here creates this table, so the step would throw if it were carried out; the update
  // has to get past it.
  const toCome = { table: 'toCome', change: 'ALTER TABLE toCome ADD COLUMN mood TEXT' }
  const mood = { table: 'users', change: "ALTER TABLE users ADD COLUMN mood TEXT DEFAULT 'merry'" }
  // Adds one each time it runs, so the counter tells how often the step was taken.
  const invites = { table: 'users', change: 'UPDATE users SET createdInviteesCounter = createdInviteesCounter + 1' }
  const broken = { table: 'users', change: 'UPDATE users SET unknown = 1' }
  // A fresh connection each time shows what really reached the file, and it is closed even when
  // the work throws, as some of it is meant to.
  const use = <T>(work: (db: DatabaseSync) => T) => {
    const db = new DatabaseSync(file)
    try {
      return work(db)
    } finally {
      db.close()
    }
  }
  const mother = () => use((db) => db.prepare('SELECT mood, createdInviteesCounter AS invites FROM users').get())

  use((db) => db.exec(`${firstTables}; ${aMother}`))
  use((db) => updateTables(db, [toCome, mood, invites]))
  expect(mother()).toEqual({ mood: 'merry', invites: 1 })
  // The second count runs before the broken step fails. That the counter stays at 1 shows that it
  // was taken back too.
  expect(() => use((db) => updateTables(db, [toCome, mood, invites, invites, broken]))).toThrow('no such column')
  expect(mother()).toEqual({ mood: 'merry', invites: 1 })
  // Three of the four steps are known to the data, so just the last one runs: 1 becomes 2.
  // Repeating the second would fail, since the column mood exists.
  use((db) => updateTables(db, [toCome, mood, invites, invites]))
  expect(mother()).toEqual({ mood: 'merry', invites: 2 })
  // The data have taken four steps and this list has one, so they count as written by a newer
  // server.
  expect(() => use((db) => updateTables(db, [toCome]))).toThrow('newer version')
})

test('the disk holds nothing more of a deleted account, comment or story, whichever server has deleted it', async () => {
  const file = join(folder, 'brisvale.db')
  // Read as latin1, each byte becomes one character, so plain text can be found inside binary
  // files. The folder "files" can't be read like that and gives false.
  const everything = () =>
    readdirSync(folder).map((name) => name !== 'files' && readFileSync(join(folder, name), 'latin1'))
  const former = new DatabaseSync(file)
  former.exec(`${firstTables}; ${aMother}; DELETE FROM users`)
  former.close()
  // Proves that the deleted address is still in the file; without this, its absence later would
  // say nothing.
  expect(everything().join()).toContain('mother@brisvale.test')
  // No row refers to this still, so the start of the service has to find it on the disk by itself.
  const still = join(folder, 'files/1/film_thumbnail.jpg')
  mkdirSync(dirname(still), { recursive: true })
  writeFileSync(still, 'The first steps')

  const service = createService(folder)
  expect(everything().join()).not.toContain('mother@brisvale.test')
  expect(existsSync(still)).toBe(false)
  const { uid } = createUser(service.db, { email: 'aunt@brisvale.test' })
  expect(everything().join()).toContain('aunt@brisvale.test')
  // A wipe that is asked for within atOnce waits until the outermost step is released, so the disk
  // can be checked only after this returns.
  service.db.atOnce(() => deleteUser(service, uid))
  expect(everything().join()).not.toContain('aunt@brisvale.test')

  const { uid: userUid } = createUser(service.db, { email: 'father@brisvale.test' })
  const { timelineUid } = createSubject(service.db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const story = { timelineUid, userUid, type: 'journal', date: new Date(), content: 'Once upon a time' }
  const [postUid] = createPosts(service, [story])
  service.db.run`INSERT INTO comments VALUES ('comment', ${postUid}, ${userUid}, 'Read it again!', '')`
  // The comment goes first: deleting the post would take its remarks along, and there would be
  // nothing left to look for.
  for (const [text, deletion] of [
    ['Read it again!', 'deleteCommentV2(commentUid: "comment")'],
    ['Once upon a time', `deletePosts(inputData: { postsUids: ["${postUid}"] }) { uid }`],
  ]) {
    expect(everything().join()).toContain(text)
    await createAsk(service)({ uid: userUid }, `mutation { ${deletion} }`)
    expect(everything().join()).not.toContain(text)
  }
  service.close()
})

test('a second server leaves alone what is just being sent to the first', () => {
  const first = createService(folder)
  const arriving = join(folder, 'files/arriving/film')
  mkdirSync(dirname(arriving), { recursive: true })
  writeFileSync(arriving, 'The first half of a film')
  // The lock is taken before anything else in the folder is touched, so the failed start must
  // leave the half film as it was.
  expect(() => createService(folder)).toThrow('Another server is using the same data')
  expect(readFileSync(arriving, 'utf8')).toBe('The first half of a film')
  first.close()
})

test('a file stays as long as any table refers to it, and goes with the last one', () => {
  const first = createService(folder)
  const { uid: mother } = createUser(first.db, { email: 'mother@brisvale.test' })
  const song = storeFile(first, mother, 'La la')
  // The service knows nothing of this table, so only the declared reference to media can tell it
  // that the song is in use.
  first.db.run`CREATE TABLE postcards (mediaUid TEXT REFERENCES media) STRICT`
  first.db.run`INSERT INTO postcards VALUES (${song})`
  // Looked up now, because the row that holds the key will be gone by the end.
  const path = first.storage.file(first.db.get`SELECT key FROM media WHERE uid = ${song}`?.key)
  first.close()

  const second = createService(folder)
  expect(existsSync(path)).toBe(true)
  // Run directly and not as an operation, so guard does not call forgetFreedFiles; the file is
  // looked for only after another start.
  second.db.run`DELETE FROM postcards`
  second.close()
  createService(folder).close()
  expect(existsSync(path)).toBe(false)
})

test('a server that is killed while it packs a Timeline does so after its next start, and leaves no copy of it on the disk', async () => {
  const service = createService(join(folder, 'running'))
  const { uid: userUid } = createUser(service.db, { email: 'mother@brisvale.test' })
  const { timelineUid } = createSubject(service.db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  // Makes 40 million characters, enough that the packing is still under way when the folder is
  // copied.
  const mediaUid = storeFile(service, userUid, 'La'.repeat(20_000_000))
  createPosts(service, [{ timelineUid, userUid, type: 'audio', date: new Date(), mediaUid }])
  const filesIn = (name: string) =>
    readdirSync(join(folder, name, 'files'), { recursive: true, withFileTypes: true }).filter((each) => each.isFile())

  const source = `mutation { exportTimelineAndSendLinkV3(timelineUid: "${timelineUid}") { requested_at } }`
  await createAsk(service)({ uid: userUid }, source)
  // The song is the first file and the archive that was begun the second. Waiting for setImmediate
  // lets the packing go on between two looks; a loop without it would block it.
  while (filesIn('running').length < 2) await new Promise((resolve) => setImmediate(resolve))
  // Has to come before the close, which a killed server would never reach.
  cpSync(join(folder, 'running'), join(folder, 'killed'), { recursive: true }) // all that would be left
  service.close()

  const restarted = createService(join(folder, 'killed'))
  await vi.waitFor(() => expect(restarted.mails).toHaveLength(1), 20_000)
  restarted.close()
  // The song and one finished archive remain; a half-written one left beside them would be a third
  // entry.
  expect(
    filesIn('killed')
      .map(({ name }) => extname(name))
      .sort(),
  ).toEqual(['.m4a', '.zip'])
})
