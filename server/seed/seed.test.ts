/*
 * Checks the sample data against what the service itself holds: the family's posts and files, the
 * followers' rights, the pictures behind the catalogues and the phone's list of photos. Two tests
 * seed a new service and then query its database. The pictures are looked up without any seeding,
 * and the phone is read over HTTP from a running server.
 */
import { existsSync } from 'node:fs'
import sharp from 'sharp'
import { afterEach, expect, test, vi } from 'vitest'
import { badgeOf, goals } from '../achievements/goals.ts'
import { covers, defaultAvatars, milestoneCovers, stickers } from '../catalogue/offers.ts'
import { type Brand, brands, logoOf } from '../discover/brands.ts'
import { bannerPicture, pictureOf, products } from '../discover/products.ts'
import { infoTips } from '../discover/tips.ts'
import { startServer } from '../server.ts'
import { createService } from '../service.ts'
import { templates } from '../studio/templates/catalogue.ts'
import { drawingKey } from '../studio/templates/show.ts'
import { permissionsOf } from '../subjects/permissions.ts'
import { seeds } from './index.ts'
import type { PhoneItem } from './painting/phone.ts'

// Runs after a failed expectation too, so a frozen date never reaches the next test.
afterEach(() => vi.useRealTimers())

test.each(['2027-01-01T00:10:00Z', '2028-02-29T12:00:00Z', '2026-07-13T22:30:00Z', '2026-10-25T05:00:00Z'])(
  'on %s the sample family has lived up to now, with all its files',
  async (today) => {
    // Only the date stands still. Real timers go on, so seeding can still wait for work that needs
    // them.
    vi.useFakeTimers({ toFake: ['Date'], now: new Date(today) })
    const service = createService()
    const { db, storage } = service
    await seeds.family(service)

    const posts = db.all`SELECT name, posts.* FROM posts JOIN subjects USING (timelineUid) WHERE posts.type <> 'birthday'`
    const files = db.all`SELECT key FROM media UNION SELECT key FROM mediaSizes`
    const [{ birthday }] = db.all`SELECT birthday FROM subjects WHERE name = 'Mia'` as [{ birthday: string }]
    const ofMia = posts.filter(({ name }) => name === 'Mia')

    expect(posts.filter(({ date }) => date > new Date().toISOString())).toEqual([])
    // Leaves a day's room before the birthday: for one on 2025-03-05, a post from
    // 2025-03-04T00:00Z on passes.
    expect(ofMia.filter(({ date }) => Date.parse(date) < Date.parse(birthday) - 24 * 3600 * 1000)).toEqual([])
    expect(new Set(ofMia.map(({ type }) => type))).toEqual(
      new Set(['photo', 'video', 'audio', 'journal', 'measurement']),
    )
    const atOnce = files.filter(({ key }) => !key.startsWith('samples/studio/')) // films take their time
    // Compares the missing keys with an empty list, so a failure names the files.
    expect(atOnce.filter(({ key }) => !storage.has(key))).toEqual([])
    service.close()
  },
)

test('the sample followers see Mia with the rights that their addresses promise', async () => {
  const service = createService()
  const { db } = service
  await seeds.family(service)

  const rightsOf = (email: string) => {
    const user = db.get`SELECT uid FROM users WHERE email = ${email}`
    const granted = Object.values(permissionsOf(db, user?.uid))
    // One answer for each entry of the permissions, so the lengths expected below also fix how
    // many entries each follower has.
    return granted.map((words) => words.includes('update_timeline'))
  }
  expect(rightsOf('viewer@brisvale.test')).toEqual([false])
  expect(rightsOf('contributor@brisvale.test')).toEqual([true])
  expect(rightsOf('parent@brisvale.test')).toEqual([true, true, true])
  service.close()
})

test('everything that the service offers is painted', () => {
  const service = createService()
  const offered = [
    ...[...defaultAvatars, ...covers, ...milestoneCovers, ...stickers.flatMap((sheet) => sheet.stickers)],
    ...goals.map(({ shows }) => ({ key: badgeOf(shows) })),
    ...templates.flatMap(({ fields }) =>
      fields.flatMap((field) =>
        ('options' in field ? field.options : []).map(({ shows }) => ({ key: drawingKey(shows) })),
      ),
    ),
    ...infoTips.flatMap(({ thumbnail, animation }) => [{ key: thumbnail }, { key: animation }]),
    ...[bannerPicture, ...products.map(pictureOf)].map((key) => ({ key })),
    ...(Object.keys(brands) as Brand[]).flatMap((brand) => Object.values(logoOf(brand)).map((key) => ({ key }))),
  ]
  // Fields without options have added nothing to the list. What remains here are the keys that
  // have no file on disk.
  expect(offered.filter(({ key }) => !existsSync(service.storage.file(key)))).toEqual([])
  service.close()
})

test('the sample phone lists its photos as people will see them', async () => {
  const server = await startServer({})
  const library = `${server.url}/samples/`
  const items: PhoneItem[] = await (await fetch(`${library}library.json`)).json()

  // Without this, an empty list would pass, as the loop would check nothing.
  expect(items.length).toBeGreaterThan(50)
  for (const { name, type, bytes, width, height } of items) {
    const file = Buffer.from(await (await fetch(library + name)).arrayBuffer())
    expect(file.length).toBe(bytes)
    // The size after turning by the EXIF orientation: a photo stored as 4000 by 3000 and marked as
    // lying on its side has to be listed as 3000 by 4000.
    if (type === 'image/jpeg') expect((await sharp(file).metadata()).autoOrient).toEqual({ width, height })
  }
  await server.close()
})
