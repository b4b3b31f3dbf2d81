/*
 * Checks the milestone lists as data: their names in each language, and the days in which their
 * cards are suggested.
 */
import { expect, test } from 'vitest'
import { milestoneAlbums, milestoneCards } from './milestones/index.ts'

const keys = [...milestoneAlbums, ...milestoneCards].map(({ key }) => key)

test.each(['en', 'fr', 'he', 'uk'])('every milestone has a name in the language %s', async (language) => {
  const names = (await import(`./milestones/names/${language}.json`)).default
  // Compares sorted lists, so a missing name, a surplus one and a key used twice all fail.
  expect(Object.keys(names).sort()).toEqual(keys.toSorted())
})

test.each([
  ['expected', -230, 0],
  ['born', 0, 18 * 365],
  ['pet', 50, 15 * 365],
] as const)('there are always four cards to suggest for a life that is %s', (kind, from, to) => {
  const cards = milestoneAlbums.filter((album) => album.for.includes(kind)).flatMap((album) => album.cards)
  // Both ends count: from -230 to 0 makes 231 days.
  const ages = Array.from({ length: to - from + 1 }, (_, i) => from + i)
  const isFitting = (age: number) => cards.filter((card) => card.from <= age && age <= card.to).length >= 4
  expect(ages.filter((age) => !isFitting(age))).toEqual([])
})

test('on the day of the birth no milestone of the pregnancy is suggested any more', () => {
  // A card of the pregnancy must end by day -1, which is why week(40) gives -1 and not 0.
  expect(milestoneCards.filter(({ from, to }) => from < 0 && to === 0)).toEqual([])
})
