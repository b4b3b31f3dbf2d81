/** How many words a post or an album item can be filed under. */
export const MAX_TAGS = 8

type Tagged = readonly { tag: { name: string } }[]

const names = (tagged: Tagged) => tagged.map(({ tag }) => tag.name)

/** The words of something, and those the user has filed other things under, each once. */
export const withSuggestions = (own: Tagged, frequentlyUsed: Tagged, lastUsed: Tagged) => ({
  tags: names(own),
  suggestions: [...new Set(names([...frequentlyUsed, ...lastUsed]))],
})

/** What one person changes about keywords that others change, too. */
interface KeywordChanges {
  added: readonly string[]
  removed: readonly string[]
}

export const keywordChanges = (before: readonly string[], after: readonly string[]) => ({
  added: after.filter((word) => !before.includes(word)),
  removed: before.filter((word) => !after.includes(word)),
})

export const withChanges = (words: readonly string[], { added, removed }: KeywordChanges) => [
  ...words.filter((word) => !removed.includes(word)),
  ...added.filter((word) => !words.includes(word)),
]
