import createEmojiRegex from 'emoji-regex'

/** The beginning of a text, with no emoji cut in half. */
export function firstCharacters(text: string, count: number) {
  if (text.length <= count) return text
  const halved = [...text.matchAll(createEmojiRegex())].find(
    ({ index, 0: emoji }) => index < count && index + emoji.length > count,
  )
  return text.slice(0, halved?.index ?? count)
}
