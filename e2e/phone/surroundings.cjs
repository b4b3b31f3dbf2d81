const PhoneEnvironment = require('jest-expo/src/preset/nativeEnvironment')
const { mkdtempSync, rmSync } = require('node:fs')
const { tmpdir } = require('node:os')
const { join } = require('node:path')
const WebSocket = require('ws')
const missing = require('./missing.json') // what Node's engine has and the phone's lacks

/** What the network needs comes from Node itself: React Native's stand-ins do not work together here. */
const nodesOwn = {
  fetch,
  AbortController,
  AbortSignal,
  Headers,
  Request,
  Response,
  FormData,
  Blob,
  URL,
  URLSearchParams,
  WebSocket,
}

/** Starts a server with the sample family, and ends it after the tests of a file. What phones have kept goes, too. */
module.exports = class extends PhoneEnvironment {
  async setup() {
    await super.setup()
    for (const [owner, names] of Object.entries(missing)) {
      const object = owner.split('.').reduce((outer, name) => outer[name], this.global)
      for (const name of names) delete object[name]
    }
    const { startServer } = await import('../../server/server.ts')
    const { seeds } = await import('../../server/seed/index.ts')
    this.server = await startServer({})
    const { service, url } = this.server
    service.filming.start = () => {} // no test waits for a film
    await seeds.family(service)
    service.db.run`DELETE FROM studioVideos` // else a surprise is there, or not yet
    this.global.phonesFolder = mkdtempSync(join(tmpdir(), 'phones-'))
    Object.assign(this.global, { nodesOwn, serverUrl: url }, this.timersThatEnd())
  }

  /** The app plans ahead, as if the phone lay on the table. Nobody waits for that once its tests are done. */
  timersThatEnd() {
    const { setTimeout, setInterval } = this.global
    return {
      setTimeout: (...how) => setTimeout(...how).unref(),
      setInterval: (...how) => setInterval(...how).unref(),
    }
  }

  async teardown() {
    await this.server?.close()
    rmSync(this.global.phonesFolder, { recursive: true, force: true })
    await super.teardown()
  }
}
