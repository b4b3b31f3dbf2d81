import type { InLanguages } from '../../languages.ts'

export type Texts = InLanguages<string>

/** How long a text may be, and how it is typed. The app checks the same. */
export interface TextRules {
  isRequired: boolean
  min?: number
  max?: number
  keyboardType?: 'numeric'
  multiLines?: boolean
}

interface Common {
  /** The name under which the app sends what was entered. */
  key: string
  label: Texts
}

export type Field = Common &
  (
    | { type: 'text'; rules: TextRules; hint?: Texts; review?: Texts }
    | { type: 'photo'; orientation: 'portrait' | 'landscape' }
    | { type: 'photo_picker'; options: readonly Drawing[] }
    | { type: 'color'; colors: readonly string[] }
    | { type: 'audio_picker'; tracks: readonly Track[]; review: Texts }
  )

/** A thing that can be chosen, by the name of its drawing. */
export interface Drawing {
  shows: string
  title: Texts
}

export const tracks = {
  lullaby: { en: 'Music box', fr: 'Boîte à musique', he: 'תיבת נגינה', uk: 'Музична скринька' },
  meadow: { en: 'Sunday morning', fr: 'Dimanche matin', he: 'בוקר של שבת', uk: 'Недільний ранок' },
  skipping: { en: 'Barefoot', fr: 'Pieds nus', he: 'יחפים', uk: 'Босоніж' },
  parade: { en: 'Little parade', fr: 'Petite parade', he: 'תהלוכה קטנה', uk: 'Маленький парад' },
} satisfies Record<string, Texts>

/** One of the pieces of music that are composed for the films. */
export type Track = keyof typeof tracks

/** The name of the film, which stands above it and on its first picture. */
export const title: Field = {
  key: 'video_title',
  type: 'text',
  rules: { isRequired: true, max: 28 },
  label: { en: 'Name your video', fr: 'Nomme ta vidéo', he: 'תנו שם לסרטון', uk: 'Назви своє відео' },
  hint: { en: 'Our little sunshine', fr: 'Notre petit soleil', he: 'השמש הקטנה שלנו', uk: 'Наше сонечко' },
  review: { en: 'Your video is called', fr: 'Ta vidéo s’appelle', he: 'לסרטון קוראים', uk: 'Твоє відео зветься' },
}

export const childName: Field = {
  key: 'name',
  type: 'text',
  rules: { isRequired: true, min: 1, max: 16 },
  label: {
    en: 'Your little one’s name',
    fr: 'Le prénom de ton bout de chou',
    he: 'השם שיופיע בסרטון',
    uk: 'Ім’я малюка',
  },
  review: { en: 'Starring', fr: 'Avec', he: 'בתפקיד הראשי', uk: 'У головній ролі' },
}

export const message = (rules: Partial<TextRules> = {}): Field => ({
  key: 'message',
  type: 'text',
  rules: { isRequired: false, max: 160, multiLines: true, ...rules },
  label: {
    en: 'Write a personal message',
    fr: 'Écris un message personnel',
    he: 'כתבו מסר אישי',
    uk: 'Напиши особисте послання',
  },
  hint: {
    en: 'What you would whisper in their ear',
    fr: 'Ce que tu lui dirais à l’oreille',
    he: 'מה שהייתם לוחשים באוזן',
    uk: 'Те, що хочеться прошепотіти на вушко',
  },
  review: { en: 'Your message', fr: 'Ton message', he: 'המסר שלכם', uk: 'Твоє послання' },
})

export const photo = (key: string, label: Texts, orientation: 'portrait' | 'landscape' = 'portrait'): Field => ({
  key,
  type: 'photo',
  label,
  orientation,
})

export const music = (...choice: [Track, ...Track[]]): Field => ({
  key: 'soundtrack',
  type: 'audio_picker',
  tracks: choice,
  label: { en: 'Choose the music', fr: 'Choisis la musique', he: 'בחרו מוזיקה', uk: 'Вибери музику' },
  review: { en: 'The music', fr: 'La musique', he: 'המוזיקה', uk: 'Музика' },
})

export const colour = (label: Texts, ...colors: [string, ...string[]]): Field => ({
  key: 'colour',
  type: 'color',
  label,
  colors,
})
