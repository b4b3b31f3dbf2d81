const name = 'brisvale'
const answerTimeout = 1000
/** A long recording is converted first. */
const workTimeout = 30_000
/** Without locks nobody knows whether there is another tab at all, and each start waits for its answer. */
const shortTimeout = 150

/**
 * Two tabs would overwrite each other's state and use up each other's tokens. The newest one is the app; the one
 * before finishes and writes what it has, gives way, and offers to come back.
 */
export async function becomeOnlyInstance(beforeLeaving: () => Promise<void>) {
  // Where somebody has switched cookies off, tabs share nothing that they could overwrite.
  if (!mayKeep()) return
  const channel = new BroadcastChannel(name)
  const leave = () => location.replace(`/elsewhere.html#${document.documentElement.lang}`)

  // A page that came without encryption, as over the network of a house, has no locks.
  if (!navigator.locks) {
    return new Promise<void>((begin) => {
      channel.onmessage = async ({ data }) => {
        if (data === 'left') return begin()
        await beforeLeaving()
        channel.postMessage('left')
        leave()
      }
      setTimeout(begin, shortTimeout)
      channel.postMessage('leave')
    })
  }

  await new Promise<void>((begin) => {
    const hold = () => {
      begin()
      return new Promise<void>((release) => {
        channel.onmessage = async ({ data }) => {
          if (data !== 'leave') return
          channel.postMessage('leaving')
          await beforeLeaving()
          release()
          leave()
        }
      })
    }
    const waiting = new AbortController()
    const waitFor = (time: number) => setTimeout(() => waiting.abort(), time)
    const timer = waitFor(answerTimeout) // a tab that the browser has put to sleep does not answer
    channel.onmessage = ({ data }) => {
      if (data !== 'leaving') return
      clearTimeout(timer)
      waitFor(workTimeout)
    }
    navigator.locks
      .request(name, { signal: waiting.signal }, hold)
      .catch(() => navigator.locks.request(name, { steal: true }, hold))
      .catch(leave)
    channel.postMessage('leave')
  })
}

function mayKeep() {
  try {
    return !!localStorage
  } catch {
    return false
  }
}
