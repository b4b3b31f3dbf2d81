import { expect, test } from 'vitest'
import { StateHelper, store, type TimelinePost } from '@/store'
import { addedByOthers, endWait, holdBack } from './waitingPosts'

const post = (id: string, publisher: string, timelineId = 'mia') =>
  ({ id, timelineId, publisher: { id: publisher } }) as TimelinePost

test('what others add waits for whoever looks further down, until they have come to some of it', () => {
  const [known, mine, first, second] = [post('1', 'ruth'), post('2', 'me'), post('3', 'ruth'), post('4', 'theo')]
  const show = (...mia: TimelinePost[]) => StateHelper.mergeIn(['media'], { mia })
  const waiting = () => {
    const { media, mediaBeforeScroll } = store.getState()
    return addedByOthers(Object.values(media ?? {}).flat(), mediaBeforeScroll)
  }

  StateHelper.setAll({ userId: 'me' })
  show(known)
  holdBack(true)
  show(first, mine, known)
  StateHelper.mergeIn(['media'], { leo: [post('5', 'ruth', 'leo')] }) // a whole Timeline that came late
  holdBack(true) // they scroll on
  endWait([known])
  expect(waiting()).toEqual([first])
  endWait([first])
  expect(waiting()).toEqual([])
  show(second, first, mine, known)
  expect(waiting()).toEqual([second])
  holdBack(false)
  expect(waiting()).toEqual([])
})
