import { type PopUpItem, StateHelper, store } from '@/store'

/**
 * The queue of messages that may compete for the screen. Whoever has something to say appends it here, one
 * renderer shows the first. It waits while the queue is paused, for example under a dialog of the system.
 */
export function enqueuePopUp(item: Omit<PopUpItem, 'index'>, paused?: boolean, allowDuplicate = true) {
  if (paused !== undefined) togglePauseQueue(paused)
  const { queue } = store.getState().popUpQueue
  if (!allowDuplicate && queue.some(({ variant }) => variant === item.variant)) return
  const index = 1 + Math.max(0, ...queue.map((each) => each.index))
  StateHelper.setIn(['popUpQueue', 'queue'], [...queue, { ...item, index }])
}

export function dequeuePopUp(index?: number, paused?: boolean) {
  if (paused !== undefined) togglePauseQueue(paused)
  const { queue } = store.getState().popUpQueue
  if (queue.some((item) => item.index === index)) {
    StateHelper.setIn(
      ['popUpQueue', 'queue'],
      queue.filter((item) => item.index !== index),
    )
  }
}

export const togglePauseQueue = (flag?: boolean) =>
  StateHelper.updateIn(['popUpQueue', 'paused'], (paused) => flag ?? !paused)

/** What to show next: the smallest priority, and among equals the one that came first. */
const nextPopUp = (queue: PopUpItem[]): PopUpItem | null =>
  [...queue].sort((a, b) => a.priority - b.priority || a.index - b.index)[0] ?? null

export const popUpQueue = {
  async peekPopUp(paused?: boolean) {
    if (paused !== undefined) togglePauseQueue(paused)
    return nextPopUp(store.getState().popUpQueue.queue)
  },
}
