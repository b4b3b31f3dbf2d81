/*
 * Holds the stickers that a follower can send to the owner of a Timeline, and sends them. A
 * sticker is a constant with greetings by language; showSticker picks the greeting for whoever
 * reads it, both in the list of choices and in the mailbox where received love is shown. sendLove
 * checks sender and sticker, stores a row that refers to the sticker by its id, then publishes the
 * uid of that row and pushes a notification. answerSticker hands out the animation that the
 * animationUrl of a sticker names.
 */
import { randomUUID } from 'node:crypto'
import type { IncomingMessage, ServerResponse } from 'node:http'
import { join } from 'node:path'
import { push } from '../accounts/push.ts'
import { ERROR_MESSAGE, Refusal } from '../api/refusal.ts'
import type { Context } from '../context.ts'
import type { SendLoveGraphql } from '../generated.ts'
import { type InLanguages, inLanguage } from '../languages.ts'
import { sendFile } from '../sendFile.ts'
import { now } from '../time.ts'
import { plainText } from './plainText.ts'

/** A greeting by language: its short name, its title and its text. */
type Greeting = readonly [name: string, title: string, description: string]

/**
 * The id is what loveMessages keeps and what the mailbox looks a sticker up by, so changing one
 * would alter or empty love that was already sent. The key names both the animation file and its
 * address.
 */
interface Sticker {
  id: number
  key: string
  colorCode: string
  /**
   * A title keeps its {subjectName} on the way out: showSticker does not fill it, and the mailbox
   * sends the name beside it as subjectName.
   */
  greetings: InLanguages<Greeting>
}

/** What followers can send to the parents of a child or pet they love. */
export const stickers: readonly Sticker[] = [
  {
    id: 1,
    key: 'hug',
    colorCode: '#E8DCF7',
    greetings: {
      en: ['A hug', 'A big hug for {subjectName}!', 'And one for you. You are doing wonderfully.'],
      fr: ['Un câlin', 'Un gros câlin pour {subjectName} !', 'Et un pour vous. Vous êtes formidables.'],
      he: ['חיבוק', 'חיבוק גדול בשביל {subjectName}!', 'ואחד גם לכם. אתם נפלאים.'],
      uk: ['Обійми', '{subjectName}, лови міцні обійми!', 'І для вас також. Ви чудово справляєтесь.'],
    },
  },
  {
    id: 2,
    key: 'kiss',
    colorCode: '#FBDDE2',
    greetings: {
      en: ['A kiss', 'A kiss for {subjectName}', 'Please put it right on the nose.'],
      fr: ['Un bisou', 'Un bisou pour {subjectName}', 'À poser juste sur le nez, s’il vous plaît.'],
      he: ['נשיקה', 'נשיקה בשביל {subjectName}', 'ישר על קצה האף, בבקשה.'],
      uk: ['Поцілунок', '{subjectName}, лови поцілунок', 'Будь ласка, просто в носик.'],
    },
  },
  {
    id: 3,
    key: 'heartbeat',
    colorCode: '#FFE3D3',
    greetings: {
      en: ['Thinking of you', 'My heart beats for {subjectName}', 'I can’t wait to see you all again.'],
      fr: ['Je pense à vous', 'Mon cœur bat pour {subjectName}', 'J’ai hâte de vous revoir.'],
      he: ['חושבים עליכם', 'הלב שלי פועם בשביל {subjectName}', 'מחכים כבר לראות את כולכם.'],
      uk: ['Думаю про вас', '{subjectName} завжди в моєму серці', 'Не можу дочекатися нашої зустрічі.'],
    },
  },
  {
    id: 4,
    key: 'flowers',
    colorCode: '#DDEFE3',
    greetings: {
      en: ['Flowers', 'Flowers for {subjectName}’s family', 'For all that nobody sees you do.'],
      fr: [
        'Des fleurs',
        'Des fleurs pour {subjectName} et sa famille',
        'Pour tout ce que vous faites sans que personne ne le voie.',
      ],
      he: ['פרחים', 'פרחים למשפחה של {subjectName}', 'על כל מה שאף אחד לא רואה.'],
      uk: ['Квіти', 'Квіти для родини, де росте {subjectName}', 'За все, чого ніхто не бачить.'],
    },
  },
  {
    id: 5,
    key: 'star',
    colorCode: '#FFF0C9',
    greetings: {
      en: ['A star', '{subjectName} is a star', 'Every new picture makes my day.'],
      fr: ['Une étoile', '{subjectName} est une étoile', 'Chaque nouvelle photo illumine ma journée.'],
      he: ['כוכב', 'כוכב נולד: {subjectName}', 'כל תמונה חדשה עושה לי את היום.'],
      uk: ['Зірка', '{subjectName} — справжня зірка', 'Кожне нове фото прикрашає мій день.'],
    },
  },
  {
    id: 6,
    key: 'goodNight',
    colorCode: '#D9DFF5',
    greetings: {
      en: ['Good night', 'Good night, {subjectName}', 'May everybody sleep through, just this once.'],
      fr: ['Bonne nuit', 'Bonne nuit, {subjectName}', 'Que tout le monde dorme d’une traite, pour une fois.'],
      he: ['לילה טוב', 'לילה טוב, {subjectName}', 'שכולם יישנו לילה שלם, ולו פעם אחת.'],
      uk: ['На добраніч', 'На добраніч, {subjectName}', 'Хай усі проспять до ранку, хоч раз.'],
    },
  },
]

/** A sticker as the API sends it, in the language of the one who asks. */
export const showSticker =
  ({ origin, user }: Pick<Context, 'origin' | 'user'>) =>
  ({ id, key, colorCode, greetings }: Sticker) => {
    // The language is that of the reader, not of the sender: an owner with lang 'fr' finds sticker
    // 2 in the mailbox as 'Un bisou', whatever the sender saw.
    const [name, title, description] = inLanguage(greetings, user.lang)
    return { id, colorCode, name, title, description, animationUrl: `${origin}/love/${key}.json` }
  }

export function answerSticker(request: IncomingMessage, response: ServerResponse, name: string) {
  // The requested name is compared and never becomes part of a path; the path below is built from
  // the key of the sticker found. So 'hug.json' is answered, while 'hug' and '../hug.json' get a
  // 404.
  const sticker = stickers.find(({ key }) => name === `${key}.json`)
  if (!sticker) return response.writeHead(404).end()
  const file = join(import.meta.dirname, `../catalogue/loveStickers/${sticker.key}.json`)
  // Caches may keep an animation for an hour, so a changed file under the same key can take that
  // long to show.
  return sendFile(request, response, file, 'public, max-age=3600')
}

/** Goes to the owner of a Timeline that the sender follows. */
export function sendLove({ db, events, user }: Context, { accountUid, animationId, subjectName }: SendLoveGraphql) {
  // Finds a user of that account who has a Timeline to which the sender accepted an invitation.
  // Following two Timelines of the same owner matches twice with equal values, so it does not
  // matter which row is read.
  const owner = db.get`
    SELECT users.uid, users.lang FROM users JOIN subjects ON subjects.userUid = users.uid JOIN invitees USING (timelineUid)
    WHERE accountUid = ${accountUid} AND invitees.userUid = ${user.uid} AND confirmedAt IS NOT NULL`
  if (!owner) throw new Refusal(ERROR_MESSAGE.FORBIDDEN_RESOURCE)
  // An unknown id has to stop here: stored, it would be an entry in the mailbox without title,
  // text or animation.
  if (!stickers.some(({ id }) => id === animationId)) throw new Refusal('There is no such sticker')
  const uid = randomUUID()
  // The values go in by position, so their order has to be that of the columns of the table.
  db.run`INSERT INTO loveMessages VALUES (${uid}, ${owner.uid}, ${user.uid}, ${animationId}, ${subjectName}, ${now()})`
  // Just the uid is published, and the subscription of the mailbox reads the entry by it. The row
  // therefore has to be stored before.
  events.publish(owner.uid, 'mailed', uid)
  push({ db, events }, owner.uid, {
    title: subjectName,
    body: plainText(owner.lang, 'sendLoveActivityText', { publisherNickname: user.nickname }),
    data: { navigateTo: 'accountActivity' },
  })
  return true
}
