import { afterAll, beforeEach, expect, test } from 'vitest'
import { createAsk } from '../../test/askAs.ts'
import { createUser } from '../accounts/users.ts'
import type { Row } from '../database.ts'
import { createPosts } from '../posts/create.ts'
import { createService } from '../service.ts'
import { acceptInvitation, invite } from './invitees.ts'
import { createSubject } from './subjects.ts'

const service = createService()
const { db } = service
const ask = createAsk(service)
afterAll(() => service.close())

let mother: Row
let aunt: Row
let timelineUid: string

beforeEach(() => {
  service.clear()
  service.settings.invitationSeconds = 3600
  mother = createUser(db, { email: 'mother@brisvale.test', nickname: 'Sara' })
  aunt = createUser(db, { email: 'aunt@brisvale.test', nickname: 'Lea' })
  timelineUid = createSubject(db, {
    userUid: mother.uid,
    type: 'child',
    name: 'Mia',
    birthday: '2025-03-05',
  }).timelineUid
})

const info = (token: string) => ask(undefined, `{ getInviteInfo(token: "${token}") { subjectName } }`)
const change = (operation: string, inviteeUid: string, fields = '', user = mother) =>
  ask(user, `mutation { ${operation}(inviteeUid: "${inviteeUid}") ${fields} }`)
const create = async (user: Row) => {
  const inputData = { timelineUid, inviteeName: 'Lea', permissionType: 'viewer', isOnlyTimeline: 1 }
  const source = 'mutation ($inputData: CreateInviteeGraphqlV2!) { createInviteeV2(inputData: $inputData) { token } }'
  const { token } = (await ask(user, source, { inputData })) as { token: string }
  return db.get`SELECT * FROM invitees WHERE token = ${token}` as Row
}

test('a link that ran out, was replaced or cancelled has expired, and a new one works', async () => {
  service.settings.invitationSeconds = -1
  const { uid, token } = await create(mother)
  expect(await info(token)).toContain('expired')

  service.settings.invitationSeconds = 3600
  expect(await change('markRefreshedInviteeAsSent', uid)).toBe(false)
  const renewed = (await change('refreshInviteeToken', uid, '{ token }')) as { token: string }
  expect(await info(renewed.token)).toEqual({ subjectName: 'Mia' })
  expect(await info(token)).toContain('expired')
  expect(await change('markRefreshedInviteeAsSent', uid)).toBe(true)

  await change('cancelInviteV2', uid)
  expect(await info(renewed.token)).toContain('expired')
})

test('nobody renews the link of somebody who has joined', async () => {
  const { uid, token } = await create(mother)
  acceptInvitation(db, token, aunt.uid)
  expect(await change('refreshInviteeToken', uid, '{ token }')).toContain('accepted')
  expect(db.get`SELECT token FROM invitees WHERE uid = ${uid}`).toEqual({ token })
})

test('whoever lost the right to comments neither gives it to others nor learns who wrote some', async () => {
  const access = { permissionType: 'contributor', isOnlyTimeline: 1, createdBy: mother.uid, name: 'Lea' }
  const { invitee } = acceptInvitation(db, invite(db, { timelineUid, ...access }).token, aunt.uid)
  const [post] = createPosts(service, [{ timelineUid, userUid: mother.uid, type: 'journal', date: new Date() }])
  db.run`INSERT INTO comments VALUES ('comment', ${post}, ${mother.uid}, 'So big!', '')`
  const query = { timelines: [timelineUid], comment_by: [mother.uid] }
  const filter = () =>
    ask(aunt, 'query ($query: FilterComboViewInputGraphqlV2!) { filterComboViewV2(query: $query) }', { query })

  expect((await create(aunt)).isAllowComments).toBe(1)
  expect(await filter()).toEqual([post])
  db.run`UPDATE invitees SET isAllowComments = 0 WHERE uid = ${invitee.uid}`
  expect((await create(aunt)).isAllowComments).toBe(0)
  expect(await filter()).toEqual([])

  // An invitation by somebody else would give it back.
  const { uid, token } = await create(mother)
  const pending = `{ getAccountTimelineInviteesV2(timelineUid: "${timelineUid}") { pendingInvitees { token } } }`
  expect(JSON.stringify(await ask(mother, pending))).toContain(token)
  expect(JSON.stringify(await ask(aunt, pending))).not.toContain(token)
  expect(await change('refreshInviteeToken', uid, '{ token }', aunt)).toBe('Forbidden resource')
})
