/*
 * Runs saveOrder against the test service while one album of the order has already been deleted
 * there. It checks that the remaining albums are stored in the new order and that no pop-up is
 * left for the user.
 */
import { expect, test } from 'vitest'
import { deleteAlbum } from '@/../server/albums/records.ts'
import { newFamily, parentsPhone } from '@/../test/parent.ts'
import { server } from '@/../test/service.ts'

test('albums that were put in order stand so, although somebody has deleted one of them meanwhile', async () => {
  const [timeline] = await newFamily()
  const phone = await parentsPhone()
  await phone.run(['albums', 'getAlbumsData'])
  const { albumSummaries } = await import('@/workflows/albums/albumSummaries')
  const { saveOrder } = await import('./saveOrder')
  // Reversed, so that the check of the positions can't pass on the order that was there before.
  const order = albumSummaries('brisvale')(phone.store.getState())?.toReversed() ?? []
  const [first, ...others] = order.map(({ id }) => id)

  const { db } = server.service
  // Deleted straight on the service. The phone's store and the order passed below still contain
  // the album.
  deleteAlbum(server.service, first ?? '')
  expect(await saveOrder(order)).toBe(true)
  const stored = db.all`SELECT uid FROM albums WHERE timelineUid = ${timeline} AND deletedAt IS NULL ORDER BY position`
  expect(stored.map(({ uid }) => uid)).toEqual(others)
  expect(phone.store.getState().popUpQueue.queue).toHaveLength(0)
})
