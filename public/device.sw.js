/** What the app needs while no page of it is in front, or no connection: its page, its files and its notifications. */

/** Answers the addresses under which the app keeps files on this device. */
const prefix = '/device/'

self.addEventListener('install', (event) => {
  self.skipWaiting()
  event.waitUntil(keepPage().catch(() => {})) // the first page was opened without this worker
})
self.addEventListener('activate', (event) => event.waitUntil(self.clients.claim()))
self.addEventListener('message', () => self.clients.claim())
self.addEventListener('fetch', (event) => {
  const { origin, pathname } = new URL(event.request.url)
  if (event.request.mode === 'navigate') return event.respondWith(openPage(event.request))
  if (origin !== self.location.origin || !pathname.startsWith(prefix)) return
  const name = decodeURIComponent(pathname.slice(prefix.length))
  event.respondWith(answer(name, event.request.headers.get('range')).catch(() => new Response(null, { status: 404 })))
})

/** Without the server, the page of the last visit opens. Its script and pictures are in the browser's own cache. */
async function openPage(request) {
  try {
    const response = await fetch(request)
    if (new URL(request.url).pathname === '/') await keepPage(response.clone())
    return response
  } catch (error) {
    const page = await caches.match('/')
    if (page) return page
    throw error
  }
}

async function keepPage(page) {
  const answer = page ?? (await fetch('/'))
  if (answer.ok) await (await caches.open('page')).put('/', answer)
}

async function answer(name, range) {
  const folder = await (await navigator.storage.getDirectory()).getDirectoryHandle('files')
  const file = await (await folder.getFileHandle(name)).getFile()
  const headers = { 'content-type': file.type, 'accept-ranges': 'bytes', 'cache-control': 'no-cache' }

  const [, first, last] = /^bytes=(\d+)-(\d*)$/.exec(range ?? '') ?? []
  if (!first) return new Response(file, { headers })
  const from = Number(first)
  const to = Math.min(last ? Number(last) : file.size - 1, file.size - 1)
  if (from > to) return new Response(null, { status: 416, headers: { 'content-range': `bytes */${file.size}` } })
  return new Response(file.slice(from, to + 1, file.type), {
    status: 206,
    headers: { ...headers, 'content-range': `bytes ${from}-${to}/${file.size}`, 'content-length': `${to - from + 1}` },
  })
}

/** An opened notification brings the app to the front, or starts it, and tells it what it was about. */
self.addEventListener('notificationclick', (event) => {
  event.notification.close()
  event.waitUntil(bringToFront(event.notification.data ?? {}))
})

async function bringToFront(data) {
  const pages = await self.clients.matchAll({ type: 'window' })
  if (!pages.length) return self.clients.openWindow(`/?notification=${encodeURIComponent(JSON.stringify(data))}`)
  for (const page of pages) page.postMessage({ type: 'notification', data })
  await (pages.find(({ frameType }) => frameType === 'top-level') ?? pages[0]).focus()
}
