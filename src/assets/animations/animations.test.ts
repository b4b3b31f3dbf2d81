import { expect, test } from 'vitest'
import { MomentsAnimation } from './moments'
import { PreloaderDefaultAnimation, PreloaderGrayAnimation } from './preloaders'
import { SavedAnimation } from './saved'
import { SmallConfettiAnimation } from './smallConfetti'
import { splashAnimation } from './splash'
import { UpdateAppAnimation } from './updateApp'

const animations = {
  MomentsAnimation,
  PreloaderDefaultAnimation,
  PreloaderGrayAnimation,
  SavedAnimation,
  SmallConfettiAnimation,
  splashAnimation,
  UpdateAppAnimation,
}

test.each(Object.entries(animations))('%s moves forward in time, and nothing in it is undefined', (_, animation) => {
  visit(animation)
})

/** Players skip a broken shape or stop at keyframes that go back, and say nothing. */
function visit(value: unknown) {
  if (typeof value === 'number') expect(value).not.toBeNaN()
  if (value === undefined) throw new Error('An undefined value')
  if (typeof value !== 'object' || value === null) return
  if ('a' in value && value.a === 1 && 'k' in value) {
    const times = (value.k as { t: number }[]).map(({ t }) => t)
    expect(times).toEqual([...new Set(times)].sort((a, b) => a - b))
  }
  for (const inner of Object.values(value)) visit(inner)
}
