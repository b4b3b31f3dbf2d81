import { createStore } from 'zustand/vanilla'
import { appState } from '@/platform/app/appState'
import { store } from '@/store'

/** What is taken back within this time after the last tap, never happened. */
const debounceTime = 3000

interface LikedThings {
  /** What the store knows of it. */
  find: (id: string) => { isLikedByMe?: unknown } | undefined
  /** Turns the like over on the server, and tells of what went wrong. Gives whether it worked. */
  send: (id: string, isLiked: boolean) => Promise<boolean>
  /** Brings the store up to date. */
  sync: () => Promise<boolean>
}

/**
 * Optimistic, debounced likes: they show at once and are sent a little later. The server only knows how to turn a like
 * over: each is compared with what the server was last sent, and until it is back in the store, no sync moves the heart.
 * Where another phone of the same person has liked it before, turning it over once takes the like back.
 */
export function likesOf({ find, send, sync }: LikedThings) {
  /** What hearts show in the place of what is stored. */
  const shown = createStore<Record<string, boolean>>(() => ({}))
  const sent = new Map<string, boolean>()
  const waiting = new Map<string, ReturnType<typeof setTimeout>>()
  const underWay = new Map<string, number>()
  /** Whether the last like that was sent has worked. */
  const answers = new Map<string, Promise<boolean>>()

  const stored = (id: string) => !!find(id)?.isLikedByMe
  const isLiked = (id: string) => shown.getState()[id] ?? stored(id)
  const onServer = (id: string) => sent.get(id) ?? stored(id)

  /** The heart shows what is stored again. */
  function follow(id: string) {
    sent.delete(id)
    const { [id]: _, ...rest } = shown.getState()
    shown.setState(rest, true)
  }

  const settle = (id: string) => {
    if (!waiting.has(id) && !underWay.has(id)) follow(id)
  }

  function cancelTimer(id: string) {
    clearTimeout(waiting.get(id))
    waiting.delete(id)
  }

  async function deliver(id: string, isSecondTry = false) {
    const wanted = isLiked(id)
    if (wanted === onServer(id)) return settle(id)
    sent.set(id, wanted)
    underWay.set(id, (underWay.get(id) ?? 0) + 1)
    const answer = send(id, wanted)
    answers.set(id, answer)
    const isDone = await answer
    if (!isDone) {
      cancelTimer(id)
      follow(id)
    }
    const isSynced = await sync() // after a failure too: perhaps only the answer was lost
    const others = (underWay.get(id) ?? 1) - 1
    if (others) underWay.set(id, others)
    else underWay.delete(id)
    if (isDone && isSynced && !others && find(id)) {
      sent.delete(id) // the store has it from the server
      if (!waiting.has(id) && !isSecondTry && isLiked(id) !== stored(id)) return deliver(id, true)
    }
    if (isSynced || !isDone) settle(id)
    else settleWithStore(id)
  }

  /** Without a connection the like comes back with a later sync. */
  function settleWithStore(id: string) {
    const stop = store.subscribe(() => {
      if (id in shown.getState() && stored(id) !== isLiked(id)) return
      stop()
      settle(id)
    })
  }

  /** Sends a like that is still waiting, as when somebody turns the page. Ends once the server has answered. */
  async function sendNow(id: string) {
    if (waiting.has(id)) {
      cancelTimer(id)
      deliver(id)
    }
    await answers.get(id)
  }

  appState.listen((state) => {
    if (state !== 'active') for (const id of [...waiting.keys()]) sendNow(id)
  })

  // The next one on this device has other likes.
  store.subscribe(({ userId }, before) => {
    if (userId === before.userId) return
    for (const id of [...waiting.keys()]) cancelTimer(id)
    for (const known of [sent, underWay, answers]) known.clear()
    shown.setState({}, true)
  })

  return {
    shown,
    stored,
    sendNow,
    /** Gives whether the user likes it now. */
    toggle(id: string) {
      const next = !isLiked(id)
      cancelTimer(id)
      shown.setState({ [id]: next })
      if (next === onServer(id)) settle(id)
      else {
        waiting.set(
          id,
          setTimeout(() => sendNow(id), debounceTime),
        )
      }
      return next
    },
  }
}

export type Likes = ReturnType<typeof likesOf>
