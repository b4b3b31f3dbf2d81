/*
 * Checks that a note left before it has loaded never starts to play.
 */
import { expect, test, vi } from 'vitest'
import { openNote } from './notePlayer'

const player = vi.hoisted(() => ({ isPlaying: false, isReleased: false }))

vi.mock('expo-audio', () => ({
  setAudioModeAsync: async () => {},
  createAudioPlayer: () => ({
    addListener: () => ({ remove() {} }),
    seekTo: async () => {},
    play: () => Object.assign(player, { isPlaying: true }),
    pause: () => Object.assign(player, { isPlaying: false }),
    remove: () => Object.assign(player, { isReleased: true }),
  }),
}))

// The player's flags are not reset between cases, so release, which leaves isReleased true, comes
// last.
test.each([
  ['its page is left while it loads', 'pause'],
  ['its viewer is closed while it loads', 'release'],
] as const)('a note stays silent when %s', async (_, leave) => {
  const note = openNote('note.m4a', () => {})
  const playing = note.play(1000)
  // Here play is still waiting, and finds isWanted false when it goes on.
  note[leave]()
  await playing
  expect(player).toEqual({ isPlaying: false, isReleased: leave === 'release' })
})
