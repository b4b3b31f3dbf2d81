/*
 * Tests how a friend's first Timeline turns into gems for the sender, and in what form a referral
 * is kept. Friends register with the sender's code and make children through the API, and the
 * sender's gems and mailbox are read back the same way. beforeEach clears the service and makes
 * the sender anew, so the helpers work only inside a test.
 */
import { afterAll, beforeEach, expect, test } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import type { Row } from '../data/database.ts'
import { createService } from '../service.ts'
import { createUser, deleteUser } from './users.ts'

const service = createService()
const { db } = service
const ask: (...question: Parameters<ReturnType<typeof createAsk>>) => Promise<any> = createAsk(service)
afterAll(() => service.close())

let sender: Row

beforeEach(() => {
  service.clear()
  sender = createUser(db, { email: 'sender@brisvale.test' })
})

const friend = (nickname: string) => createUser(db, { nickname, referralToken: sender.referralCode })
const addChild = (user: Row, name = 'Mia') =>
  ask(
    user,
    'mutation ($input: AccountSubjectGraphqlInputV2!) { createNewAccountSubjectV4(accountSubjectInput: $input) { uid } }',
    {
      input: { name, type: 'child', birthday: '2026-01-01' },
    },
  )
const gems = async () => (await ask(sender, '{ meV4 { account { gems } } }')).account.gems
const mailbox = (): Promise<Row[]> =>
  ask(
    sender,
    `{ getEventForAccountHistory(queryData: { types: ["referral_join"], limit: 0, skip: 0 }) {
      publisherNickname gemsEarned isSeen } }`,
  )

test('a friend who makes a Timeline earns the sender gems, once, and an entry in the mailbox', async () => {
  const heard: string[] = []
  service.events
    .subscribe(sender.uid, 'mailed')
    .next()
    .then(({ value }) => heard.push(value))
  const anna = friend('Anna')
  expect(await gems()).toBe(0)
  await addChild(anna)
  await addChild(anna, 'Ben')
  expect(await gems()).toBe(5)
  expect(heard).toHaveLength(1)
  expect(await mailbox()).toEqual([{ publisherNickname: 'Anna', gemsEarned: 5, isSeen: 0 }])

  deleteUser(service, anna.uid)
  // The entry goes with the friend's account, while the gems earned stay.
  expect(await mailbox()).toEqual([])
  expect(await gems()).toBe(5)
})

test('after the most that friends can earn there are no more gems, and no entry that speaks of none', async () => {
  // Seven friends would make 35 gems. The fifth brings the sum to 25, and for the sixth 25 + 5 is
  // over the maximum, so nothing is given or published.
  for (const name of 'ABCDEFG') await addChild(friend(name))
  expect(await gems()).toBe(25)
  expect(await mailbox()).toHaveLength(5)
})

// A token without a colon that is no account's code becomes the third field by two colons before
// it.
test.each([
  ['pv_physical_store', '::pv_physical_store'],
  ['ref:1:qlb_web', 'ref:1:qlb_web'],
  [null, null],
])('the referral %s is kept as %s', (referralToken, kept) => {
  expect(createUser(db, { referralToken }).referredBy).toBe(kept)
})
