/*
 * Serves the prompts for a timeline and an age, and marks one card as dismissed.
 */
import { promptsFor } from '../albums/prompts.ts'
import type { Resolvers } from '../generated.ts'

/** Cards of the milestone albums that suit an age. */
export const prompts: Resolvers = {
  Query: {
    getPromptsByAgeCriteriaV2: (_, { timelineUid, age }, context) => promptsFor(context, timelineUid, age),
  },

  Mutation: {
    // True when a card was updated; a card whose album belongs to another timeline matches nothing
    // and gives false.
    dismissPromptV2: (_, { inputData: { albumCollectionUid, timelineUid } }, { db }) =>
      !!db.run`
        UPDATE albumCards SET isDismissed = 1
        WHERE uid = ${albumCollectionUid} AND albumUid IN (SELECT uid FROM albums WHERE timelineUid = ${timelineUid})`
        .changes,
  },
}
