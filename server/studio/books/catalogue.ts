/*
 * Lists the printed books with their words in four languages. The resolvers and the order page
 * next door read from this one list, and its order is the order in which the app receives the
 * products.
 */
import type { Texts } from '../templates/fields.ts'

/**
 * `sku` has to be unique, as a stored order is matched to its book by it alone. Changing one makes
 * the open orders for it end in the page for used links. It also names the thumbnail: `pocket` is
 * shown with `book-pocket.jpg`, so a new book needs such a picture.
 */
export interface Book {
  sku: string
  /** How its pages are laid out. */
  psp: string
  /**
   * Resolved to the user's language by `inLanguage` before it reaches the app.
   */
  name: Texts
  description: Texts
  /** Dollars. */
  price: number
  /** What stands for it in the app: the photo on its cover, and the colour of its cloth. */
  photo: string
  cloth: string
}

/**
 * The number in `psp` agrees with the pages named in the description, as `wide-32` does with 32
 * pages, so the two change together, in every language.
 */
export const books: readonly Book[] = [
  {
    sku: 'first-year',
    psp: 'square-48',
    price: 39,
    photo: 'month-6',
    cloth: '#8f7fe0',
    name: { en: 'The First Year', fr: 'La première année', he: 'השנה הראשונה', uk: 'Перший рік' },
    description: {
      en: 'Twelve months in cloth, 48 pages',
      fr: 'Douze mois reliés en toile, 48 pages',
      he: 'שנים עשר חודשים בכריכת בד, 48 עמודים',
      uk: 'Рік у тканинній палітурці, 48 сторінок',
    },
  },
  {
    sku: 'grandparents',
    psp: 'wide-32',
    price: 29,
    photo: 'reading-with-grandma',
    cloth: '#e58aa0',
    name: {
      en: 'For Grandma and Grandpa',
      fr: 'Pour papi et mamie',
      he: 'לסבא ולסבתא',
      uk: 'Для бабусі й дідуся',
    },
    description: {
      en: 'For the kitchen table, 32 pages',
      fr: 'Pour la table de la cuisine, 32 pages',
      he: 'לשולחן במטבח, 32 עמודים',
      uk: 'Для кухонного столу, 32 сторінки',
    },
  },
  {
    sku: 'adventures',
    psp: 'wide-64',
    price: 49,
    photo: 'kite-day',
    cloth: '#4fa08e',
    name: {
      en: 'Big Little Adventures',
      fr: 'Nos petites grandes aventures',
      he: 'הרפתקאות קטנות גדולות',
      uk: 'Великі маленькі пригоди',
    },
    description: {
      en: 'A whole summer, 64 pages',
      fr: 'Tout un été, 64 pages',
      he: 'קיץ שלם, 64 עמודים',
      uk: 'Ціле літо, 64 сторінки',
    },
  },
  {
    sku: 'pocket',
    psp: 'square-24',
    price: 15,
    photo: 'first-smile',
    cloth: '#f0b04a',
    name: { en: 'Pocket Book', fr: 'Petit livre de poche', he: 'ספר כיס', uk: 'Кишенькова книжечка' },
    description: {
      en: 'For small hands, 24 pages',
      fr: 'Pour les petites mains, 24 pages',
      he: 'לידיים קטנות, 24 עמודים',
      uk: 'Для маленьких рук, 24 сторінки',
    },
  },
]
