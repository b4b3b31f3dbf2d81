import { expect, test } from 'vitest'
import {
  handleEmailValidation,
  handleEmojiValidation,
  handleNumericValidation,
  nicknameRules,
  pattern,
  patternLowerAndUpperCase,
  tryPassword,
} from './rules'

const all = (check: (text: string) => unknown, texts: string[]) => texts.filter((text) => check(text) !== true)
const none = (check: (text: string) => unknown, texts: string[]) => texts.filter((text) => check(text) === true)

test('email addresses', () => {
  const good = ['a@b.co', ' nora.lind@mail.example.org ', 'jörg@brisvale.test', 'x@[300.1.2.3]', '"two words"@a.test']
  const bad = [
    '',
    'a@b.c',
    'a@b.c1',
    'a..b@c.test',
    '.a@b.test',
    'a.@b.test',
    'a b@c.test',
    'a@b',
    'a@b.test, c@d.test',
  ]
  expect(all(handleEmailValidation, good)).toEqual([])
  expect(none(handleEmailValidation, bad)).toEqual([])
})

test('texts without emoji', () => {
  const plain = ['', 'Mia 1', '#1 * 2', 'مريم', '\u{1FAE9}']
  const emoji = ['Mia 👶', '©', 'Brisvale™', '♥', '1\u20E3', '🇮🇱', '👩‍👧']
  expect(all(handleEmojiValidation, plain)).toEqual([])
  expect(none(handleEmojiValidation, emoji)).toEqual([])
  expect(none(handleEmojiValidation, emoji)).toEqual([]) // the second look finds what the first one found
})

test('short numbers', () => {
  expect(all(handleNumericValidation, ['', ' 12 ', '123', '٣٤٥', '1٢'])).toEqual([])
  expect(none(handleNumericValidation, ['1234', '1.5', '-1', '1 2', '۱'])).toEqual([])
})

test('passwords', () => {
  const isGood = (text: string) => pattern.test(text)
  expect(all(isGood, ['Brisvale1', 'aB345678', 'pass WORD 1'])).toEqual([])
  expect(none(isGood, ['brisvale1', 'BRISVALE1', 'Brisvale', 'aB34567', 'ÄÖÜ12345a'])).toEqual([])
  expect(all((text) => patternLowerAndUpperCase.test(text), ['aB', 'B1a'])).toEqual([])
})

test('a name of blanks says what is wrong with it', () => {
  expect(nicknameRules.validate('  ')).toBe('whitespaceNotAllowed') // a text's key, where none are loaded
  expect(nicknameRules.validate(' Nora ')).toBe(true)
})

test('a password of more letters than a field takes is known as it was typed, or whole where it was filled in', async () => {
  const typed = 'Brisvale2027Brisvale2027'
  const isKnownAs = (stored: string) => tryPassword(typed, async (password) => password === stored)
  expect(await Promise.all([isKnownAs(typed), isKnownAs(typed.slice(0, 20)), isKnownAs('Brisvale2027')])).toEqual([
    true,
    true,
    false,
  ])
  expect(await tryPassword(typed, async () => undefined)).toBeUndefined()
})
