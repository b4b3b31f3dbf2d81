/*
 * Checks the translations as a client receives them: a server is started, its manifest read, and
 * each file it names fetched and flattened into `languages`, which the tests share. The tests
 * gather the offending entries and expect an empty list, so a failure shows all of them at once.
 */
import { afterAll, beforeAll, expect, test } from 'vitest'
import { type RunningServer, startServer } from '../../server.ts'

type Texts = Record<string, string | Record<string, string>>

let server: RunningServer
const languages: Record<string, Map<string, string>> = {}

beforeAll(async () => {
  server = await startServer({})
  const get = async (path: string) => (await fetch(`${server.url}/translations/${path}`)).json()
  const { content } = await get('manifest.json')
  // Takes the first file named for each language.
  for (const [code, [file]] of Object.entries<string[]>(content))
    languages[code] = flat(await get(`${file}?timestamp=1`))
})
afterAll(() => server.close())

/**
 * Lifts texts that are nested one level to the top: `{ a: { b: 'x' } }` becomes the key `a.b`.
 */
const flat = (texts: Texts) =>
  new Map(
    Object.entries(texts).flatMap(([key, text]): [string, string][] =>
      typeof text === 'string'
        ? [[key, text]]
        : Object.entries(text).map(([inner, value]) => [`${key}.${inner}`, value]),
    ),
  )

const all = () =>
  Object.entries(languages).flatMap(([code, texts]) => [...texts].map(([key, text]) => ({ code, key, text })))
const placeholders = (text = '') => new Set([...text.matchAll(/\{\{\s*(\w*)\s*\}\}/g)].map(([, name]) => name))
const tags = (text = '') => [...text.matchAll(/<\/?\w+>/g)].map(([tag]) => tag)

test('no text reads like a key', () => {
  // Placeholders and tags go first, since a name such as `babyName` inside braces would itself
  // look like a key.
  const visible = (text: string) => text.replace(/\{\{.*?\}\}|<\/?\w+>/g, ' ')
  expect(all().filter(({ text }) => !text.trim() || /[a-z][A-Z]|\w_\w|^\?/.test(visible(text)))).toEqual([])
})

test('every language has all texts, and no others', () => {
  const { en, ...others } = languages
  const english = new Set(en?.keys())
  english.add('Reset password') // which says in English what it stands for
  /** Hebrew has forms for two, and some languages tell one from many where English has one text for both. */
  const isKnown = (key: string) => english.has(key) || english.has(key.replace(/_(plural|dual)$/, ''))
  // Looks both ways. A key `x_dual` is accepted where English has only `x`, but a language that
  // lacks `x` itself is reported.
  const wrong = Object.entries(others).flatMap(([code, texts]) => [
    ...[...english].filter((key) => !texts.has(key)).map((key) => `${code}.json lacks ${key}`),
    ...[...texts.keys()].filter((key) => !isKnown(key)).map((key) => `${code}.json has ${key}, which is unknown`),
  ])
  expect(wrong).toEqual([])
})

test('a text asks only for values that it is given', () => {
  const given = new Set(
    `album albumCardName albumName babyName brand commentText count createdAt currency gemsEarned inviteeName invitesName
    limit link max memory min name names nickname ownerName percentage photoCount premiumStorageLimit price profile publisherName
    publisherNickname seconds selectedCount store subjectName timeDiff timelinesCount total type userName version
    videoCount`.split(/\s+/),
  )
  expect(all().filter(({ text }) => !placeholders(text).isSubsetOf(given))).toEqual([])
})

test('a translation holds the same values and the same markup as the English text', () => {
  // Sorted, because the order of words differs between languages. `**{{ count }}** photos` gives
  // `**,**,count`. A placeholder counts once however often it occurs, while tags and emphasis
  // marks count each time.
  const content = (text?: string) =>
    [...placeholders(text), ...tags(text), ...(text?.match(/\*\*|~~|####/g) ?? [])].sort().join()
  // A language may tell one from many where English has one text for both.
  const english = (key: string) => languages.en?.get(key) ?? languages.en?.get(key.replace(/_plural$/, ''))
  // Hebrew says "one" without its digit.
  const ones = (key: string) => [
    ...(languages.he?.has(`${key}_plural`) ? ['count'] : []),
    ...(key.includes('Photos_single') ? ['photoCount'] : []),
    ...(key.includes('Videos_single') ? ['videoCount'] : []),
  ]
  // For Hebrew the values from `ones` are taken out of both sides, so a text passes with the
  // number or without it.
  const compared = (code: string, key: string, text = '') =>
    content(
      code === 'he'
        ? ones(key).reduce((rest, one) => rest.replace(`{{ ${one} }}`, '').replace(`{{${one}}}`, ''), text)
        : text,
    )
  expect(
    all().filter(({ code, key, text }) => compared(code, key, text) !== compared(code, key, english(key))),
  ).toEqual([])
})

test('every tag and every emphasis is closed', () => {
  // Opened tags are stacked, and a closing tag has to match the one opened last, so crossed tags
  // fail as well as missing ones.
  const closed = (text: string) => {
    const open: string[] = []
    for (const tag of tags(text)) {
      if (!tag.startsWith('</')) open.push(tag)
      else if (open.pop() !== tag.replace('/', '')) return false
    }
    // Two marks split a text into three pieces, so an odd number of pieces means that the marks
    // come in pairs.
    return !open.length && text.split('**').length % 2 === 1 && text.split('~~').length % 2 === 1
  }
  expect(all().filter(({ text }) => !closed(text))).toEqual([])
})
