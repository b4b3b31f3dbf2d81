import type { mediaCache as phoneCache } from './mediaCache'

const pictures = 200
const atATime = 4

const waiting: string[] = []
let running = 0

async function run() {
  running++
  for (let address = waiting.shift(); address; address = waiting.shift()) {
    await fetch(address, { priority: 'low' })
      .then((answer) => answer.arrayBuffer())
      .catch(() => {}) // the line can also break within a picture
  }
  running--
}

/** The browser has a cache of its own: what was fetched once comes from there, videos in parts too. */
export const mediaCache: typeof phoneCache = {
  prefetchPictures(addresses) {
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
    await (await fetch(address, { priority: 'low' })).arrayBuffer()
  },
}
