import type { Resolvers } from '../generated.ts'
import { session } from './session.ts'

/** The name of every query, mutation and subscription. */
export type Operation = Exclude<
  keyof NonNullable<Resolvers['Query']> | keyof NonNullable<Resolvers['Mutation']>,
  '__isTypeOf'
>

/** What answers the schema, by topic. */
export const operations: Resolvers[] = [session]
