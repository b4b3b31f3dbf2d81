import type { Brand } from './brands.ts'

export interface Product {
  key: string
  brand: Brand
  /** The drawing on its picture. */
  shows: string
  /** The ground of its card. */
  colour: string
  /** The milestone albums with which it goes best. */
  suits: readonly string[]
}

/** Nothing here can be bought anywhere. All of it suits children and pets alike. The first one is shown large. */
export const products = [
  {
    key: 'moonLight',
    brand: 'nestalou',
    shows: 'crescent-moon',
    colour: '#E4E0FA',
    suits: ['hello', 'petSnoozes'],
  },
  { key: 'train', brand: 'tooziboo', shows: 'locomotive', colour: '#DCEBFB', suits: ['everyday', 'petClever'] },
  { key: 'frame', brand: 'quillabee', shows: 'framed-picture', colour: '#FBE9D7', suits: ['months', 'petGrowing'] },
  {
    key: 'cape',
    brand: 'rainolino',
    shows: 'umbrella-with-rain-drops',
    colour: '#DDF1EC',
    suits: ['outside', 'petOutside'],
  },
  { key: 'bear', brand: 'nestalou', shows: 'teddy-bear', colour: '#F8E3E6', suits: ['loved', 'petWelcome'] },
  { key: 'treasures', brand: 'quillabee', shows: 'wrapped-gift', colour: '#FFF1CF', suits: ['firsts'] },
  { key: 'ball', brand: 'tooziboo', shows: 'soccer-ball', colour: '#E3F3DC', suits: ['petCaught'] },
  { key: 'picnic', brand: 'rainolino', shows: 'basket', colour: '#FBE6DA', suits: ['yummy'] },
  { key: 'socks', brand: 'nestalou', shows: 'socks', colour: '#E2EEF8', suits: ['petBrave'] },
  { key: 'crown', brand: 'quillabee', shows: 'crown', colour: '#F3E4F7', suits: ['birthdays', 'petBigDays'] },
  { key: 'duck', brand: 'tooziboo', shows: 'duck', colour: '#FDF0C8', suits: [] },
  { key: 'backpack', brand: 'rainolino', shows: 'backpack', colour: '#F9E0DD', suits: ['firstDays'] },
] as const satisfies readonly Product[]

export const pictureOf = ({ key }: Pick<Product, 'key'>) => `samples/product-${key}.png`

/** What the first product is shown in front of. */
export const bannerPicture = 'samples/product-banner.jpg'
