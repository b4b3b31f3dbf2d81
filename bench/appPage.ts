/*
 * Offers the app's store, workflows and storage to a page as the global app. A replaced fetch
 * records POST requests on their way out, and askAgain sends them once more.
 */
import { sendOperation } from '@/api/sendOperation'
import { momentOfLatestAnswer } from '@/formats/serverClock'
import '@/app/workflows'
import { openEncryptedStorage } from '@/platform/encryptedStorage'
import { files } from '@/platform/files'
import { persist, StateHelper, store, WorkflowRunner } from '@/store'
import { processQueue } from '@/workflows/uploads/processQueue'
import { takeOverCreated } from '@/workflows/uploads/takeOverCreated'

/**
 * askAgain needs the original: through the replaced one, its loop would lengthen the very list it
 * walks and never end.
 */
const send = globalThis.fetch
const asked: [string, RequestInit?][] = []
globalThis.fetch = (address, options) => {
  if (options?.method === 'POST') asked.push([String(address), options])
  return send(address, options)
}

/** The app without its screens, for a page that measures it. */
const app = {
  files,
  momentOfLatestAnswer,
  openEncryptedStorage,
  persist,
  sendOperation,
  processQueue,
  StateHelper,
  store,
  takeOverCreated,
  run: WorkflowRunner.run,
  /** What the app has asked the server. */
  asked,
  async askAgain() {
    // The recorded signal may have been aborted since, which would stop the repeated request.
    for (const [url, options] of asked) await (await send(url, { ...options, signal: null })).json()
  },
}

export type App = typeof app
Object.assign(globalThis, { app })
