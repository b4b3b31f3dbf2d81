import { stopWriting } from '../encryptedStorage.web'

const name = 'brisvale'
const answerTimeout = 1000
/** A long recording is converted first. */
const workTimeout = 30_000
/** Without locks nobody knows whether there is another tab at all, and each start waits for its answer. */
const shortTimeout = 150

interface Tab {
  /** Every tab hears what another one says there. */
  channel: BroadcastChannel
  /** Starts the app in this tab. */
  begin: () => void
  /** Finishes the work of this tab, and writes what it has. */
  beforeLeaving: () => Promise<void>
  /** Gives way to another tab. */
  leave: () => void
}

/**
 * Two tabs would overwrite each other's state and use up each other's tokens. The newest one is the app; the one
 * before finishes and writes what it has, gives way, and offers to come back.
 */
export async function becomeOnlyInstance(beforeLeaving: () => Promise<void>) {
  // Where somebody has switched cookies off, tabs share nothing that they could overwrite. Before iOS 15.4 they can't talk.
  if (!mayKeep() || !('BroadcastChannel' in globalThis)) return
  const channel = new BroadcastChannel(name)
  const leave = () => {
    stopWriting()
    location.replace(`/elsewhere.html#${document.documentElement.lang}`)
  }
  // A page that came without encryption, as over the network of a house, has no locks.
  const takeOver = navigator.locks ? takeLock : takeOverByWord
  await new Promise<void>((begin) => takeOver({ channel, begin, beforeLeaving, leave }))
}

function takeOverByWord({ channel, begin, beforeLeaving, leave }: Tab) {
  channel.onmessage = async ({ data }) => {
    if (data === 'left') return begin()
    await beforeLeaving()
    channel.postMessage('left')
    leave()
  }
  setTimeout(begin, shortTimeout)
  channel.postMessage('leave')
}

/**
 * The browser gives the lock to one tab at a time: that one is the app. Another one asks it to leave, and takes the lock
 * from it if it does not answer.
 */
function takeLock({ channel, begin, beforeLeaving, leave }: Tab) {
  let hasBegun = false
  const waiting = new AbortController()
  let timer: ReturnType<typeof setTimeout>
  const waitFor = (time: number) => {
    clearTimeout(timer)
    timer = setTimeout(() => waiting.abort(), time)
  }
  const askToLeave = () => {
    channel.postMessage('leave')
    waitFor(answerTimeout) // a tab that the browser has put to sleep does not answer
  }

  /** This tab is the app, until the promise ends. */
  const hold = () => {
    hasBegun = true
    begin()
    const own = holder()
    return new Promise<void>((release) => {
      channel.onmessage = async ({ data }) => {
        if (data !== 'leave') return
        // Asked in its sleep, this tab wakes up when the other one is the app already: what it has is out of date.
        if ((await holder()) !== (await own)) return leave()
        channel.postMessage('leaving')
        await beforeLeaving()
        release()
        leave()
      }
      channel.postMessage('here') // several may wait, as when a browser brings its tabs back
    })
  }

  channel.onmessage = ({ data }) => {
    if (data === 'here') askToLeave()
    if (data === 'leaving') waitFor(workTimeout)
  }
  navigator.locks
    .request(name, { signal: waiting.signal }, hold)
    .catch((error) => {
      if (hasBegun) throw error // another tab has taken the lock
      return navigator.locks.request(name, { steal: true }, hold)
    })
    .catch(leave)
  askToLeave()
}

/** The tab that is the app. */
async function holder() {
  const { held } = await navigator.locks.query()
  return held?.find((lock) => lock.name === name)?.clientId
}

function mayKeep() {
  try {
    return !!localStorage
  } catch {
    return false
  }
}
