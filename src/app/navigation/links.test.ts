/*
 * Checks that links of invitations and recommendations are kept until they can be used. Each test
 * makes a new device first, and imports the modules that it tests only after that.
 */
import { expect, test } from 'vitest'
import { newDevice } from '@/../test/device.ts'

test('an invitation opened by a visitor waits until somebody has dealt with it', async () => {
  const phone = await newDevice({ url: 'http://localhost' })
  const { followLink } = await import('./links')
  await followLink('invite/a-token')

  // Reading after a restart shows that the link was stored, not just held in memory.
  await phone.restart()
  const { linkingParamsKey, storageOfLinks } = await import('@/store')
  const link = (await storageOfLinks()).read(linkingParamsKey) ?? ''
  expect(JSON.parse(link)).toEqual({
    deepLinkStatus: 'FOUND',
    data: { campaign: 'invite', deep_link_value: 'a-token' },
  })
})

test('a recommendation waits beside an invitation for whoever signs up', async () => {
  const phone = await newDevice({ url: 'http://localhost' })
  const { followLink } = await import('./links')
  const waiting = () => phone.store.getState().deepLinksQueue
  phone.StateHelper.setIn(['deepLinksQueue'], { invite: 'a-token' })
  await followLink('ref/a-friend')
  expect(waiting()).toEqual({ invite: 'a-token', refInvite: 'a-friend' })

  // A link followed while signed in must not replace the waiting one: after signing out and
  // replaying, `a-friend` is still there.
  phone.StateHelper.setIn(['authorized'], true)
  await followLink('ref/somebody-else')
  phone.StateHelper.setIn(['authorized'], false)
  const { replayDeepLink } = await import('@/screens/invitations/links/deepLinks')
  await replayDeepLink()
  expect(waiting()?.refInvite).toBe('a-friend')
})
