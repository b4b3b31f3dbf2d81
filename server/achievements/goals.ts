import type { RightWord } from '../../src/store/types/subjects.ts'
import type { Database } from '../data/database.ts'
import { products } from '../discover/products.ts'
import { inLanguage } from '../languages.ts'
import * as count from './count.ts'
import english from './texts/en.json' with { type: 'json' }
import french from './texts/fr.json' with { type: 'json' }
import hebrew from './texts/he.json' with { type: 'json' }
import ukrainian from './texts/uk.json' with { type: 'json' }

export interface Goal {
  key: keyof typeof english
  /** How much of it somebody has done. It counts no further than the limit. */
  count: (db: Database, userUid: string, limit: number) => number
  destination: number
  /** Nobody is paid for looking at advertisements. */
  gems: 0 | 5 | 10
  /** What those need on some Timeline who are to be asked for it. */
  takes: RightWord | 'own Timeline' | 'recommendations'
  /** The drawing on its badge. */
  shows: string
  colors: readonly [string, string]
  /** The screen where it is done. */
  screen: string
  params?: object
  /** The milestone albums where it is done, one for each kind of Timeline. */
  albums?: readonly string[]
}

/** What there is to reach, in the order in which it is shown: what a family does first comes first. */
export const goals: readonly Goal[] = [
  {
    key: 'firstPhoto',
    count: count.photos,
    destination: 1,
    gems: 5,
    takes: 'update_timeline',
    shows: 'camera-with-flash',
    colors: ['#8A63DB', '#A778EC'],
    screen: 'ContentPicker',
  },
  {
    key: 'measurement',
    count: count.measurements,
    destination: 1,
    gems: 5,
    takes: 'update_timeline',
    shows: 'giraffe',
    colors: ['#2A93B8', '#2C9FA0'],
    screen: 'MeasurementInfo',
  },
  {
    key: 'comments',
    count: count.comments,
    destination: 10,
    gems: 5,
    takes: 'create_comments',
    shows: 'smiling-face-with-hearts',
    colors: ['#4A7FE0', '#3F9BD8'],
    screen: 'Timeline',
  },
  {
    key: 'journal',
    count: count.journalEntries,
    destination: 10,
    gems: 5,
    takes: 'update_timeline',
    shows: 'notebook-with-decorative-cover',
    colors: ['#C94F93', '#E8638F'],
    screen: 'JournalInfo',
  },
  {
    key: 'audio',
    count: count.recordings,
    destination: 10,
    gems: 10,
    takes: 'update_timeline',
    shows: 'studio-microphone',
    colors: ['#CF6F25', '#DB8420'],
    screen: 'AudioRecordInfo',
  },
  {
    key: 'videos',
    count: count.videos,
    destination: 10,
    gems: 10,
    takes: 'update_timeline',
    shows: 'movie-camera',
    colors: ['#E25C4E', '#EE7B45'],
    screen: 'ContentPicker',
  },
  {
    key: 'cards',
    count: count.filledMilestones,
    destination: 10,
    gems: 10,
    takes: 'own Timeline',
    shows: 'hatching-chick',
    colors: ['#2B9A8F', '#35A878'],
    screen: 'AlbumCollections',
    albums: ['firsts', 'petWelcome'],
  },
  {
    key: 'family',
    count: count.acceptedInvitations,
    destination: 3,
    gems: 10,
    takes: 'create_invitee',
    shows: 'love-letter',
    colors: ['#B45BCB', '#D0629E'],
    screen: 'TimelineShare',
    params: { from: 'popup' },
  },
  {
    key: 'film',
    count: count.films,
    destination: 1,
    gems: 10,
    takes: 'own Timeline',
    shows: 'clapper-board',
    colors: ['#4B9A5B', '#6BA33F'],
    screen: 'Studio',
  },
  {
    key: 'photos',
    count: count.photos,
    destination: 100,
    gems: 10,
    takes: 'update_timeline',
    shows: 'framed-picture',
    colors: ['#6C6FE6', '#8A7CF0'],
    screen: 'ContentPicker',
  },
  {
    key: 'finds',
    count: count.recommendations,
    destination: products.length,
    gems: 0,
    takes: 'recommendations',
    shows: 'magnifying-glass-tilted-left',
    colors: ['#5C7FB8', '#5FA3B5'],
    screen: 'ProductRecommendations',
  },
]

const languages = { en: english, fr: french, he: hebrew, uk: ukrainian }

/** What a goal is called. */
export const textsOf = (key: Goal['key'], language: string) => inLanguage(languages, language)[key]

export const badgeOf = (shows: string) => `samples/badge-${shows}.png`
