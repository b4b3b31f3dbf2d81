import type { Resolvers } from '../generated.ts'
import { invitees } from './invitees.ts'
import { session } from './session.ts'
import { subjects } from './subjects.ts'

/** The name of every query, mutation and subscription. */
export type Operation = Exclude<
  keyof NonNullable<Resolvers['Query']> | keyof NonNullable<Resolvers['Mutation']>,
  '__isTypeOf'
>

/** What answers the schema, by topic. */
export const operations: Resolvers[] = [session, subjects, invitees]
