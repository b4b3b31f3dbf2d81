import type { mediaCache as phoneCache } from './mediaCache'

const pictures = 200
const atATime = 4

/** What Chrome tells of the line. */
type Line = { saveData?: boolean; effectiveType?: string }

/** Milliseconds. */
const long = 3000
const fiveMinutes = 300_000

/** Safari and Firefox tell nothing of the line, but it is slow if a picture has just taken long, also one brought ahead. */
let slowUntil = 0
/** Ends what is brought ahead as soon as that turns out. */
let ahead = new AbortController()
new PerformanceObserver((seen) => {
  const arrived = seen.getEntries() as PerformanceResourceTiming[]
  const isPicture = ({ initiatorType, name }: PerformanceResourceTiming) =>
    initiatorType === 'img' || name.includes('.jpg')
  const isLate = arrived.some((file) => isPicture(file) && file.duration > long)
  if (!isLate) return
  slowUntil = Date.now() + fiveMinutes
  ahead.abort()
  ahead = new AbortController()
}).observe({ entryTypes: ['resource'] })

function isLineSlow() {
  const { saveData = false, effectiveType = '4g' }: Line = (navigator as { connection?: Line }).connection ?? {}
  return saveData || effectiveType !== '4g' || Date.now() < slowUntil
}

async function fetchAhead(address: string) {
  const answer = await fetch(address, { priority: 'low', signal: ahead.signal })
  await answer.arrayBuffer()
}

const waiting: string[] = []
let running = 0

async function run() {
  running++
  for (let address = waiting.shift(); address && !isLineSlow(); address = waiting.shift()) {
    await fetchAhead(address).catch(() => {}) // the line can also break within a picture
  }
  running--
}

/** The browser has a cache of its own: what was fetched once comes from there, videos in parts too. */
export const mediaCache: typeof phoneCache = {
  isLineSlow,

  prefetchPictures(addresses) {
    if (isLineSlow()) return
    waiting.unshift(...addresses)
    waiting.length = Math.min(waiting.length, pictures)
    while (running < Math.min(atATime, waiting.length)) run()
  },

  async heldVideo() {
    return undefined
  },

  /** What the browser holds itself, no page can take away. */
  async clear() {
    waiting.length = 0
  },

  async fetchVideo(address) {
    if (!isLineSlow()) await fetchAhead(address)
  },
}
