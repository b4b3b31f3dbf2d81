/*
 * Checks which entries the rule of a text field accepts, and how the fields of a template are
 * numbered as steps.
 */
import { expect, test } from 'vitest'
import type { TemplateItem } from '@/store'
import { withSteps } from '../templates/steps'
import { rulesOf } from './templateForm'

/**
 * The default key is not that of the title, so without a numeric keyboard the rule about emoji
 * applies.
 */
const text = (textValidationRules: TemplateItem['textValidationRules'], key = 'message'): TemplateItem => ({
  key,
  type: 'text',
  textValidationRules,
})

test.each([
  ['a title of blanks', text({}, 'video_title'), '  ', false],
  ['a title with an emoji', text({}, 'video_title'), 'Mia 🎂', true],
  ['a message with an emoji', text({}), 'Mia 🎂', false],
  ['an age', text({ keyboardType: 'numeric' }), '12', true],
  ['an age in Arabic digits', text({ keyboardType: 'numeric' }), '٢', true],
  ['an age in words', text({ keyboardType: 'numeric' }), 'two', false],
])('%s', (_, item, value, isValid) => {
  const { validate } = rulesOf(item)
  // Compared with `true` itself, because a refusal may be a text, which is truthy too.
  expect(typeof validate === 'function' && validate(value, {}) === true).toBe(isValid)
})

test('soundtracks are not counted among the steps', () => {
  const types = ['text', 'audio_picker', 'audio_picker', 'photo', 'color'] as const
  const items = types.map((type, i) => ({ key: `${i}`, type }))
  const template = { uid: '', storyboard_id: '', name: '', thumbnail: '', priceGems: 0, isNew: 0, duration: 0, items }
  // An audio picker shows the number of the step that follows it without using it up: both have 2,
  // and so has the photo.
  expect(withSteps(template).items.map(({ step }) => step)).toEqual([1, 2, 2, 2, 3])
})
