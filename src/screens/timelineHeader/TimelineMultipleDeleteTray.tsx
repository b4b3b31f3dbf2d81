import type { TimelinePost } from '@/store'

interface TimelineMultipleDeleteTrayProps {
  postsSelectedForDelete: Record<string, TimelinePost>
  toggleSelectedForDelete: (post: TimelinePost) => void
  flushAllSelectedToDelete: () => void
  /** Shows a Timeline as busy for as long as something takes. */
  whileLoading: <T>(timelineId: string, work: () => Promise<T>) => Promise<T>
  timelineId: string
}

/** Holds the posts that are to be deleted together. */
export const TimelineMultipleDeleteTray = (_: TimelineMultipleDeleteTrayProps) => null
