/*
 * Walks one store through a single sequence of arrivals, scrolling and visits, and asks after each
 * stage which posts still wait. Every step builds on the state the one before has left, so their
 * order matters.
 */
import { expect, test } from 'vitest'
import { StateHelper, store, type TimelinePost } from '@/store'
import { addedElsewhere, endWait, holdBack, noteMadeHere } from './waitingPosts'

const post = (id: string, timelineId = 'mia') => ({ id, timelineId, publisher: { id: 'me' } }) as TimelinePost

test('what another phone adds, also one of the same account, waits for whoever looks further down', () => {
  const [known, mine, first, second] = [post('1'), post('2'), post('3'), post('4')]
  const show = (...mia: TimelinePost[]) => StateHelper.mergeIn(['media'], { mia })
  const waiting = () => {
    const { media, mediaBeforeScroll } = store.getState()
    return addedElsewhere(Object.values(media ?? {}).flat(), mediaBeforeScroll)
  }

  StateHelper.setAll({ userId: 'me' })
  show(known)
  holdBack(true)
  noteMadeHere([mine.id])
  show(first, mine, known)
  // The kept lists have none for leo, so post 5 doesn't count as added.
  StateHelper.mergeIn(['media'], { leo: [post('5', 'leo')] }) // a whole Timeline that came late
  // A second call must not renew the kept lists, or post 3 would stop waiting.
  holdBack(true) // they scroll on
  // Post 1 was there before the scroll, so this ends no wait.
  endWait([known])
  expect(waiting()).toEqual([first])
  endWait([first])
  expect(waiting()).toEqual([])
  show(second, first, mine, known)
  expect(waiting()).toEqual([second])
  noteMadeHere([second.id]) // its answer was lost, and a sync was quicker
  expect(store.getState().mediaBeforeScroll).toBe(store.getState().media) // the Timeline is put together anew
  holdBack(false)
  expect(waiting()).toEqual([])
})
