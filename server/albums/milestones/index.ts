import type { ColorName } from '../colors.ts'
import { childAlbums } from './child.ts'
import english from './names/en.json' with { type: 'json' }
import french from './names/fr.json' with { type: 'json' }
import hebrew from './names/he.json' with { type: 'json' }
import ukrainian from './names/uk.json' with { type: 'json' }
import { petAlbums } from './pet.ts'

interface Milestone {
  /** Tells it from all others, and finds its names. */
  key: string
  /** The drawing on its cover. */
  shows: string
}

export interface MilestoneCard extends Milestone {
  /** The days of life in which it is suggested; those before the birth are negative. */
  from: number
  to: number
}

export interface MilestoneAlbum extends Milestone {
  for: ('expected' | 'born' | 'pet')[]
  color: ColorName
  cards: MilestoneCard[]
}

/** The albums that a new subject finds. */
export const milestoneAlbums: MilestoneAlbum[] = [...childAlbums, ...petAlbums]
export const milestoneCards = milestoneAlbums.flatMap((album) => album.cards)

const milestones = new Map([...milestoneAlbums, ...milestoneCards].map((each): [string, Milestone] => [each.key, each]))

/** The drawing on the cover of an album or a card. */
export const drawingOf = (key: string) => milestones.get(key)?.shows

export const milestoneCover = (drawing: string) => `samples/card-${drawing}.png`

const names: Record<string, Record<string, string>> = { en: english, fr: french, he: hebrew, uk: ukrainian }

/** What an album or a card is called in a language, or in English where that is not spoken here. */
export const milestoneName = (key: string, language: string) => names[language]?.[key] ?? names.en?.[key]
