import type { graphql as typed } from './generated'

/**
 * Marks the text of an operation: `graphql('query …')`. The schema gives it the types of its variables and its
 * answer; at run time it stays the text that is sent.
 */
export const graphql = ((source: string) => source) as unknown as typeof typed

/** Completes an operation with the fragments that it names. */
export const withFragments = <T>(operation: T, ...fragments: unknown[]) => [operation, ...fragments].join('\n') as T
