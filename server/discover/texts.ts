import { inLanguage } from '../languages.ts'
import type { products } from './products.ts'
import english from './texts/en.json' with { type: 'json' }
import french from './texts/fr.json' with { type: 'json' }
import hebrew from './texts/he.json' with { type: 'json' }
import ukrainian from './texts/uk.json' with { type: 'json' }
import type { infoTips } from './tips.ts'

interface Texts {
  /** The title and the description can name the child or pet as "{subjectName}". */
  products: Record<(typeof products)[number]['key'], { title: string; description: string; button: string }>
  tips: Record<(typeof infoTips)[number]['key'], { title: string; text: string }>
}

const languages = { en: english, fr: french, he: hebrew, uk: ukrainian } satisfies Record<string, Texts>

/** What products and tips say. */
export const textsIn = (language: string): Texts => inLanguage(languages, language)
