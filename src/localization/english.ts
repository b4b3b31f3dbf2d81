/**
 * Holds the built-in English texts, by key or group.
 */
export const english = {
  Timeline: 'Timeline',
  uploadManager: { headerTitle: 'Uploads' },
} as const
