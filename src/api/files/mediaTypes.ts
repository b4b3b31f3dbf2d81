const types: Record<string, { short: string; full: string }> = {
  photo: { short: 'jpg', full: 'image/jpeg' },
  journal: { short: 'jpg', full: 'image/jpeg' },
  video: { short: 'mp4', full: 'video/mp4' },
  audio: { short: 'm4a', full: 'audio/x-m4a' },
}

/** The type of the file that belongs to a post or an album item, if it can have one. */
export const getMimeType = (postType: string, full = false): string | undefined =>
  types[postType.replace(/^brisvale:/, '')]?.[full ? 'full' : 'short']
