/*
 * Checks that a sound which is overtaken, stopped or closed while loading ends up released. A fake
 * `createSound` writes the state of each sound into a shared list, in the order they were asked
 * for, and the cases compare that list with the expected words.
 */
import { expect, test, vi } from 'vitest'
import { oneSoundAtATime } from './useLocalSound'

/**
 * Hoisted because `vi.mock` is moved above the imports, and its factory needs this list.
 */
const sounds = vi.hoisted(() => [] as { isPlaying: boolean; isReleased: boolean }[])

vi.mock('@/platform/sound/sound', () => ({
  async createSound() {
    const sound = { isPlaying: false, isReleased: false }
    sounds.push(sound)
    return {
      play: () => Object.assign(sound, { isPlaying: true }),
      stop: () => Object.assign(sound, { isPlaying: false }),
      release: () => Object.assign(sound, { isPlaying: false, isReleased: true }),
    }
  },
}))

type Player = ReturnType<typeof oneSoundAtATime>

// Asked for twice at once, the second call raises the turn to 2 before the first has loaded, so
// the first is released and the second plays.
test.each<[string, (player: Player) => unknown, string]>([
  ['the screen closes while it loads', (player) => [player.play('gems'), player.release()], 'released'],
  ['it is stopped while it loads', (player) => [player.play('gems'), player.stop()], 'released'],
  ['it is asked for twice at once', (player) => [player.play('gems'), player.play('gems')], 'released playing'],
  ['it is asked for again', async (player) => [await player.play('gems'), player.play('gems')], 'released playing'],
])('no sound is left behind when %s', async (_, act, left) => {
  // The list outlives a case, so it is emptied first.
  sounds.length = 0
  await Promise.all([await act(oneSoundAtATime(() => {}))].flat())
  await vi.waitFor(() =>
    expect(sounds.map((sound) => (sound.isReleased ? 'released' : sound.isPlaying ? 'playing' : 'silent'))).toEqual(
      left.split(' '),
    ),
  )
})
