/*
 * Follows photos taken or edited in the app from the moment they are kept until they are forgotten
 * or offered again. The first test goes through sign-out, restart, a lost answer and the sync that
 * clears it up; the second compares a post deleted by somebody else with one deleted on the phone.
 * The modules are imported again after the restart, so what is found then comes from what was
 * stored.
 */
import { expect, test } from 'vitest'
import { deletePosts } from '@/../server/posts/delete.ts'
import { newFamily, parentsPhone, shownPosts } from '@/../test/parent.ts'
import { control, server } from '@/../test/service.ts'

const daysAgo = (days: number) => Date.now() - days * 24 * 60 * 60 * 1000

test('a photo that was taken waits with its day, also after a sign-out, until it is there or nobody wants it', async () => {
  const [ada, ben] = await newFamily()
  const before = await parentsPhone()
  const take = async (time: number) => {
    const { takenPhotos } = await import('./takenPhotos')
    const uri = await before.files.keep('data:image/jpeg;base64,AAAA', `photo-${time}-${time}.jpg`)
    return takenPhotos.keep(ada, uri)
  }
  // The age is only in the file name: keep gets no time, so both have a timestamp of now.
  const [wanted, unwanted] = [await take(daysAgo(0)), await take(daysAgo(9))]

  await before.logout() // nobody has given it up
  const phone = await before.reopen()
  await phone.enter()
  const { takenPhotos } = await import('./takenPhotos')
  const { pickedAssets } = await import('./pickedAssets')
  takenPhotos.putBack(unwanted, true)
  // The latest comes first, so the photo kept second leads. For Ben's Timeline there is nothing,
  // as Ada's still exists.
  expect(takenPhotos.waitingFor(ada)).toEqual([{ ...unwanted, isPutBack: true }, wanted])
  expect(takenPhotos.waitingFor(ben)).toEqual([])

  const { posts } = await pickedAssets().getContentForAdding([wanted], [ada])
  expect(posts).toMatchObject([{ contentDate: new Date(wanted.timestamp * 1000).toISOString() }])
  await control('fail', { operation: 'createPostsV3', drop: true })
  // The sync has to fail as well, or the phone would learn at once that the post was created.
  await control('fail', { operation: 'getActualDataForAccountV5', status: 502 })
  await phone.run(['media', 'handleCreatePosts'], { posts })
  await takenPhotos.bringUpToDate()
  // The unwanted photo is forgotten because it was put back and is nine days old; either alone
  // would not do. The wanted one stays, as nothing has told the phone yet that its post is there.
  expect(takenPhotos.waitingFor(ada)).toEqual([wanted])

  await phone.run(['media', 'getActualDataForAccount'])
  await takenPhotos.bringUpToDate()
  expect(takenPhotos.waitingFor(ada)).toEqual([])
  await phone.upload()
  expect(shownPosts([ada])).toEqual([[true]])
})

test('an edited photo that was not sent yet is offered again when somebody else has deleted its post', async () => {
  const [ada] = await newFamily()
  const phone = await parentsPhone()
  const { takenPhotos } = await import('./takenPhotos')
  const posts = await phone.pick(2, [ada])
  await phone.run(['media', 'handleCreatePosts'], { posts })
  await phone.run(['media', 'getActualDataForAccount'])
  const [theirs = '', own = ''] = phone.store.getState().media?.[ada]?.map(({ id }) => id) ?? []
  for (const id of [theirs, own]) phone.keepEntry('file', id, { photo: `/device/imgly-${id}.jpg` })

  // Deleted directly at the service, so the phone only learns of it with the sync below, while its
  // own deletion goes through the app.
  deletePosts(server.service, [theirs])
  await phone.run(['media', 'deletePosts'], { postIds: [own] })
  await phone.run(['media', 'getActualDataForAccount'])
  expect(takenPhotos.waitingFor(ada).map(({ uri }) => uri)).toEqual([`/device/imgly-${theirs}.jpg`])
})
