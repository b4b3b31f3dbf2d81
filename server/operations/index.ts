import type { Resolvers } from '../generated.ts'
import { account } from './account.ts'
import { albumCards } from './albumCards.ts'
import { albumItems } from './albumItems.ts'
import { albumRemarks } from './albumRemarks.ts'
import { albums } from './albums.ts'
import { comments } from './comments.ts'
import { credentials } from './credentials.ts'
import { exports } from './exports.ts'
import { groups } from './groups.ts'
import { invitees } from './invitees.ts'
import { posts } from './posts.ts'
import { prompts } from './prompts.ts'
import { session } from './session.ts'
import { subjects } from './subjects.ts'
import { uploads } from './uploads.ts'

/** The name of every query, mutation and subscription. */
export type Operation = Exclude<
  | keyof NonNullable<Resolvers['Query']>
  | keyof NonNullable<Resolvers['Mutation']>
  | keyof NonNullable<Resolvers['Subscription']>,
  '__isTypeOf'
>

/** What answers the schema, by topic. */
export const operations: Resolvers[] = [
  session,
  credentials,
  account,
  subjects,
  groups,
  invitees,
  exports,
  posts,
  comments,
  prompts,
  uploads,
  albums,
  albumCards,
  albumItems,
  albumRemarks,
]
