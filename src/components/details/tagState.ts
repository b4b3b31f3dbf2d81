export interface TagState {
  /** What is being typed and is no keyword yet. */
  tag: string
  /** The keywords, in the order in which they came, each of them once. */
  tagsArray: string[]
}

export const sameTags = (one: TagState, other: TagState) =>
  one.tag === other.tag && one.tagsArray.join(' ') === other.tagsArray.join(' ')

/** Makes keywords of words for as long as there is room. What has none stays in the field. */
export function addTags({ tagsArray }: TagState, words: string[], limit = Number.POSITIVE_INFINITY): TagState {
  const added = [...tagsArray]
  const left: string[] = []
  for (const word of words) {
    if (!word || added.includes(word)) continue
    if (added.length < limit) added.push(word)
    else left.push(word)
  }
  return { tag: left.join(' '), tagsArray: added }
}

/** Takes a new text of the field: every separator ends a keyword. Nothing where there is no room for more. */
export function typeTag(state: TagState, text: string, separator = ' ', limit?: number): TagState | undefined {
  const isFull = limit !== undefined && state.tagsArray.length >= limit
  if (isFull && text.length > state.tag.length) return undefined
  if (isFull || !text.includes(separator)) return { ...state, tag: text }
  return text === separator ? state : addTags(state, text.split(separator), limit)
}

/** Ends the word that is being typed. */
export const endTag = (state: TagState, limit?: number) =>
  state.tag.trim() ? addTags(state, state.tag.trim().split(/\s+/), limit) : { ...state, tag: '' }
