/** The failures that the app knows by their text. The server takes its words from here, too. */
export const ERROR_MESSAGE = {
  POST_NOT_EXIST: 'This post does not exist anymore.',
  ALBUM_NOT_EXIST: 'Album does not exist anymore.',
  TIMELINE_NOT_EXIST: 'Timeline does not exist anymore.',
  ALBUM_IS_PRIVATE: 'This album is private.',
  FORBIDDEN_RESOURCE: 'Forbidden resource',
  CARD_NOT_EXIST: 'Card does not exist anymore.',
  CONTENT_NOT_EXIST: 'Content does not exist anymore.',
  CARD_IS_FULL: 'Card is already full.',
  NETWORK_FAILED: 'Network request failed',
  ALREADY_COPIED: 'Post is already copied.',
  /** Followed by the name of the field. */
  UNKNOWN_LETTERS: 'Films have no letters for the field',
  STORAGE_FULL: 'You are out of memory limit!',
  NOT_YOUR_ADDRESS: 'The link confirms the address of somebody else',
  CODE_RAN_OUT: 'The code has run out',
  TOO_MANY_CODES: 'There were too many wrong codes',
  API_VERSION_REFUSED: 'The api version is not supported. Please update the app.',
  UNAUTHORIZED: 'Unauthorized',
  BASIC_ERROR: 'basic error',
} as const

/** What the server says when something went wrong inside it. That is no answer to what it was asked. */
export const INTERNAL_ERROR = 'Internal server error'

/** What the server says when it can't make a film. */
export const GenerateVideoErrors = {
  NOT_ENOUGH_GEMS: 'Not enough gems',
  TEMPLATE_SETTINGS_NOT_FOUND: 'Template settings not found',
} as const

export type ErrorText =
  (typeof ERROR_MESSAGE)[keyof typeof ERROR_MESSAGE] | (typeof GenerateVideoErrors)[keyof typeof GenerateVideoErrors]
