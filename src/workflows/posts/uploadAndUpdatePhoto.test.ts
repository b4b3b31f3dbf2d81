/*
 * Sends changes of one journal post to a test service and reads the outcome straight from its
 * database, so the checks see the stored row and not the app's own state. Each test starts with a
 * new family, two picked photos and a fresh post, shared through the outer variables. The function
 * under test is loaded only once the phone is set up.
 */
import { beforeEach, describe, expect, test } from 'vitest'
import { createPosts } from '@/../server/posts/create.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { calls, control, server } from '@/../test/service.ts'

describe('a letter', () => {
  let uploadAndUpdatePhoto: typeof import('./uploadAndUpdatePhoto').uploadAndUpdatePhoto
  let photo: string
  let largerPhoto: string
  let id: string
  const letter = () => server.service.db.get`SELECT type, content, caption, mediaUid FROM posts WHERE uid = ${id}`
  const details = () => ({ ...server.service.db.get`SELECT caption, location FROM posts WHERE uid = ${id}` })
  const change = { caption: 'New', location: '', date: '2026-02-02T10:00:00Z', type: 'journal' } as const

  beforeEach(async () => {
    const [timelineUid] = await newFamily()
    const [picked, larger] = await (await parentsPhone()).pick(2, [timelineUid])
    photo = picked?.link ?? ''
    largerPhoto = larger?.link ?? ''
    uploadAndUpdatePhoto = (await import('./uploadAndUpdatePhoto')).uploadAndUpdatePhoto
    const userUid = server.service.db.get`SELECT userUid FROM subjects WHERE timelineUid = ${timelineUid}`?.userUid
    const post = {
      timelineUid,
      userUid,
      date: new Date(),
      type: 'journal',
      content: 'Dear Mia',
      tags: ['love'],
    } as const
    id = createPosts(server.service, [{ ...post, tags: [...post.tags] }])[0] as string
  })

  test('that gets a photo stays a letter, with its text and keywords', async () => {
    const file = { uri: photo, mimetype: 'jpg', original_filename: 'avatar.jpg', local_path: photo }
    expect(await uploadAndUpdatePhoto({ ...change, id, ...file })).toBeTruthy()
    // The change names neither content nor tags, so both have to survive from the post as it was
    // created.
    expect(letter()).toMatchObject({ type: 'journal', content: 'Dear Mia', caption: 'New' })
    expect(server.service.db.all`SELECT * FROM tags WHERE about = ${id}`).toHaveLength(1)
  })

  test('whose picture is turned keeps what others have written, and loses what is cleared', async () => {
    server.service.db.run`UPDATE posts SET caption = 'By Theo', location = 'Oslo' WHERE uid = ${id}`
    const { date, type } = change
    // Caption and location are left out here and stay. The empty location in the next call counts
    // as a value and clears the field.
    expect(await uploadAndUpdatePhoto({ id, date, type, uri: photo, local_path: photo })).toBe(true)
    expect(details()).toEqual({ caption: 'By Theo', location: 'Oslo' })
    expect(await uploadAndUpdatePhoto({ id, date, type, location: '' })).toBe(true)
    expect(details()).toEqual({ caption: 'By Theo', location: '' })
  })

  test('without a new photo keeps the place of its file', async () => {
    // Without local_path the function returns before it queues a replacement, so mediaUid stays
    // null and no link is updated.
    expect(await uploadAndUpdatePhoto({ ...change, id })).toBe(true)
    expect(letter()).toMatchObject({ caption: 'New', mediaUid: null })
    expect(await calls()).not.toContain('bulkUpdateMediaLinksV2')
  })

  test('on a full Timeline gets another photo that is no larger', async () => {
    const { date, type } = change
    const show = (uri: string) => uploadAndUpdatePhoto({ id, date, type, uri, local_path: uri })
    expect(await show(largerPhoto)).toBe(true)
    // The larger photo has to be in place before the room drops to 0. The smaller one then passes
    // because it takes no more than the present one, while going back to the larger would need
    // more and is refused.
    await control('settings', { storageMb: 0 })
    expect(await show(photo)).toBe(true)
    expect(await show(largerPhoto)).toBe('You are out of memory limit!')
  })

  test('that is gone is not written anew', async () => {
    server.service.db.run`UPDATE posts SET deletedAt = '2026-01-01' WHERE uid = ${id}`
    const answer = await uploadAndUpdatePhoto({ ...change, id, uri: photo, local_path: photo })
    expect(answer).toBe('This post does not exist anymore.')
  })
})
