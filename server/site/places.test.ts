/*
 * Checks which places are suggested for typed text, and that the expected ones come first.
 */
import { expect, test } from 'vitest'
import { placesFor } from './places.ts'

test.each([
  ['par', ['Paris, France', 'Paris, TX, USA', 'Willow Park', 'Central Park, New York, NY, USA']],
  ['  PARIS fr ', ['Paris, France', 'Eiffel Tower, Paris, France']],
  ['zurich', ['Zürich, Switzerland']],
  ['hoppers', ['Hopper’s Farm']],
  ['aris', []],
  [' ', []],
])('"%s" finds places by the beginnings of their words', (typed, found) => {
  // Where nothing is expected one place is still looked at, since an empty slice would equal `[]`
  // whatever was found.
  expect(placesFor(typed).slice(0, found.length || 1)).toEqual(found)
})
