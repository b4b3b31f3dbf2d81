/** What the viewers tell the page of a post or an album item. */
interface PageParams {
  /** The address of its file, on this device or not. */
  link?: string | null
  caption?: string | null
  /** The text of a journal entry. */
  content?: string | null
  date?: string | null
  /** Milliseconds. */
  duration?: number | null
  weight?: number | null
  height?: number | null
  /** Its place among the pages. */
  index?: number
  timelineId?: string
  type?: string
  /** The album card that holds it. */
  albumTitle?: string | null
  albumImage?: string | null
}

export interface PageRoute {
  params: PageParams
}
