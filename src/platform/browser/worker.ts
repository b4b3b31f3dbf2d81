import { answerWithin } from '../answerWithin'

/** Milliseconds. */
const patience = 3000

/** Starts what opens the app without the server, and answers the addresses of kept files. */
export async function startWorker() {
  const { serviceWorker } = navigator
  if (!serviceWorker) return
  await serviceWorker.register('/device.sw.js')
  const { active } = await serviceWorker.ready
  if (serviceWorker.controller) return
  // It knows nothing of a page that was opened before it, or that somebody has forced to load anew.
  active?.postMessage({ type: 'opened', parts: performance.getEntriesByType('resource').map(({ name }) => name) })
}

/** Lets it fetch what is left of this version of the app, which opens on a slow line from then on. */
export async function keepWholeApp() {
  const worker = await navigator.serviceWorker?.ready
  worker?.active?.postMessage({ type: 'settled' })
}

/**
 * Begins anew with the version that the server has, however slow the line is: whoever asks for that has had enough of the
 * one that lies here.
 */
export async function openNewest() {
  try {
    for (const name of await caches.keys()) await (await caches.open(name)).delete('/complete')
  } catch {} // without encryption nothing is kept
  await beginAnew()
}

/** Loads the page again, without the wrong scripts that the browser has kept. */
export async function beginAnew() {
  const refetched = Promise.all([...wrongScripts].map((address) => fetch(address, { cache: 'reload' })))
  await answerWithin(patience, refetched).catch(() => {})
  location.reload()
}

/**
 * Those that something on the way has answered with a page of its own: the browser would go on with it. The worker
 * lets none through.
 */
const wrongScripts = new Set<string>()
addEventListener('error', ({ error, filename }) => error instanceof SyntaxError && wrongScripts.add(filename))
