import { rmSync } from 'node:fs'
import { type IncomingMessage, request } from 'node:http'
import { connect } from 'node:net'
import { networkInterfaces } from 'node:os'
import { createClient } from 'graphql-ws'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { WebSocket } from 'ws'
import { storeFile } from '../test/storeFile.ts'
import { createUser } from './accounts/users.ts'
import { largestBody } from './api/body.ts'
import { reserveFile } from './media/files.ts'
import { createPosts } from './posts/create.ts'
import { type RunningServer, startServer } from './server.ts'
import { createSubject } from './subjects/subjects.ts'

/** Node looks every half minute for requests that take too long, and gives them five. Here all goes faster. */
vi.mock('node:http', async (load) => {
  const http = await load<typeof import('node:http')>()
  const createServer = (options: object, listener: never) =>
    http.createServer({ requestTimeout: 100, connectionsCheckingInterval: 20, ...options }, listener)
  return { ...http, createServer }
})

let server: RunningServer
beforeEach(async () => {
  server = await startServer({ control: true })
})
afterEach(() => server.close())

const answerTo = (path: string, headers: Record<string, string>, { url } = server) =>
  new Promise<IncomingMessage>((resolve, reject) => {
    request(url + path, { headers }, (response) => resolve(response.resume()))
      .once('upgrade', (response, socket) => {
        socket.destroy()
        resolve(response)
      })
      .once('error', reject)
      .end()
  })

test('pages of other web sites read nothing but files whose address they know, and change nothing', async () => {
  const { host, port } = new URL(server.url)
  const line = {
    connection: 'Upgrade',
    upgrade: 'websocket',
    'sec-websocket-version': '13',
    'sec-websocket-key': 'AQIDBAUGBwgJCgsMDQ4PEA==',
    'sec-websocket-protocol': 'graphql-transport-ws',
  }
  const open = await startServer({ network: true })
  const cases: [Record<string, string>, { reads: boolean; onNetwork?: boolean }][] = [
    [{ host }, { reads: true }],
    [{ host, origin: `http://${host}` }, { reads: true }],
    [{ host, origin: 'http://localhost:8081' }, { reads: true }],
    [{ host: `192.168.1.7:${port}`, origin: `https://192.168.1.7:${port}` }, { reads: true }],
    [{ host, origin: 'http://elsewhere.test' }, { reads: false }],
    [{ host, origin: 'http://localhost.elsewhere.test' }, { reads: false }],
    [{ host, origin: `http://192.168.1.7:${port}` }, { reads: false }],
    [{ host, origin: 'null' }, { reads: false }],
    [
      { host: `elsewhere.test:${port}`, origin: `http://elsewhere.test:${port}` },
      { reads: false, onNetwork: true },
    ],
    [{ host: `elsewhere.test:${port}` }, { reads: false, onNetwork: true }],
  ]
  for (const [headers, { reads, onNetwork = reads }] of cases) {
    for (const [asked, isAllowed] of [
      [server, reads],
      [open, onNetwork],
    ] as const) {
      const { statusCode, headers: answer } = await answerTo('/terms/', headers, asked)
      const isReadable = statusCode === 200 && answer['access-control-allow-origin'] === headers.origin
      const connects = (await answerTo('/wsgql', { ...headers, ...line }, asked)).statusCode === 101
      expect([headers, isReadable, connects]).toEqual([headers, isAllowed, isAllowed])
      expect((await answerTo('/storage/none.jpg', headers, asked)).headers['access-control-allow-origin']).toBe('*')
    }
  }
  const query = 'mutation { sendForgotPasswordLink(email: "mother@brisvale.test") }'
  const ask = async (origin: string) =>
    (await fetch(`${server.url}/gql`, { method: 'POST', headers: { origin }, body: JSON.stringify({ query }) })).status
  expect([await ask('http://elsewhere.test'), await ask(server.url)]).toEqual([403, 200])
  await open.close()
})

test('no web page from elsewhere reads or changes anything over the control interface', async () => {
  const { host, port } = new URL(server.url)
  const cases: [Record<string, string>, number][] = [
    [{ host }, 200],
    [{ host: `127.0.0.1:${port}`, origin: `http://127.0.0.1:${port}` }, 200],
    [{ host, origin: 'http://elsewhere.test' }, 403],
    [{ host, origin: 'http://localhost:1' }, 403],
    [{ host, origin: 'null' }, 403],
    [{ host: `elsewhere.test:${port}` }, 403],
    [{ host: 'localhost.elsewhere.test', origin: 'http://localhost.elsewhere.test' }, 403],
  ]
  const open = await startServer({ network: true, control: true }) // people reach it by any name
  for (const [headers, status] of cases) {
    expect([headers, (await answerTo('/control/mail', headers, open)).statusCode]).toEqual([headers, status])
  }
  await open.close()
})

test('other machines reach the server only if they shall', async () => {
  const address = Object.values(networkInterfaces())
    .flatMap((each) => each ?? [])
    .find(({ internal, family }) => !internal && family === 'IPv4')?.address
  if (!address) return
  const reaches = ({ url }: RunningServer) =>
    new Promise((resolve) => {
      const line = connect(Number(new URL(url).port), address, () => resolve(true)).once('error', () => resolve(false))
      line.unref()
    })
  const open = await startServer({ network: true })
  expect([await reaches(server), await reaches(open)]).toEqual([false, true])
  await open.close()
})

test('nobody has more to say than fits, and the line stays usable', async () => {
  const send = async (path: string, size: number) =>
    (await fetch(server.url + path, { method: 'POST', body: ' '.repeat(size) })).status
  for (const path of ['/gql', '/collect/analytics', '/control/reset', '/accounts/google']) {
    expect([path, await send(path, largestBody + 1)]).toEqual([path, 413])
  }
  expect(await send('/accounts/google', 10)).toBe(200)
  for (const variables of [{ content: 'a'.repeat(100_000) }, { weight: 1e308 }]) {
    const body = JSON.stringify({ query: '{ __typename }', variables })
    expect((await fetch(`${server.url}/gql`, { method: 'POST', body })).status).toBe(413)
  }
})

test('a film may take as long as it needs to arrive', async () => {
  const { db, storage } = server.service
  const file = reserveFile(db, createUser(db, { email: 'mother@brisvale.test' }).uid, { mimetype: 'mp4', file_size: 1 })
  const body = (async function* () {
    for (let i = 0; i < 10; i++) {
      yield Buffer.from('more')
      await new Promise((resolve) => setTimeout(resolve, 50))
    }
  })()
  const sent = await fetch(storage.presign(server.url, file.key), {
    method: 'PUT',
    body: body as never,
    duplex: 'half',
  } as RequestInit)
  expect(sent.status).toBe(200)
})

test('an export brings what is there, whatever files were lost', async () => {
  const { service, url } = server
  const { db, storage } = service
  const { uid: userUid } = createUser(db, { email: 'mother@brisvale.test' })
  const { timelineUid } = createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const songs = ['La', 'La la', 'La la la'].map((song) => storeFile(service, userUid, song))
  createPosts(
    service,
    songs.map((mediaUid, i) => ({
      timelineUid,
      userUid,
      type: 'audio',
      date: `2026-01-0${i + 1}T10:00:00Z`,
      mediaUid,
    })),
  )
  for (const { key } of db.all`SELECT key FROM media WHERE uid IN (SELECT value FROM json_each(${songs.slice(1)}))`) {
    rmSync(storage.file(key))
  }

  const { access_token } = await service.sessions.begin(userUid)
  const query = `mutation { exportTimelineAndSendLinkV3(timelineUid: "${timelineUid}") { requested_at } }`
  const headers = { authorization: `Bearer ${access_token}` }
  await fetch(`${url}/gql`, { method: 'POST', headers, body: JSON.stringify({ query }) })
  await vi.waitFor(() => expect(service.mails).toHaveLength(1))
  const archive = await (await fetch(service.mails[0]?.links[0] ?? '')).text()
  expect(archive.match(/\d\.m4a/g)).toEqual(['1.m4a', '1.m4a']) // a file has its name on it, and in the table of contents
})

test('a link in a mail leads to this machine, whatever host the caller names', async () => {
  const open = await startServer({ network: true })
  const { db, mails } = open.service
  createUser(db, { email: 'mother@brisvale.test' })
  const query = 'mutation { sendForgotPasswordLink(email: "mother@brisvale.test") }'
  const { host, port } = new URL(open.url)
  for (const name of ['elsewhere.test', host, `127.0.0.1:${port}`]) {
    await new Promise((resolve) => {
      const asking = request(`${open.url}/gql`, { method: 'POST', headers: { host: name } }, (answer) =>
        answer.resume().once('end', resolve),
      )
      asking.end(JSON.stringify({ query }))
    })
  }
  expect(mails.map(({ links: [link = ''] }) => new URL(link).host)).toEqual([host, host, `127.0.0.1:${port}`])
  await open.close()
})

test('what makes no sense is refused: an empty photo, a value of one’s own, keywords by the hundred, a question without an end', async () => {
  const { db, storage, sessions } = server.service
  const { uid: userUid } = createUser(db, { email: 'mother@brisvale.test' })
  const { timelineUid } = createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const { access_token } = await sessions.begin(userUid)
  const ask = (query: string, variables = {}) => {
    const headers = { authorization: `Bearer ${access_token}` }
    return fetch(`${server.url}/gql`, { method: 'POST', headers, body: JSON.stringify({ query, variables }) })
  }

  const { key } = reserveFile(db, userUid, { mimetype: 'jpg', file_size: 1 })
  expect((await fetch(storage.presign(server.url, key), { method: 'PUT', body: '' })).status).toBe(400)
  expect(storage.has(key)).toBe(false)

  const invitation = `{ timelineUid: "${timelineUid}", inviteeName: "Lea", permissionType: "queen", isOnlyTimeline: 0 }`
  const answer = await ask(`mutation { createInviteeV2(inputData: ${invitation}) { token } }`)
  expect(await answer.json()).toMatchObject({ errors: [{ message: 'A value is not valid' }] })

  const story = `{ timelineUid: "${timelineUid}", type: "journal", is_commentable: 1, date: "2026-01-01", tags: $tags }`
  for (const tags of [Array(81).fill('a'), Array(80).fill('a'.repeat(1000))]) {
    const query = `mutation ($tags: [String!]) { createJournalPostV3(inputData: ${story}) { uid } }`
    expect(await (await ask(query, { tags })).json()).toMatchObject({
      errors: [{ message: 'There are too many keywords' }],
    })
  }

  const again = (count: number, thing: string) => Array.from({ length: count }, (_, i) => `a${i}: ${thing}`).join(' ')
  const endless = [
    `{ meV4 { ${'uid '.repeat(4000)} } }`,
    `{ ${again(2, 'meV4 { uid }')} }`,
    '{ ...both } fragment both on Query { meV4 { uid } getPermissionsForUserV2 }',
    `{ getSubjectsPaginatedV2(query: { take: 9, skip: 0 }) { ${again(3, 'unseenQuantity')} } }`,
    '{ getPromptsByAgeCriteriaV2(timelineUid: "", age: 1e308) { uid } }',
  ]
  const line = createClient({ url: `${server.url.replace('http', 'ws')}/wsgql`, webSocketImpl: WebSocket })
  const askOnLine = (query: string) =>
    new Promise((error) => line.subscribe({ query }, { next() {}, error, complete() {} }))
  for (const question of endless) {
    expect([question, (await ask(question)).status]).toEqual([question, 400])
    expect([question, await askOnLine(question)]).toEqual([
      question,
      [expect.objectContaining({ message: expect.any(String) })],
    ])
  }
  await line.dispose()
})

test('what a browser sends a second time by itself is done once, and answered to nobody else', async () => {
  const { db, sessions } = server.service
  const { uid: userUid } = createUser(db, { email: 'mother@brisvale.test' })
  const { timelineUid } = createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const { access_token } = await sessions.begin(userUid)
  const story = `{ timelineUid: "${timelineUid}", type: "journal", is_commentable: 1, date: "2026-01-01", tags: [] }`
  const add = async (authorization: string) => {
    const query = `mutation { createJournalPostV3(inputData: ${story}) { uid } }`
    const headers = { authorization, 'request-id': 'the same' }
    return (await fetch(`${server.url}/gql`, { method: 'POST', headers, body: JSON.stringify({ query }) })).json()
  }
  const [first, second] = await Promise.all([add(`Bearer ${access_token}`), add(`Bearer ${access_token}`)])
  expect(second).toEqual(first)
  expect(db.all`SELECT uid FROM posts WHERE type = 'journal'`).toHaveLength(1)
  expect(await add('')).toMatchObject({ errors: [{ message: 'Unauthorized' }] })
})

test('what was asked is still answered when the server ends meanwhile', async () => {
  const ending = await startServer({ control: true })
  const send = (path: string, body: object) => fetch(ending.url + path, { method: 'POST', body: JSON.stringify(body) })
  await send('/control/fail', { operation: 'sendForgotPasswordLink', delayMs: 200 })
  createUser(ending.service.db, { email: 'mother@brisvale.test' })
  const answer = send('/gql', { query: 'mutation { sendForgotPasswordLink(email: "mother@brisvale.test") }' })
  await vi.waitFor(async () => expect(await (await fetch(`${ending.url}/control/operations`)).json()).toHaveLength(1))
  await ending.close()
  expect(await (await answer).json()).toEqual({ data: { sendForgotPasswordLink: true } })
})
