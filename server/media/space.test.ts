import { expect, test } from 'vitest'
import { openDatabase } from '../database.ts'

test('it is decided for every table that refers to files who pays for them', () => {
  const { all } = openDatabase(':memory:')
  const tables = all`SELECT tableName FROM fileReferences ORDER BY tableName`.map(({ tableName }) => tableName)
  // One more? Let `usedMegabytes` count its files for somebody, then name it here.
  expect(tables).toEqual(['albumItems', 'albums', 'media', 'posts', 'subjects', 'timelineGroups', 'users'])
})
