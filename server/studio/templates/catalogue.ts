/*
 * Holds the film templates as plain data and decides which list a user gets, in what order and at
 * what price. The fields tie two sides together: showTemplate sends them to the app in this order,
 * and readEntries checks the returned form against them. templatesFor hands out the shared list
 * itself or, for one partner, a new list with a free copy of the hunt. The templates are module
 * constants, so a change made in place would reach all users.
 */
import { identifyPartner } from '../../../src/components/partners/codes.ts'
import { childName, colour, type Field, message, music, photo, type Texts, type Track, title } from './fields.ts'

/** A film that parents fill with photos and words of their own. */
export interface Template {
  /**
   * Part of the storage keys of the samples: showTemplate looks for samples/studio/hello.mp4 and
   * samples/studio/hello_thumbnail.jpg. After a change of uid, the files stored under the former
   * one are no longer found.
   */
  uid: string
  name: Texts
  /**
   * 0 makes it a gift. templatesFor sets that in a copy, so the price written here stays what
   * others see.
   */
  priceGems: number
  isNew?: boolean
  /** The photo that stands for it. */
  cover: string
  /** Seconds. */
  duration: number
  /**
   * Keys must differ within one template: readEntries collects values by key, so the later of two
   * equal keys would overwrite the earlier, and both would share one screenshot.
   */
  fields: readonly Field[]
  /** The music, where it can't be chosen. */
  track?: Track
}

/**
 * The music is fixed through track, so there is no music field, and readEntries refuses a form
 * that sends a soundtrack all the same. The sky starts as #C9B6F2, because showField preselects
 * the first colour.
 */
const hello: Template = {
  uid: 'hello',
  cover: 'hello',
  name: { en: 'Hello, Little One', fr: 'Bonjour, petit trésor', he: 'שלום, אוצר קטן', uk: 'Привіт, наше диво' },
  priceGems: 0,
  duration: 16,
  track: 'lullaby',
  fields: [
    title,
    photo('first', {
      en: 'The very first photo',
      fr: 'La toute première photo',
      he: 'התמונה הראשונה',
      uk: 'Найперше фото',
    }),
    photo('tiny', {
      en: 'Tiny hands or feet',
      fr: 'De petites mains, de petits pieds',
      he: 'ידיים או רגליים קטנות',
      uk: 'Крихітні ручки чи ніжки',
    }),
    photo(
      'together',
      { en: 'All of you together', fr: 'Tous ensemble', he: 'כולכם יחד', uk: 'Усі разом' },
      'landscape',
    ),
    colour(
      { en: 'The color of the sky', fr: 'La couleur du ciel', he: 'הצבע של השמיים', uk: 'Колір неба' },
      '#C9B6F2',
      '#F6B9C8',
      '#A9CDF5',
      '#F7CF9A',
      '#A9DCC8',
    ),
  ],
}

/**
 * No field here may stay empty: both texts are required, and readField refuses a missing photo or
 * track. A form with five of the six photos is turned away. The numbers in the keys run by age,
 * with photo1 the oldest.
 */
export const growing: Template = {
  uid: 'growing',
  cover: 'growth-chart',
  name: { en: 'Look How You Grow', fr: 'Comme tu grandis', he: 'כמה שגדלת', uk: 'Як ти ростеш' },
  priceGems: 10,
  isNew: true,
  duration: 24,
  fields: [
    title,
    childName,
    // From the newest on, as the app proposes photos. The film begins with the oldest.
    photo('photo6', { en: 'Today', fr: 'Aujourd’hui', he: 'היום', uk: 'Сьогодні' }),
    photo('photo5', { en: 'A big adventure', fr: 'Une grande aventure', he: 'הרפתקה גדולה', uk: 'Велика пригода' }),
    photo('photo4', { en: 'On the move', fr: 'En route !', he: 'יוצאים לדרך', uk: 'Уперед!' }),
    photo('photo3', { en: 'Sitting up', fr: 'On tient assis !', he: 'כבר יושבים', uk: 'Уже сидить' }),
    photo('photo2', { en: 'The first smile', fr: 'Le premier sourire', he: 'החיוך הראשון', uk: 'Перша усмішка' }),
    photo('photo1', { en: 'Brand new', fr: 'Les tout premiers jours', he: 'ממש בהתחלה', uk: 'На самому початку' }),
    music('meadow', 'lullaby', 'skipping'),
  ],
}

/**
 * The numeric keyboard type of the age makes isValid demand one to three digits: 2 and 10 pass, 2½
 * doesn't. For the treat the app sends the address of a drawing, which readField turns back into
 * its name: samples/sticker-cupcake.png becomes cupcake.
 */
const birthday: Template = {
  uid: 'birthday',
  cover: 'two-candles',
  name: { en: 'Happy Birthday', fr: 'Joyeux anniversaire', he: 'יום הולדת שמח', uk: 'З днем народження' },
  priceGems: 8,
  duration: 19,
  fields: [
    title,
    childName,
    {
      key: 'age',
      type: 'text',
      rules: { isRequired: true, min: 1, max: 3, keyboardType: 'numeric' },
      label: {
        en: 'How old today?',
        fr: 'Quel âge aujourd’hui ?',
        he: 'כמה שנים חוגגים היום?',
        uk: 'Скільки виповнюється?',
      },
      hint: { en: '2', fr: '2', he: '2', uk: '2' },
      review: { en: 'Turning', fr: 'Déjà', he: 'חוגגים', uk: 'Виповнюється' },
    },
    photo('photo1', {
      en: 'Last birthday',
      fr: 'Le dernier anniversaire',
      he: 'יום ההולדת הקודם',
      uk: 'Минулий день народження',
    }),
    photo('photo2', {
      en: 'The silliest face',
      fr: 'La plus belle grimace',
      he: 'הפרצוף הכי מצחיק',
      uk: 'Найсмішніша гримаса',
    }),
    photo(
      'photo3',
      {
        en: 'With the people who love you',
        fr: 'Avec ceux qui l’aiment',
        he: 'עם כל מי שאוהב אותך',
        uk: 'З тими, хто тебе любить',
      },
      'landscape',
    ),
    {
      key: 'treat',
      type: 'photo_picker',
      label: { en: 'What’s on the table?', fr: 'Qu’y a-t-il sur la table ?', he: 'מה על השולחן?', uk: 'Що на столі?' },
      options: [
        { shows: 'birthday-cake', title: { en: 'A cake', fr: 'Un gâteau', he: 'עוגה', uk: 'Торт' } },
        { shows: 'cupcake', title: { en: 'A cupcake', fr: 'Un cupcake', he: 'קאפקייק', uk: 'Капкейк' } },
        { shows: 'soft-ice-cream', title: { en: 'Ice cream', fr: 'Une glace', he: 'גלידה', uk: 'Морозиво' } },
        { shows: 'pancakes', title: { en: 'Pancakes', fr: 'Des pancakes', he: 'פנקייקים', uk: 'Млинці' } },
      ],
    },
    colour(
      { en: 'The color of the balloons', fr: 'La couleur des ballons', he: 'צבע הבלונים', uk: 'Колір кульок' },
      '#FF8FA3',
      '#7C6CF0',
      '#FFC145',
      '#4FB6A5',
      '#5B8DEF',
    ),
    music('parade', 'skipping'),
  ],
}

/**
 * Without rules of its own, message() is optional and takes up to 160 characters with line breaks.
 * Left empty, it passes the check and is missing from the entries, so the film has to work without
 * it.
 */
const goodNight: Template = {
  uid: 'good-night',
  cover: 'bedtime-story',
  name: {
    en: 'Good Night, Moon and Stars',
    fr: 'Bonne nuit, les étoiles',
    he: 'לילה טוב, ירח וכוכבים',
    uk: 'На добраніч, зорі',
  },
  priceGems: 6,
  duration: 18,
  fields: [
    title,
    photo('photo1', { en: 'Bath time', fr: 'L’heure du bain', he: 'זמן אמבטיה', uk: 'Купання' }, 'landscape'),
    photo(
      'photo2',
      { en: 'One more story', fr: 'Encore une histoire', he: 'עוד סיפור אחד', uk: 'Ще одна казка' },
      'landscape',
    ),
    photo('photo3', { en: 'Fast asleep', fr: 'Au pays des rêves', he: 'שינה עמוקה', uk: 'Солодкий сон' }, 'landscape'),
    {
      key: 'friend',
      type: 'photo_picker',
      label: {
        en: 'Who sleeps next to the pillow?',
        fr: 'Qui dort près de l’oreiller ?',
        he: 'מי ישן ליד הכרית?',
        uk: 'Хто спить біля подушки?',
      },
      options: [
        { shows: 'teddy-bear', title: { en: 'The bear', fr: 'L’ours', he: 'הדובי', uk: 'Ведмедик' } },
        { shows: 'rabbit-face', title: { en: 'The rabbit', fr: 'Le lapin', he: 'הארנב', uk: 'Зайчик' } },
        { shows: 'fox', title: { en: 'The fox', fr: 'Le renard', he: 'השועל', uk: 'Лисичка' } },
        { shows: 'panda', title: { en: 'The panda', fr: 'Le panda', he: 'הפנדה', uk: 'Панда' } },
      ],
    },
    message(),
    music('lullaby', 'meadow'),
  ],
}

/**
 * The rules given to message() are laid over its defaults: the text is now required and needs 2
 * characters, while the limit of 160 and the line breaks remain. So x is refused and Hi passes.
 */
const letter: Template = {
  uid: 'letter',
  cover: 'reading-with-grandma',
  name: {
    en: 'A Letter to Someone You Love',
    fr: 'Une lettre pleine d’amour',
    he: 'מכתב למי שאוהבים',
    uk: 'Лист для рідної людини',
  },
  priceGems: 12,
  duration: 22,
  fields: [
    title,
    photo('photo1', { en: 'The two of them', fr: 'Tous les deux', he: 'שניהם יחד', uk: 'Удвох' }),
    photo(
      'photo2',
      {
        en: 'A moment they missed',
        fr: 'Un moment à partager',
        he: 'רגע שכדאי לשתף',
        uk: 'Мить, якою хочеться поділитися',
      },
      'landscape',
    ),
    photo('photo3', {
      en: 'A smile just for them',
      fr: 'Un sourire rien que pour eux',
      he: 'חיוך במיוחד בשבילם',
      uk: 'Усмішка тільки для них',
    }),
    message({ isRequired: true, min: 2 }),
    {
      key: 'from',
      type: 'text',
      rules: { isRequired: false, max: 24 },
      label: { en: 'With love from', fr: 'Avec tout l’amour de', he: 'באהבה מ…', uk: 'З любов’ю від' },
    },
    music('meadow', 'lullaby'),
  ],
}

/**
 * templatesFor finds this template by identity, so the shared list must hold this very object and
 * not a copy. There it comes last and costs 5 gems; for the partner it comes first and costs 0.
 */
const scavengerHunt: Template = {
  uid: 'scavenger-hunt',
  cover: 'egg-hunt',
  name: {
    en: 'Velmarsk Scavenger Hunt',
    fr: 'Chasse au trésor Velmarsk',
    he: 'חפש את המטמון של Velmarsk',
    uk: 'Пошуки скарбів Velmarsk',
  },
  priceGems: 5,
  duration: 19,
  fields: [
    title,
    photo('round', {
      en: 'Find something round',
      fr: 'Trouve quelque chose de rond',
      he: 'מצאו משהו עגול',
      uk: 'Знайди щось кругле',
    }),
    photo(
      'yellow',
      {
        en: 'Find something yellow',
        fr: 'Trouve quelque chose de jaune',
        he: 'מצאו משהו צהוב',
        uk: 'Знайди щось жовте',
      },
      'landscape',
    ),
    photo('tiny', {
      en: 'Find something tiny',
      fr: 'Trouve quelque chose de minuscule',
      he: 'מצאו משהו קטנטן',
      uk: 'Знайди щось крихітне',
    }),
    photo(
      'funny',
      {
        en: 'Find something that makes you laugh',
        fr: 'Trouve quelque chose qui fait rire',
        he: 'מצאו משהו מצחיק',
        uk: 'Знайди щось смішне',
      },
      'landscape',
    ),
    {
      key: 'treasure',
      type: 'photo_picker',
      label: { en: 'What is in the chest?', fr: 'Qu’y a-t-il dans le coffre ?', he: 'מה בתיבה?', uk: 'Що у скрині?' },
      options: [
        { shows: 'crown', title: { en: 'A crown', fr: 'Une couronne', he: 'כתר', uk: 'Корона' } },
        { shows: 'trophy', title: { en: 'A cup', fr: 'Une coupe', he: 'גביע', uk: 'Кубок' } },
        { shows: 'cookie', title: { en: 'A cookie', fr: 'Un biscuit', he: 'עוגייה', uk: 'Печиво' } },
        { shows: 'glowing-star', title: { en: 'A star', fr: 'Une étoile', he: 'כוכב', uk: 'Зірка' } },
      ],
    },
    music('skipping', 'parade'),
  ],
}

export const templates: readonly Template[] = [growing, birthday, goodNight, hello, letter, scavengerHunt]

/** Those who came through this partner were promised a hunt of their own: it comes first, and is a gift. */
export function templatesFor(referredBy: string | null): readonly Template[] {
  // Takes what follows the last colon: a:b:c gives c, and a text without a colon is used whole.
  // For null the code is undefined, and identifyPartner is asked all the same.
  const code = referredBy?.split(':').at(-1)
  const isGift = identifyPartner(code) === 'Pavrin'
  if (!isGift) return templates
  // The spread makes a new object, so the constant keeps its price of 5. The filter removes the
  // original, or the hunt would be listed twice, once free and once for gems. The copy is no
  // longer identical to scavengerHunt: to tell templates apart further on, compare their uid.
  return [{ ...scavengerHunt, priceGems: 0 }, ...templates.filter((template) => template !== scavengerHunt)]
}
