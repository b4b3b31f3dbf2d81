import type { ColorName } from '../../albums/colors.ts'

interface OwnAlbum {
  name: string
  color: ColorName
  cover: string
  /** Only for the owner's eyes. */
  isPrivate?: boolean
  /** Each holds what is filed under its words. */
  cards: { name: string; cover: string; tags: string[] }[]
}

/** What Nora has put together for Mia beside the milestones. */
export const albumsOfMia: OwnAlbum[] = [
  {
    name: 'Letters for when you are big',
    color: 'berry',
    cover: 'red-heart',
    isPrivate: true,
    cards: [{ name: 'Open on your 18th birthday', cover: 'birthday-cake', tags: ['letters'] }],
  },
  {
    name: 'Mia and Biscuit',
    color: 'lilac',
    cover: 'paw-prints',
    cards: [
      { name: 'Best friends, mostly', cover: 'paw-prints', tags: ['Biscuit'] },
      { name: 'Asleep at last', cover: 'star', tags: ['sleep'] },
    ],
  },
  {
    name: 'The seaside',
    color: 'lagoon',
    cover: 'sailboat',
    cards: [
      { name: 'Sand in everything', cover: 'sailboat', tags: ['sea'] },
      { name: 'Next year', cover: 'luggage', tags: [] },
    ],
  },
  {
    name: 'You said that!',
    color: 'honey',
    cover: 'balloon',
    cards: [{ name: 'Funny lines', cover: 'balloon', tags: ['funny lines'] }],
  },
]
