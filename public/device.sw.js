/**
 * What the app needs while no page of it is in front, or no connection: itself, its files and its notifications. Safari
 * runs it on iOS 15, too, without what `index.html` adds to the page there: it can use no `at` or `findLast`.
 */

/** Answers the addresses under which the app keeps files on this device. */
const prefix = '/device/'

/** What the page shows before its scripts run, and the page of a tab that has given way to another one. */
const beside = ['/splash.svg', '/icon-192.png', '/elsewhere.html']

/** A new version of the app gives other names to what has changed. */
const isLasting = (path) => path.startsWith('/_expo/') || path.startsWith('/assets/')

/** Lies in the cache of a version once all its scripts do, so that none of them has to be on the server any more. */
const complete = '/complete'

self.addEventListener('install', (event) => {
  self.skipWaiting()
  event.waitUntil(prepare().catch(() => {}))
})
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))
self.addEventListener('message', (event) => {
  const { type, parts } = event.data
  if (type === 'settled') event.waitUntil(fetchTheRest().catch(() => {})) // the next visit goes on with it
  if (type === 'opened') event.waitUntil(keepOpened(event, parts))
  if (type === 'left') pictures.get(event.data.picture)?.abort()
})
self.addEventListener('fetch', (event) => {
  const { method, mode, url, headers, destination } = event.request
  const { origin, pathname } = new URL(url)
  if (method !== 'GET' || origin !== self.location.origin) return
  const range = headers.get('range')
  if (mode === 'navigate' || beside.includes(pathname)) event.respondWith(openFresh(event, pathname))
  else if (pathname === '/coming') event.respondWith(coming ?? fetch('/'))
  else if (isLasting(pathname)) event.respondWith(openPart(event, url, range).catch(() => fetchPart(event.request)))
  else if (pathname.startsWith(prefix)) {
    const name = decodeURIComponent(pathname.slice(prefix.length))
    const isRefused = destination === 'image' && isFilm(name)
    const file = isRefused ? Promise.reject() : openFile(name, range)
    event.respondWith(file.catch(() => new Response(null, { status: 404 })))
  } else if (isSafari && destination === 'image') event.respondWith(fetchPicture(event.request))
})

/** All browsers of an iPhone are. */
const isSafari = /AppleWebKit(?!.*Chrome)/.test(navigator.userAgent)

/** As a picture, Safari would unpack the whole of it, and an iPhone has no memory for that. Other browsers show none. */
const isFilm = (name) => /\.(mp4|mov|m4v|webm)$/i.test(name)

/** What gives up the pictures that are on their way, by their addresses. */
const pictures = new Map()

/** Safari itself goes on with those that have left the page, and what is in view waits for them. */
function fetchPicture(request) {
  const giving = new AbortController()
  pictures.set(request.url, giving)
  return fetch(request, { signal: giving.signal })
}

/** Milliseconds. A line that has brought nothing by then may bring nothing for minutes. */
const patience = 4000
/** For a version that needs the server anyway: it may ask for parts that the server has replaced since. */
const longPatience = 60_000

/** As the server has it now, or else as it was at the last visit. */
async function openFresh(event, pathname) {
  const { kept, isComplete } = await lookUp(pathname.startsWith('/invite/') ? '/' : pathname).catch(() => ({}))
  if (kept && beside.includes(pathname)) return kept // each version brings its own
  const opening = fetch(event.request)
  const choose = (response) => {
    if (kept && (!(response?.status < 500) || (isFiltered && isComplete))) {
      // Nothing has answered, or only what stands before the server. What comes after all is for the next visit.
      if (pathname === '/') event.waitUntil(opening.then(keepForNextVisit).catch(() => {}))
      return kept
    }
    if (pathname === '/') event.waitUntil(keepPage(response.clone()).catch(() => {})) // no room: the one before stays
    return response
  }
  if (!kept) return choose(await opening)

  const answer = opening.catch(() => {})
  const isLate = await Promise.race([answer.then(() => false), later(patience, true)])
  if (!isLate) return choose(await answer)
  if (isComplete) return choose()
  coming = Promise.race([answer, later(longPatience)]).then(choose)
  event.waitUntil(coming)
  return openSplash(kept)
}

const later = (time, value) => new Promise((resolve) => setTimeout(resolve, time, value))

/** The page that a splash waits for. Lost when the browser ends this worker meanwhile. */
let coming

/** On a wide window it lies where the app will. */
const splashLooks = `@media (min-width: 501px) {
  #splash {
    width: 390px;
    height: min(844px, calc(100% - 48px));
    margin: auto;
    border-radius: 40px;
    background: url(/splash.svg) center / cover;
  }
}`

/** What the app shows before its scripts run, in place of a blank window. Safari draws nothing of a page that is not whole. */
async function openSplash(kept) {
  const [beginning] = (await kept.clone().text()).split('<script src=')
  const rest = `<style>${splashLooks}</style><script>(${putInPlace})().catch(() => location.reload())</script>`
  return new Response(beginning + rest, { headers: { 'content-type': 'text/html' } })
}

/** Runs in the page. A newer version may begin with something else, so the document is replaced as a whole. */
async function putInPlace() {
  const page = await (await fetch('/coming')).text()
  document.open()
  document.write(page)
  document.close()
}

/** In the newest version that is complete. Of others, the oldest has been in use the longest, and lacks the least. */
async function lookUp(pathname) {
  const versions = await keptVersions()
  const whole = await Promise.all(versions.map((version) => version.match(complete)))
  const at = whole.map(Boolean).lastIndexOf(true)
  return { kept: await versions[Math.max(at, 0)]?.match(pathname), isComplete: at >= 0 }
}

/** The caches of the versions whose page is here, the newest last. */
async function keptVersions() {
  const versions = await Promise.all((await caches.keys()).map((name) => caches.open(name)))
  const pages = await Promise.all(versions.map((version) => version.match('/')))
  return versions.filter((_, at) => pages[at])
}

const isPage = (response) => /^text\/html/i.test(response.headers.get('content-type'))

/** A filter, a proxy or a host may answer with a page of its own, and "200", in place of a script. */
const isRight = async (address, response) =>
  address === '/elsewhere.html' ? (await response.clone().text()).includes('Use it here') : !isPage(response)

/** Whether that has happened just now. Then a new version can't open, but one that lies here as a whole can. */
let isFiltered = false

/** Fails unless the server has it. The browser's own cache may hold a wrong page, too. */
async function fetchPart(address) {
  for (const cache of ['default', 'reload']) {
    const part = await fetch(address, { cache })
    if (!part.ok) continue
    if (await isRight(address, part)) return part
    isFiltered = true
  }
  throw new Error('Not on the server, or something on the way has answered')
}

/** Passes over the wrong pages that former workers have kept. */
async function findIn(place, address) {
  const part = await place.match(address)
  return part && !isPage(part) ? part : undefined
}

const bring = (version, addresses) =>
  Promise.all(addresses.map(async (address) => version.put(address, await fetchPart(address))))

const scriptsIn = (text) => text.match(/\/_expo\/[^"]+/g) ?? []

/**
 * Each version of the app has a cache of its own. It takes the place of the one before when it is opened as a whole: a
 * short visit brings too little of it to start without a connection.
 */
async function keepPage(opened) {
  const page = opened ?? (await fetch('/'))
  const text = await page.clone().text()
  const scripts = scriptsIn(text)
  if (!page.ok || !scripts.length) return // what a hotel's network answers is not the app
  const version = scripts.join(' ')
  const cache = await caches.open(version)
  if ((await (await cache.match('/'))?.text()) !== text) {
    await bring(cache, [...beside, ...scripts])
    await cache.put('/', page)
  }
  if (!(await cache.match(complete))) return
  for (const name of await caches.keys()) if (name !== version) await caches.delete(name)
}

/** Fetches a version as a whole while the one before is in use, which keeps its parts until then. */
async function keepForNextVisit(page) {
  const scripts = scriptsIn(await page.clone().text())
  if (!page.ok || !scripts.length) return
  const version = await caches.open(scripts.join(' '))
  if (await version.match('/')) return
  await bring(version, beside)
  await fetchAll(version, scripts)
  await version.put('/', page)
}

/** A page that was opened without this worker tells what it has loaded. */
async function keepOpened(event, parts) {
  self.clients.claim()
  await keepPage()
  const lasting = parts.filter((address) => isLasting(new URL(address).pathname))
  await Promise.all(lasting.map((address) => openPart(event, address)))
}

/** Once a page has all that it needs soon, what it may ask for later. */
async function fetchTheRest() {
  const version = (await keptVersions()).pop()
  if (!version || (await version.match(complete))) return
  await fetchAll(version, scriptsIn(await (await version.match('/')).text()))
}

/**
 * The first page was opened without this worker. After an update, the worker before it goes on with the version that lies
 * here until the new one does as a whole.
 */
async function prepare() {
  const isUpdate = (await keptVersions()).length > 0
  await keepPage()
  if (isUpdate) await fetchTheRest()
}

/** Brings the scripts of a version, one after another. Each names those that it may ask for. */
async function fetchAll(version, first) {
  const scripts = new Set(first)
  for (const address of scripts) {
    let script = await findIn(version, address)
    if (!script) {
      script = (await findIn(caches, address)) ?? (await fetchPart(address))
      await version.put(address, script.clone())
    }
    for (const next of scriptsIn(await script.text())) scripts.add(next)
  }
  await version.put(complete, new Response())
}

/** A script, picture or sound of the app, which is fetched once. Fails where a full device lets nothing be looked up. */
async function openPart(event, address, range) {
  const version = await caches.open((await caches.keys()).pop() ?? '')
  let part = await findIn(version, address)
  if (!part) {
    part = (await findIn(caches, address)) ?? (await fetchPart(address))
    event.waitUntil(version.put(address, part.clone()).catch(() => {})) // there is no room for it
  }
  return range ? cut(await part.blob(), range) : part
}

async function openFile(name, range) {
  const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('files')
  const file = await (await folder.getFileHandle(name)).getFile()
  if (!file.size) throw new Error('It could not be written, and lies elsewhere')
  return cut(file, range)
}

/** What players ask for: they read only as much of a film as they need. */
function cut(content, range) {
  const { size, type } = content
  const headers = { 'content-type': type, 'accept-ranges': 'bytes', 'cache-control': 'no-cache' }
  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? []
  if (!first) return new Response(content, { headers })
  const from = Number(first)
  const to = Math.min(last ? Number(last) : size - 1, size - 1)
  if (from > to) return new Response(null, { status: 416, headers: { 'content-range': `bytes */${size}` } })
  return new Response(content.slice(from, to + 1, type), {
    status: 206,
    headers: { ...headers, 'content-range': `bytes ${from}-${to}/${size}`, 'content-length': `${to - from + 1}` },
  })
}

/** An opened notification brings the app to the front, or starts it, and tells it what it was about. */
self.addEventListener('notificationclick', (event) => {
  event.notification.close()
  event.waitUntil(bringToFront(event.notification.data ?? {}))
})

async function bringToFront(data) {
  const pages = await self.clients.matchAll({ type: 'window' })
  const address = `/?notification=${encodeURIComponent(JSON.stringify(data))}`
  if (!pages.length) return self.clients.openWindow(address)
  const [gaveWay] = pages.filter(hasGivenWay)
  if (gaveWay && !(await isAppOpen())) return Promise.allSettled([gaveWay.focus(), gaveWay.navigate(address)])
  for (const page of pages) page.postMessage({ type: 'notification', data })
  await (pages.find((page) => page.frameType === 'top-level' && !hasGivenWay(page)) ?? pages[0]).focus()
}

const hasGivenWay = ({ url }) => new URL(url).pathname === '/elsewhere.html'

/** Pages don't tell: on a wide window, the one around the app's frame looks like the app when that has given way. */
async function isAppOpen() {
  const { held, pending } = await navigator.locks.query()
  return [...held, ...pending].some(({ name }) => name === 'brisvale')
}
