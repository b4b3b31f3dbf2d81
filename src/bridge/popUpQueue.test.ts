/*
 * Runs the real queue against the shared store, with messages raised directly or through the
 * helpers of popUps. The expectations pin the order of showing, the numbering of messages, what
 * counts as a duplicate and what pausing leaves alone. Two views are used: `queued` reads the list
 * in the order of arrival, `showAll` empties it in the order of display.
 */
import { beforeEach, expect, test } from 'vitest'
import { type PopUpItem, QueueVariant, StateHelper, store } from '@/store'
import { dequeuePopUp, enqueuePopUp, popUpQueue, togglePauseQueue } from './popUpQueue'
import { permissionPopUp, somethingWentWrongPopUp, storageFullPopUp } from './popUps'

const { WARNING_MODAL, PERMISSION_MODAL, PERMISSION_BS_IMAGES_NOT_ALLOW, SUCCESS_MODAL } = QueueVariant

const raise = (variant: QueueVariant, title?: string) =>
  enqueuePopUp({ variant, priority: variant, target: 'GLOBAL', info: { title } })
const queued = () => store.getState().popUpQueue.queue

/** Closes one message after the other and tells what was shown. */
async function showAll() {
  const shown: PopUpItem[] = []
  // Peeking removes nothing, so the loop ends only because each shown message is taken out by its
  // index.
  for (let item = await popUpQueue.peekPopUp(); item; item = await popUpQueue.peekPopUp()) {
    shown.push(item)
    dequeuePopUp(item.index)
  }
  return shown
}

// The tests share one store, and `dequeuePopUp(1)` below counts on numbering that starts afresh.
beforeEach(() => StateHelper.reset('popUpQueue'))

test('what matters more comes first, and among equals what came first', async () => {
  raise(WARNING_MODAL, 'first warning')
  raise(SUCCESS_MODAL, 'success')
  raise(WARNING_MODAL, 'second warning')
  raise(PERMISSION_MODAL, 'permission')
  const titles = (await showAll()).map(({ info }) => info?.title)
  expect(titles).toEqual(['permission', 'success', 'first warning', 'second warning'])
})

test('closing one message never takes another with it', () => {
  raise(WARNING_MODAL, 'first')
  raise(WARNING_MODAL, 'second')
  dequeuePopUp(1)
  // Gets index 3, one above the highest still waiting, so the repeated closing of 1 finds nothing.
  raise(WARNING_MODAL, 'third')
  dequeuePopUp(1) // closed twice
  dequeuePopUp(undefined)
  expect(queued().map(({ info }) => info?.title)).toEqual(['second', 'third'])
  dequeuePopUp(queued()[0]?.index)
  expect(queued().map(({ info }) => info?.title)).toEqual(['third'])
})

test('a need that is already waiting is not queued again, a warning is', () => {
  storageFullPopUp()
  storageFullPopUp()
  permissionPopUp('AUDIO_PERMISSION')
  // Shares its variant with the audio permission and is dropped, while media has a variant of its
  // own.
  permissionPopUp('CAMERA_PERMISSION')
  permissionPopUp('MEDIA_PERMISSION')
  somethingWentWrongPopUp()
  somethingWentWrongPopUp()
  expect(queued().map(({ variant }) => variant)).toEqual([
    QueueVariant.FULL_STORAGE_ERROR_MODAL,
    PERMISSION_MODAL,
    PERMISSION_BS_IMAGES_NOT_ALLOW,
    WARNING_MODAL,
    WARNING_MODAL,
  ])
})

test('a paused queue goes on filling', async () => {
  togglePauseQueue(true)
  somethingWentWrongPopUp()
  // Pausing doesn't hide the message from a peek.
  expect(await popUpQueue.peekPopUp()).toMatchObject({ variant: WARNING_MODAL })
  expect(store.getState().popUpQueue.paused).toBe(true)
  togglePauseQueue()
  expect(store.getState().popUpQueue.paused).toBe(false)
})
