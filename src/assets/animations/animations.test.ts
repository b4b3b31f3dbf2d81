/*
 * Loads the modules in this folder and below, and walks through each exported animation value by
 * value. A new animation is covered without being listed here.
 */
import { globSync } from 'node:fs'
import { expect, test } from 'vitest'

const names = globSync('**/*.ts', { cwd: import.meta.dirname }).filter((name) => !name.includes('.test.'))
const files: Record<string, unknown>[] = await Promise.all(names.map((name) => import(`./${name}`)))
const animations = files.flatMap((file) => Object.entries(file).filter(([name]) => /\wAnimation$/.test(name)))

test.each(animations)('%s moves forward in time, and nothing in it is undefined', (_, animation) => {
  visit(animation)
})

/** Players skip a broken shape or stop at keyframes that go back, and say nothing. */
function visit(value: unknown) {
  if (typeof value === 'number') expect(value).not.toBeNaN()
  if (value === undefined) throw new Error('An undefined value')
  if (typeof value !== 'object' || value === null) return
  if ('a' in value && value.a === 1 && 'k' in value) {
    const times = (value.k as { t: number }[]).map(({ t }) => t)
    // Sorting without duplicates must change nothing: times 0, 8, 8 fail just as 0, 9, 8 do.
    expect(times).toEqual([...new Set(times)].sort((a, b) => a - b))
  }
  for (const inner of Object.values(value)) visit(inner)
}
