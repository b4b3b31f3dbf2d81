import { rmSync } from 'node:fs'
import { request } from 'node:http'
import { connect } from 'node:net'
import { networkInterfaces } from 'node:os'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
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

const statusOf = (path: string, headers: Record<string, string>) =>
  new Promise((resolve, reject) => {
    request(server.url + path, { headers }, (response) => resolve(response.resume().statusCode))
      .once('error', reject)
      .end()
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
  for (const [headers, status] of cases) {
    expect([headers, await statusOf('/control/mail', headers)]).toEqual([headers, status])
    expect(await statusOf('/terms/', headers)).toBe(200) // an app comes from anywhere, and reaches us by any name
  }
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
  await vi.waitFor(() => expect(service.mails).toHaveLength(1), 5000)
  const archive = await (await fetch(service.mails[0]?.links[0] ?? '')).text()
  expect(archive.match(/\d\.m4a/g)).toEqual(['1.m4a', '1.m4a']) // a file has its name on it, and in the table of contents
})

test('a link in a mail leads to this machine, whatever host the caller names', async () => {
  const { db, mails } = server.service
  createUser(db, { email: 'mother@brisvale.test' })
  const query = 'mutation { sendForgotPasswordLink(email: "mother@brisvale.test") }'
  const { host, port } = new URL(server.url)
  for (const name of ['elsewhere.test', host, `127.0.0.1:${port}`]) {
    await new Promise((resolve) => {
      const asking = request(`${server.url}/gql`, { method: 'POST', headers: { host: name } }, (answer) =>
        answer.resume().once('end', resolve),
      )
      asking.end(JSON.stringify({ query }))
    })
  }
  expect(mails.map(({ links: [link = ''] }) => new URL(link).host)).toEqual([host, host, `127.0.0.1:${port}`])
})

test('what makes no sense is refused: an empty photo, a value of one’s own, a question without an end', async () => {
  const { db, storage, sessions } = server.service
  const { uid: userUid } = createUser(db, { email: 'mother@brisvale.test' })
  const { timelineUid } = createSubject(db, { userUid, type: 'child', name: 'Mia', birthday: '2025-03-05' })
  const { access_token } = await sessions.begin(userUid)
  const ask = (query: string) => {
    const headers = { authorization: `Bearer ${access_token}` }
    return fetch(`${server.url}/gql`, { method: 'POST', headers, body: JSON.stringify({ query }) })
  }

  const { key } = reserveFile(db, userUid, { mimetype: 'jpg', file_size: 1 })
  expect((await fetch(storage.presign(server.url, key), { method: 'PUT', body: '' })).status).toBe(400)
  expect(storage.has(key)).toBe(false)

  const invitation = `{ timelineUid: "${timelineUid}", inviteeName: "Lea", permissionType: "queen", isOnlyTimeline: 0 }`
  const answer = await ask(`mutation { createInviteeV2(inputData: ${invitation}) { token } }`)
  expect(await answer.json()).toMatchObject({ errors: [{ message: 'A value is not valid' }] })

  expect((await ask(`{ meV4 { ${'nickname '.repeat(100_000)} } }`)).status).toBe(400)
})
