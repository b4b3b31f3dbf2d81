import { expect, test } from 'vitest'
import { newDevice } from '@/../test/device.ts'

test('an invitation opened by a visitor waits until somebody has dealt with it', async () => {
  const phone = await newDevice({ url: 'http://localhost' })
  const { followLink } = await import('./links')
  await followLink('invite/a-token')

  await phone.restart()
  const { linkingParamsKey, storageOfLinks } = await import('@/store')
  const link = (await storageOfLinks()).read(linkingParamsKey) ?? ''
  expect(JSON.parse(link)).toEqual({
    deepLinkStatus: 'FOUND',
    data: { campaign: 'invite', deep_link_value: 'a-token' },
  })
})
