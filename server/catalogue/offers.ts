import { milestoneAlbums, milestoneCards, milestoneCover } from '../albums/milestones/index.ts'
import type { InLanguages } from '../languages.ts'

/** A picture that the service offers to everybody, with its key in the storage. */
export interface Offered {
  uid: string
  key: string
  /** What it shows, by the name of the drawing. */
  shows: string
}

const offer = (kind: string, type: string, drawings: string): Offered[] =>
  drawings.split(/\s+/).map((shows) => ({
    uid: `${kind}-${shows}`,
    key: `samples/${kind}-${shows}.${type}`,
    shows,
  }))

/** Children and pets for whom no photo was chosen yet; they stay whole in a circle. */
export const defaultAvatars = offer(
  'avatar',
  'jpg',
  `baby-light girl-medium-light boy-medium cat-face baby-medium-dark girl-light dog-face boy-light
   rabbit-face baby-medium girl-dark hamster boy-medium-light fox girl-medium panda
   boy-dark koala baby-medium-light front-facing-baby-chick child-medium frog turtle unicorn`,
)

/** What can stand on an album or a card: one thing each, without a ground of its own. */
export const covers = offer(
  'cover',
  'png',
  `teddy-bear balloon birthday-cake baby-bottle sun-with-face snowman-without-snow footprints luggage paw-prints
   christmas-tree artist-palette sailboat rocket books house-with-garden red-heart tulip soccer-ball camera star`,
)

/** The covers of the milestone albums and their cards. */
export const milestoneCovers = [...new Set([...milestoneAlbums, ...milestoneCards].map(({ shows }) => shows))].map(
  (shows) => ({ key: milestoneCover(shows), shows }),
)

const sheets: [name: InLanguages<string>, drawings: string][] = [
  [
    { en: 'Love', fr: 'Amour', he: 'אהבה', uk: 'Любов' },
    `red-heart two-hearts sparkling-heart heart-with-ribbon growing-heart pink-heart love-letter kiss-mark
    smiling-face-with-hearts hugging-face face-blowing-a-kiss heart-hands-light rose bouquet`,
  ],
  [
    { en: 'Baby', fr: 'Bébé', he: 'תינוקות', uk: 'Малюк' },
    `baby-bottle teddy-bear baby-chick footprints safety-pin socks nesting-dolls balloon carousel-horse
    sleeping-face crescent-moon tooth duck puzzle-piece`,
  ],
  [
    { en: 'Party', fr: 'Fête', he: 'מסיבה', uk: 'Свято' },
    `birthday-cake party-popper confetti-ball wrapped-gift cupcake crown ribbon sparkles glowing-star
    musical-notes partying-face 1st-place-medal trophy top-hat`,
  ],
  [
    { en: 'Animals', fr: 'Animaux', he: 'חיות', uk: 'Тварини' },
    `cat-face dog-face rabbit-face fox panda koala hedgehog penguin elephant giraffe butterfly lady-beetle
    honeybee octopus unicorn t-rex`,
  ],
  [
    { en: 'Yummy', fr: 'Miam', he: 'טעים', uk: 'Смакота' },
    `strawberry watermelon banana avocado carrot broccoli cookie doughnut soft-ice-cream pancakes spaghetti
    popcorn lollipop pretzel`,
  ],
  [
    { en: 'Outside', fr: 'Dehors', he: 'בחוץ', uk: 'Надворі' },
    `sun-with-face rainbow cloud snowflake snowman-without-snow umbrella-with-rain-drops tulip sunflower
    four-leaf-clover mushroom maple-leaf spiral-shell sailboat beach-with-umbrella`,
  ],
]

/** The stickers of the photo and video editor, by category. The first of each stands for it. */
export const stickers = sheets.map(([name, drawings], category) => ({
  name,
  stickers: offer('sticker', 'png', drawings).map(({ key, shows }, i) => ({ id: category * 100 + i + 1, key, shows })),
}))
