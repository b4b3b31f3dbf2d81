import sharp from 'sharp'
import { vi } from 'vitest'
import { createUser } from '../server/accounts/users.ts'
import { createSubject } from '../server/subjects/subjects.ts'
import { type Device, newDevice, signIn } from './device.ts'
import { control, server } from './service.ts'

const birthday = '2026-01-01T00:00:00Z'
const paper = { width: 320, height: 240, channels: 3, background: 'salmon' } as const
/** Each of another size. */
const photos = [20, 30, 40, 50, 60].map((sigma) =>
  sharp({ create: { ...paper, noise: { type: 'gaussian', mean: 128, sigma } } })
    .jpeg()
    .toBuffer(),
)

/** How long the app has waited before it tried again. Tests don't wait so long, and a pause that is cut short is none. */
export const pauses: number[] = []
/** Albums are asked for once more after so long. In a later test that would meet a fault which is not meant for it. */
const secondLook = 500
let families = 0
const wait = setTimeout
vi.stubGlobal('setTimeout', (act: (...rest: unknown[]) => void, time: number, ...rest: unknown[]) => {
  const family = families
  if (time === secondLook) return wait(() => family === families && act(...rest), time)
  if (![4000, 10_000, 30_000, 90_000, 300_000].includes(time)) return wait(act, time, ...rest)
  return wait(() => {
    pauses.push(time)
    act(...rest)
  }, 5)
})

/** A service with nothing but one parent of two children. Gives their Timelines. */
export async function newFamily(): Promise<[string, string]> {
  families++
  await control('reset', { seed: 'empty' })
  pauses.length = 0
  const { db } = server.service
  const { uid: userUid } = createUser(db, { email: 'parent@brisvale.test', password: 'Brisvale2027' })
  const subject = (name: string) => createSubject(db, { userUid, type: 'child', name, birthday }).timelineUid
  return [subject('Ada'), subject('Ben')]
}

/** One of the parent's phones, with the parts of the app that carry uploads. */
export async function parentsPhone(device?: Device) {
  const phone = device ?? (await newDevice(server))
  const { files } = await import('@/platform/files')
  const { processQueue } = await import('@/workflows/uploads/processQueue')
  const { rebuildQueue } = await import('@/workflows/uploads/rebuildQueue')
  const { takeOverCreated } = await import('@/workflows/uploads/takeOverCreated')
  const { logout } = await import('@/api/session/logout')

  async function enter() {
    await signIn(phone, 'parent@brisvale.test')
    const [first] = (await phone.run(['subjects', 'getSubjectsPaginated'])) ?? []
    phone.StateHelper.setIn(['timelineId'], first?.timelineId ?? null)
    await phone.run(['media', 'getAllPosts'], first?.timelineId ?? '')
  }
  if (!device) await enter()

  return {
    ...phone,
    enter,
    files,
    logout,
    rebuildQueue,
    takeOverCreated,
    queue: () => phone.store.getState().timelineUploadingQueue ?? [],
    /** Drafts of different photos of this phone. */
    pick: (count: number, timelineIds: string[]) =>
      Promise.all(
        Array.from({ length: count }, async (_, i) => {
          const photo = new Uint8Array((await photos[i % photos.length]) as Buffer)
          const link = await files.keep(URL.createObjectURL(new Blob([photo])), `${i}.jpg`)
          const contentDate = `2026-05-0${i + 1}T10:00:00`
          return {
            link,
            localPath: link,
            contentDate,
            timelineIds,
            fileSize: photo.length,
            mediaType: 'photo' as const,
          }
        }),
      ),
    /** Looks at the queue at first and after each of its changes, as the app does for as long as it runs. */
    async upload() {
      const look = () => {
        takeOverCreated()
        return processQueue()
      }
      const stop = phone.store.subscribe((state, before) => {
        if (state.timelineUploadingQueue !== before.timelineUploadingQueue) wait(look)
      })
      await look()
      stop()
    },
    /** The system ends the app, and the person opens it again. What was under way does nothing more. */
    async reopen() {
      phone.persist.flush()
      phone.persist.flush = () => {}
      phone.StateHelper.setAll({ authorized: false, access_token: '', refresh_token: '' })
      return parentsPhone(await phone.restart())
    },
  }
}

/** For each of the Timelines, whether each of its posts has its picture on the service. */
export function shownPosts(timelines: readonly string[]) {
  const { db, storage } = server.service
  const posts = db.all`
    SELECT timelineUid, key, isStored FROM posts LEFT JOIN media ON media.uid = mediaUid
    WHERE deletedAt IS NULL AND type <> 'birthday'
    ORDER BY date`
  return timelines.map((timeline) =>
    posts
      .filter(({ timelineUid }) => timelineUid === timeline)
      .map(({ key, isStored }) => !!isStored && storage.has(key)),
  )
}
