import type { CardContentDraft } from './uploads'

/** What editors hold that is not saved yet, so that it outlives a killed app. Days are texts in the ISO form. */
export interface UnsavedEntries {
  /** What was put together for an album card. */
  card: CardContentDraft[]
  journal: UnsavedDetails & {
    content: string
    /** The address of the photo, empty for none. */
    photo: string
  }
  audio: UnsavedDetails & {
    /** The address of the recording, empty for none. */
    recording: string
    /** Milliseconds. */
    duration: number
  }
  measurement: {
    date: string
    /** Kilograms. */
    weight: number
    /** Centimetres. */
    height: number
  }
}

export interface UnsavedDetails {
  caption: string
  date: string
  location: string
  tags: { tag: string; tagsArray: string[] }
}
