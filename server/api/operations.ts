import { account } from '../accounts/account.ts'
import { credentials } from '../accounts/credentials.ts'
import { signIn } from '../accounts/signIn.ts'
import { achievements } from '../achievements/achievements.ts'
import { mailbox } from '../activities/mailbox.ts'
import { timelineActivities } from '../activities/timelineActivities.ts'
import { albums } from '../albums/albums.ts'
import { cards } from '../albums/cards.ts'
import { items } from '../albums/items.ts'
import { prompts } from '../albums/prompts.ts'
import { remarksOnItems } from '../albums/remarks.ts'
import { catalogue } from '../catalogue/catalogue.ts'
import { discover } from '../discover/discover.ts'
import type { Resolvers } from '../generated.ts'
import { uploads } from '../media/uploads.ts'
import { newPosts } from '../posts/newPosts.ts'
import { posts } from '../posts/posts.ts'
import { remarksOnPosts } from '../posts/remarks.ts'
import { photobooks } from '../studio/books/books.ts'
import { originals } from '../studio/originals.ts'
import { videos } from '../studio/videos.ts'
import { exports } from '../subjects/exports.ts'
import { groups } from '../subjects/groups.ts'
import { invitees } from '../subjects/invitees.ts'
import { people } from '../subjects/people.ts'
import { subjects } from '../subjects/subjects.ts'

/** The name of every query, mutation and subscription. */
export type Operation = Exclude<
  | keyof NonNullable<Resolvers['Query']>
  | keyof NonNullable<Resolvers['Mutation']>
  | keyof NonNullable<Resolvers['Subscription']>,
  '__isTypeOf'
>

/** What answers the schema, by topic. */
export const operations: Resolvers[] = [
  ...[signIn, credentials, account],
  ...[subjects, invitees, people, groups, exports],
  ...[posts, newPosts, remarksOnPosts],
  ...[uploads, catalogue, discover, achievements],
  ...[timelineActivities, mailbox],
  ...[albums, cards, items, remarksOnItems, prompts],
  ...[videos, originals, photobooks],
]
