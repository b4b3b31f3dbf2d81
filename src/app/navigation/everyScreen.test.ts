/*
 * Checks where a stack ends up when a screen that is covered, left or on top leads away. `travel`
 * builds a stack from a line of names, replays the actions in order and returns the names that
 * remain. No navigator is drawn: `StackRouter` works out the states, with the override laid over
 * it.
 */
import { CommonActions, type NavigationAction, StackActions, StackRouter } from '@react-navigation/native'
import { expect, test } from 'vitest'
import { reachEveryScreen } from './everyScreen'

const routeNames = ['Root', 'AlbumCollections', 'JournalInfo', 'ActivityTimeline', 'AlbumContentPicker']
/**
 * Only this screen has an id, which makes it the one that somebody can be in the middle of.
 */
const options = { routeNames, routeParamList: {}, routeGetIdList: { AlbumContentPicker: () => 'card' } }
const plain = StackRouter({}) as any

/** What is open after each screen, known by its name, has led somewhere. */
function travel(open: string, ...actions: [source: string, action: NavigationAction][]) {
  // One router for all the actions: it remembers the keys it has seen, and so can tell a screen
  // that was left from one it never held.
  const router = { ...plain, ...reachEveryScreen(plain) }
  const routes = open.split(' ').map((name) => ({ name, key: name }))
  let state = { ...plain.getInitialState(options), index: routes.length - 1, routes }
  for (const [source, action] of actions)
    state = router.getStateForAction(state, { ...action, source }, options) ?? state
  // The override builds some states itself, so the index is checked too.
  expect(state.index).toBe(state.routes.length - 1)
  return state.routes.map(({ name }: { name: string }) => name).join(' ')
}

const { goBack, navigate } = CommonActions
const { pop, popTo, popToTop, replace } = StackActions

// `JournalInfo` is at index 2, covered by index 3. `pop(2)` takes indexes 2 and 1; `popToTop`
// would leave only `Root`, so the override removes just index 2.
test.each([
  ['back', goBack(), 'Root AlbumCollections ActivityTimeline'],
  ['two back', pop(2), 'Root ActivityTimeline'],
  ['to the tabs', popToTop(), 'Root AlbumCollections ActivityTimeline'],
  ['to one of the tabs', navigate('Albums'), 'Root AlbumCollections ActivityTimeline'],
  ['to a screen below it', popTo('AlbumCollections'), 'Root AlbumCollections ActivityTimeline'],
  [
    'to another in its place',
    replace('AlbumContentPicker'),
    'Root AlbumCollections AlbumContentPicker ActivityTimeline',
  ],
])('a screen that leads %s under the news leaves them open', (_, action, open) => {
  expect(travel('Root AlbumCollections JournalInfo ActivityTimeline', ['JournalInfo', action])).toBe(open)
})

test.each([goBack(), pop(), popToTop(), navigate('Albums'), navigate('JournalInfo'), replace('ActivityTimeline')])(
  'a screen that was left leads nowhere: $type',
  (action) => {
    const left = travel('Root AlbumCollections JournalInfo', ['JournalInfo', goBack()], ['JournalInfo', action])
    expect(left).toBe('Root AlbumCollections')
  },
)

test.each([popToTop(), navigate('Albums')])(
  'who has followed the news comes back to what was begun: $type',
  (action) => {
    const open = 'Root AlbumCollections AlbumContentPicker ActivityTimeline JournalInfo'
    // The way to `Root` stops at index 2, the last screen below with an id. A screen asked for by
    // name is reached exactly, and an action from no known screen isn't held up.
    expect(travel(open, ['JournalInfo', action])).toBe('Root AlbumCollections AlbumContentPicker')
    expect(travel(open, ['JournalInfo', navigate('AlbumCollections')])).toBe('Root AlbumCollections')
    expect(travel(open, ['', action])).toBe('Root')
  },
)

test('the screens within the tabs lead on, although they are none of the stack', () => {
  expect(travel('Root', ['Albums-1', navigate('AlbumCollections')])).toBe('Root AlbumCollections')
})
