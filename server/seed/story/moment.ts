import type { films, photos } from '../painting/album/index.ts'
import type { SoundName } from '../painting/sounds.ts'

/** The accounts that know Mia. */
export type Person = 'parent' | 'viewer' | 'contributor'

/** Those who follow Mia. */
export const everybody: Person[] = ['viewer', 'contributor']

/**
 * When something happened: so many months and days after the birth, or a day of the year, the first or the second one
 * that Mia saw. What the pictures show of the season fits whenever the family is made.
 */
export type Time =
  { age: [months: number, days: number] } | { day: `${number}-${number}`; year: 1 | 2 } | { daysAgo: number }

/** Something that a post shows. A photo with a text is an entry of the journal. */
export type Moment = Time & {
  /** The time of the day, 7.5 being half past seven. */
  hour: number
  caption?: string
  place?: string
  tags?: string[]
  /** The parent, if nobody else. */
  by?: Person
  likes?: Person[]
  comments?: [Person, string][]
  /** The card of the milestone albums that shows it too. */
  card?: `${string}.${string}`
} & (
    | { photo: keyof typeof photos; text?: string }
    | { film: keyof typeof films }
    /** Its tile shows no more than 30 letters of the caption. */
    | { sound: SoundName }
    | { text: string }
    | { height: number; weight: number }
  )
