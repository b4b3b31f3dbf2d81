/*
 * Finds the owners of Timelines who have been idle for as long as their setting allows, and pushes
 * a reminder in their language. A reminder is stored as if it were activity, so the wait starts
 * again after it. startNotices calls this about once in each minute of a day as the settings
 * measure it, and most of the work of deciding lies in the query.
 */
import type { PushNotificationSettings } from '../../src/store/types/account.ts'
import { push } from '../accounts/push.ts'
import type { Service } from '../context.ts'
import { inLanguage } from '../languages.ts'

/** After how many days without anything new somebody wants to hear from the service. */
const days: Record<string, number> = { daily: 1, twiceAWeek: 3, onceAWeek: 7 } satisfies Record<
  Exclude<PushNotificationSettings['upload_reminders'], 'off'>,
  number
>

const texts = {
  en: {
    title: 'A moment worth keeping?',
    body: 'A photo or a few words are enough. One day you will be so glad to have them.',
  },
  fr: {
    title: 'Un moment à garder ?',
    body: 'Une photo ou quelques mots suffisent. Un jour, ça te fera chaud au cœur de les retrouver.',
  },
  he: { title: 'יש רגע ששווה לשמור?', body: 'מספיקות תמונה אחת או כמה מילים. יום אחד תשמחו כל כך שהן כאן.' },
  uk: {
    title: 'Є мить, яку варто зберегти?',
    body: 'Досить одного фото чи кількох слів. Колись ти так зрадієш, що вони є.',
  },
}

/** Reminds those who have a Timeline and have added nothing for a while, and again after as long. */
export function remindOwners(service: Pick<Service, 'db' | 'events' | 'settings'>, time = Date.now()) {
  const { db, settings } = service
  // In SQLite, max() of several values is NULL as soon as one of them is, hence the empty strings,
  // which sort before any moment. The date of the subjects needs none, as the last condition lets
  // in just those who have one. Birthday posts do not count as something added.
  const owners = db.all`
    SELECT uid, lang, upload_reminders, max(
      (SELECT max(createdAt) FROM subjects WHERE userUid = users.uid),
      coalesce((SELECT max(createdAt) FROM posts WHERE userUid = users.uid AND type <> 'birthday'), ''),
      coalesce((SELECT max(createdAt) FROM albumItems WHERE userUid = users.uid), ''),
      coalesce((SELECT remindedAt FROM reminders WHERE userUid = users.uid), '')) AS latest
    FROM users WHERE upload_reminders <> 'off' AND uid IN (SELECT userUid FROM subjects)`
  for (const { uid, lang, upload_reminders, latest } of owners) {
    // With 'twiceAWeek' and daySeconds at 86400, nothing is sent until 3 * 86400 * 1000 =
    // 259,200,000 ms have passed since the latest moment.
    if (time - Date.parse(latest) < (days[upload_reminders] ?? 7) * settings.daySeconds * 1000) continue
    // Stored before the push, so that a push that throws is not tried again at the next round.
    db.run`INSERT OR REPLACE INTO reminders VALUES (${uid}, ${new Date(time).toISOString()})`
    push(service, uid, { ...inLanguage(texts, lang), data: { navigateTo: 'ownTimeline' } })
  }
}
