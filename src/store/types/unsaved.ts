import type { DeviceAsset } from '@/platform/media/photoLibrary'
import type { CardContentDraft } from './uploads'

/** What is kept about corrections of something that is stored. Others can change it, too. */
export interface Corrections {
  /** The names of the fields that were changed here. */
  changed?: string[]
  /**
   * What they may replace: the fields as they read before, and then each form that was sent without an answer. The app
   * before this one kept none: nobody knows what had stood there.
   */
  replaces?: object[]
}

type CorrectedField = Corrections & { caption?: string; location?: string; date?: string }

/** What editors hold that is not saved yet, so that it outlives a killed app. Days are texts in the ISO form. */
export interface UnsavedEntries {
  /** What was put together for an album card. */
  card: CardContentDraft[]
  /** A photo or video that waits for its card. */
  details: UnsavedDetails & {
    /** What the editor made of it. */
    file?: { link: string; fileSize: number }
  }
  /** What somebody has changed about the keywords of something that is stored. `tag` is being typed. */
  keywords: Corrections & { tag: string; added: string[]; removed: string[] }
  /** What was chosen in a picker. */
  selection: DeviceAsset[]
  /** A photo that was taken in the app for a Timeline, by its own address. */
  taken: DeviceAsset & {
    timelineId: string
    /** Somebody did not want to add it in the end. */
    isPutBack: boolean
  }
  /** An edited photo or video that could not take the place of the stored one yet. */
  file: Corrections & { photo: string }
  /** A comment. */
  text: string
  /** What is corrected about something stored in the sheets of its viewer, each field by itself. */
  caption: CorrectedField
  location: CorrectedField
  date: CorrectedField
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
  /** A film, by its template. */
  film: {
    /** By which its order is known, should the answer get lost. */
    draft: string
    /** By field, what differs from what was proposed. */
    entered: Record<string, string>
  }
  measurement: Corrections & {
    date: string
    /** Kilograms. */
    weight: number
    /** Centimetres. */
    height: number
  }
}

/** The editors of what several people correct: all but these. */
export type SharedEditor = Exclude<
  keyof UnsavedEntries,
  'audio' | 'card' | 'details' | 'file' | 'film' | 'keywords' | 'selection' | 'taken' | 'text'
>

export interface UnsavedDetails extends Corrections {
  caption: string
  date: string
  location: string
  tags: { tag: string; tagsArray: string[] }
}
