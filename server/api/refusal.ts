import { GraphQLError } from 'graphql'

/** An answer the service gives on purpose. Its text reaches the app as it stands; any other error stays here. */
export class Refusal extends GraphQLError {}

/** The texts by which the app tells refusals apart. */
export const refusals = {
  postNotExist: 'This post does not exist anymore.',
  albumNotExist: 'Album does not exist anymore.',
  timelineNotExist: 'Timeline does not exist anymore.',
  albumIsPrivate: 'This album is private.',
  forbidden: 'Forbidden resource',
  cardNotExist: 'Card does not exist anymore.',
  contentNotExist: 'Content does not exist anymore.',
  cardIsFull: 'Card is already full.',
  alreadyCopied: 'Post is already copied.',
  storageFull: 'You are out of memory limit!',
  notEnoughGems: 'Not enough gems',
  /** Followed by the name of the field. */
  unknownLetters: 'Films have no letters for the field',
  codeRanOut: 'The code has run out',
  tooManyCodes: 'There were too many wrong codes',
  apiVersion: 'The api version is not supported. Please update the app.',
  unauthorized: 'Unauthorized',
} as const
