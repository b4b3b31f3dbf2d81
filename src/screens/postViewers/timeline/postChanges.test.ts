import { expect, test } from 'vitest'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'

test('a caption takes back no day that was chosen on another phone since this one has heard of the post', async () => {
  const [ada] = await newFamily()
  const phone = await parentsPhone()
  const { changeMetadata } = await import('./postChanges')
  await phone.run(['media', 'handleCreatePosts'], { posts: await phone.pick(1, [ada]) })
  await phone.run(['media', 'getAllPosts'], ada)
  const post = phone.store.getState().media?.[ada]?.find(({ type }) => type === 'photo')
  if (!post) throw new Error('The photo is not there')

  const { db } = server.service
  const [date, updatedAt] = ['2026-05-09T20:00:00.000Z', new Date(Date.now() + 1000).toISOString()]
  db.run`UPDATE posts SET date = ${date}, updatedAt = ${updatedAt} WHERE uid = ${post.id}`
  const change = { captionValue: 'Moon', replaces: [{ caption: '' }], mayReplace() {}, takeOthers() {} }
  expect(await changeMetadata(post, change)).toBe('changed')
  expect(db.get`SELECT caption, date FROM posts WHERE uid = ${post.id}`).toEqual({ caption: 'Moon', date })

  // The viewer tells of what was deleted elsewhere. A refusal would tell of it once more.
  db.run`UPDATE posts SET deletedAt = ${updatedAt}, updatedAt = ${updatedAt} WHERE uid = ${post.id}`
  expect(await changeMetadata(post, change)).toBe('deleted')
})
