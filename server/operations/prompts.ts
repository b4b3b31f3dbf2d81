import type { Resolvers } from '../generated.ts'

/** Album cards that suit a child's age. */
export const prompts: Resolvers = {
  Query: {
    getPromptsByAgeCriteriaV2: () => [],
  },
  Mutation: {
    dismissPromptV2: () => true,
  },
}
