const PhoneEnvironment = require('jest-expo/src/preset/nativeEnvironment')
const WebSocket = require('ws')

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

/** Starts a server with the sample family. It ends with the process. */
module.exports = class extends PhoneEnvironment {
  async setup() {
    await super.setup()
    const { startServer } = await import('../../server/server.ts')
    const { seeds } = await import('../../server/seed/index.ts')
    const { service, url } = await startServer({})
    await seeds.family(service)
    service.db.run`DELETE FROM studioVideos` // else a surprise is there, or not yet
    Object.assign(this.global, { nodesOwn, serverUrl: url })
  }
}
