/*
 * Writes to the owner of a Timeline when its archive is ready or could not be packed. mailExport
 * and mailFailedExport both go through mail, which picks the owner's language, fills in the name
 * and adds the links. The archive must be recorded in timelineExports before mailExport is called,
 * as its key is read from there.
 */
import { fillText } from '../../src/localization/findText.ts'
import { greeting } from '../accounts/texts.ts'
import type { Service } from '../context.ts'
import type { Row } from '../data/database.ts'
import { type InLanguages, spoken } from '../languages.ts'
import { now } from '../time.ts'

type Means = Pick<Service, 'db' | 'storage' | 'sendMail'>

const texts: InLanguages<Record<'subject' | 'ready' | 'keep' | 'failed', string>> = {
  en: {
    subject: '{{name}}’s Timeline',
    ready: 'Everything on {{name}}’s Timeline is ready to be downloaded:',
    keep: 'Save the file before you delete the Timeline or your account: the link ends with them.',
    failed:
      '{{name}}’s Timeline could not be packed. Everything on it is still there: please ask for the download once more in the app.',
  },
  fr: {
    subject: 'La Timeline de {{name}}',
    ready: 'Tous les souvenirs de la Timeline de {{name}} sont prêts à être téléchargés\u00a0:',
    keep: 'Enregistre le fichier avant de supprimer la Timeline ou ton compte\u00a0: ensuite, le lien ne fonctionnera plus.',
    failed:
      'L’archive de la Timeline de {{name}} n’a pas pu être préparée. Tous les souvenirs sont toujours là\u00a0: refais une demande de téléchargement dans l’application.',
  },
  he: {
    subject: 'ציר הזמן של {{name}}',
    ready: 'כל מה שבציר הזמן של {{name}} מוכן להורדה:',
    keep: 'שמרו את הקובץ לפני שתמחקו את ציר הזמן או את החשבון: אחרי המחיקה הקישור לא יעבוד.',
    failed: 'לא הצלחנו להכין להורדה את ציר הזמן של {{name}}. כל התכנים עדיין שם: בקשו את ההורדה שוב באפליקציה.',
  },
  uk: {
    subject: 'Стрічка «{{name}}»',
    ready: 'Усі спогади зі Стрічки «{{name}}» готові до завантаження:',
    keep: 'Збережи файл, перш ніж видаляти Стрічку чи акаунт: після цього посилання не працюватиме.',
    failed:
      'Не вдалося підготувати архів Стрічки «{{name}}». Усі спогади на місці: замов завантаження в застосунку ще раз.',
  },
}

/**
 * One row for both: the columns of the user, with the name of the subject as name. So owner.name
 * below is the child's, not the parent's.
 */
const ownerOf = ({ db }: Means, timelineUid: string) =>
  db.get`
    SELECT users.*, subjects.name FROM subjects JOIN users ON users.uid = userUid
    WHERE timelineUid = ${timelineUid}` as Row

function mail(means: Means, timelineUid: string, text: 'ready' | 'failed', links: string[]) {
  const owner = ownerOf(means, timelineUid)
  const code = spoken(texts, owner.lang)
  const words = texts[code]
  // Puts the name in place of {{name}}: for Mia the English subject becomes Mia’s Timeline.
  const named = (sentence: string) => fillText({ text: sentence, code, language: code }, { name: owner.name })
  // The line break after the greeting and the one that join adds make an empty line between them.
  // The same happens before the advice to keep the file.
  const lines = [`${greeting(owner)}\n`, named(words[text]), ...links]
  if (links.length) lines.push(`\n${words.keep}`)
  means.sendMail({ to: owner.email, subject: named(words.subject), text: lines.join('\n'), links })
}

/** Tells the owner of a Timeline where to find what was packed last. */
export function mailExport(means: Means, origin: string, timelineUid: string) {
  const { db, storage } = means
  const { key } = db.get`SELECT key FROM timelineExports WHERE timelineUid = ${timelineUid}` as Row
  // The time is noted before the mail is handed over, so it says when sending began, not that the
  // mail arrived.
  db.run`UPDATE timelineExports SET sentAt = ${now()} WHERE timelineUid = ${timelineUid}`
  mail(means, timelineUid, 'ready', [storage.address(origin, key)])
}

/**
 * With no links, mail also leaves out the advice to save the file, which would make no sense here.
 */
export const mailFailedExport = (means: Means, timelineUid: string) => mail(means, timelineUid, 'failed', [])
