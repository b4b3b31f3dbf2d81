/*
 * Suggests empty milestone cards that suit an age in days, and lets one be dismissed. The age
 * first picks milestones from the fixed list; their keys then go to the database, which finds the
 * cards of the Timeline that carry them. Each card found is dressed with its names, colours, cover
 * and album for the answer.
 */
import { movingCoverUrl } from '../catalogue/movingCovers.ts'
import type { Context } from '../context.ts'
import type { Row } from '../data/database.ts'
import type { Resolvers } from '../generated.ts'
import { permissionsOf } from '../subjects/permissions.ts'
import { coverUrl } from './covers.ts'
import { milestoneCards } from './milestones/index.ts'
import { colorsOf, nameOf } from './show.ts'

/** Cards of the milestone albums that suit an age. */
export const prompts: Resolvers = {
  Query: {
    getPromptsByAgeCriteriaV2: (_, { timelineUid, age }, context) => promptsFor(context, timelineUid, age),
  },

  Mutation: {
    // Gives true if a card was found, and false if it is not in an album of this Timeline.
    dismissPromptV2: (_, { inputData: { albumCollectionUid, timelineUid } }, { db }) =>
      !!db.run`
        UPDATE albumCards SET isDismissed = 1
        WHERE uid = ${albumCollectionUid} AND albumUid IN (SELECT uid FROM albums WHERE timelineUid = ${timelineUid})`
        .changes,
  },
}

/**
 * The milestone cards for an age in days that are still empty, as suggestions what to keep next: those whose time passes
 * soonest. A first birthday is now, and the first snow comes again.
 */
export function promptsFor(context: Context, timelineUid: string, age: number): Row[] {
  const { db, user } = context
  // Whoever may not read the albums gets an empty list, not a refusal.
  if (!permissionsOf(db, user.uid)[timelineUid]?.includes('read_album')) return []
  // Both ends of the range count. At age 10, a card ending on day 12 comes before one ending on
  // day 30.
  const fitting = milestoneCards.filter(({ from, to }) => from <= age && age <= to).sort((a, b) => a.to - b.to)
  // The key of json_each is the place in the fitting list, so ordering by it keeps the soonest end
  // first before LIMIT cuts. Cards in a private album show only to the user of the subject, and a
  // card whose items are all deleted counts as empty again.
  const cards = db.all`
    SELECT albumCards.* FROM albums JOIN albumCards ON albumUid = albums.uid
    JOIN json_each(${fitting.map(({ key }) => key)}) ON albumCards.milestone = value
    JOIN subjects USING (timelineUid)
    WHERE timelineUid = ${timelineUid} AND albumCards.deletedAt IS NULL AND NOT isDismissed
      AND (isPublic OR subjects.userUid = ${user.uid})
      AND NOT EXISTS (SELECT 1 FROM albumItems WHERE cardUid = albumCards.uid AND albumItems.deletedAt IS NULL)
    ORDER BY json_each.key LIMIT 8`
  return cards.map((card) => {
    // The row is there, since the join above found the card through its album.
    const album = db.get`SELECT * FROM albums WHERE uid = ${card.albumUid}` as Row
    const { color, collectionColor } = colorsOf(album)
    const gradient = { colors: [collectionColor?.colorCode, color?.colorCode], locations: ['25%', '100%'] }
    const milestone = milestoneCards.find(({ key }) => key === card.milestone)
    return {
      uid: card.uid,
      name: nameOf(card, context),
      age_start: milestone?.from,
      age_end: milestone?.to,
      coverUrl: coverUrl(card, context),
      animationUrl: card.coverUid ? null : movingCoverUrl(milestone?.shows, context),
      album: {
        uid: album.uid,
        name: nameOf(album, context),
        isPublic: album.isPublic,
        color: { ...color, uid: color?.id },
        collectionColor: { ...collectionColor, uid: collectionColor?.id },
        gradientColor: { gradient },
      },
    }
  })
}
