/** How many words a post or an album item can be filed under. */
export const MAX_TAGS = 8

type Tagged = readonly { tag: { name: string } }[]

const names = (tagged: Tagged) => tagged.map(({ tag }) => tag.name)

/** The words of something, and those the user has filed other things under, each once. */
export const withSuggestions = (own: Tagged, frequentlyUsed: Tagged, lastUsed: Tagged) => ({
  tags: names(own),
  suggestions: [...new Set(names([...frequentlyUsed, ...lastUsed]))],
})
