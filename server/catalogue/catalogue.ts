/*
 * Answers queries for the pictures of offers.ts: avatars and covers leave as records with a
 * storage key, which OfferedPicture turns into an address under the caller's origin, while
 * stickers get theirs at once.
 */
import type { Resolvers } from '../generated.ts'
import { inLanguage } from '../languages.ts'
import { covers, defaultAvatars, stickers } from './offers.ts'

/** What the service offers to everybody. */
export const catalogue: Resolvers = {
  Query: {
    // With skip 20 and take 10, the 24 avatars give their last four.
    getDefaultAvatarsV2: (_, { query }) => defaultAvatars.slice(query.skip, query.skip + query.take),
    getCoversV2: (_, { query }) => covers.slice(query.skip, query.skip + query.take),

    getStickersV2: (_, __, { storage, origin, user }) =>
      Object.fromEntries(
        stickers.map(({ name, stickers }) => {
          const shown = stickers.map(({ id, key }) => ({ id, url: storage.address(origin, key) }))
          return [inLanguage(name, user.lang), { iconUrl: shown[0]?.url, stickers: shown }]
        }),
      ),
  },

  OfferedPicture: {
    file_path: ({ key }, _, { storage, origin }) => storage.address(origin, key),
  },
}
