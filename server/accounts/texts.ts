import type { Row } from '../data/database.ts'
import { type InLanguages, inLanguage } from '../languages.ts'

/** The subjects and words of the mails that prove whose address it is. */
export const mailTexts: InLanguages<
  Record<'confirm' | 'reset' | 'code', [subject: string, request: string]> & { hello: string }
> = {
  en: {
    hello: 'Hello {name},',
    confirm: ['Confirm your email', 'Please confirm your email address:'],
    reset: ['Reset your password', 'Choose a new password here, within an hour:'],
    code: ['Your validation code', 'Your validation code is {code}'],
  },
  fr: {
    hello: 'Bonjour {name},',
    confirm: ['Confirme ton adresse e-mail', 'Confirme ton adresse e-mail ici\u00a0:'],
    reset: ['Ton nouveau mot de passe', 'Choisis un nouveau mot de passe ici, dans l’heure qui vient\u00a0:'],
    code: ['Ton code de validation', 'Ton code de validation\u00a0: {code}'],
  },
  he: {
    hello: 'היי {name},',
    confirm: ['אימות כתובת האימייל', 'אמתו כאן את כתובת האימייל שלכם:'],
    reset: ['בחירת סיסמה חדשה', 'בחרו כאן סיסמה חדשה, בתוך שעה:'],
    code: ['קוד האימות שלכם', 'קוד האימות שלכם: {code}'],
  },
  uk: {
    hello: 'Привіт, {name}!',
    confirm: ['Підтвердь свій email', 'Підтвердь свою електронну адресу тут:'],
    reset: ['Твій новий пароль', 'Придумай новий пароль тут, протягом години:'],
    code: ['Твій код підтвердження', 'Твій код підтвердження: {code}'],
  },
}

/** How every mail to somebody begins. */
export const greeting = ({ nickname, lang }: Row) => inLanguage(mailTexts, lang).hello.replace('{name}', () => nickname)
