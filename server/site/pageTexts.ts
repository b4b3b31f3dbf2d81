/*
 * Holds the words of the web site's four pages in English, French, Hebrew and Ukrainian, as data
 * that is put together once when the module loads. Each language has a pair of sentences that its
 * pages share: the first one also ends the FAQ, and both joined by `noTerms` are the whole text of
 * the terms and of the privacy policy. `sitePages` is keyed by language and then by path, so the
 * French mission is at `sitePages.fr['/about/']`.
 */
import type { InLanguages } from '../languages.ts'

/**
 * `sendPage` writes both fields into the HTML as they stand and makes each entry of `text` a
 * paragraph. Entries may therefore hold markup, as the questions of the FAQ do, and a literal
 * angle bracket has to be written as an entity. The title also goes into the head of the page,
 * where markup would show as text.
 */
interface Words {
  title: string
  text: string[]
}

/** What the app opens on the service's web site, by path. Most of their words belong to whoever runs a service. */
export type SitePages = Record<'/about/' | '/FAQ/' | '/terms/' | '/privacy/', Words>

/**
 * The shape of this object is the type that `noTerms` accepts. A sentence added here and used
 * there has to be added to the other three languages too, or their calls no longer compile.
 */
const english = {
  forTrying: 'This is a server for trying out and building Brisvale.',
  noTerms: 'It has no terms of its own, and what you store on it stays on the machine it runs on.',
}
const french = {
  forTrying: 'Ce serveur sert à essayer et à développer Brisvale.',
  noTerms: 'Il n’a pas de conditions à lui, et ce que tu y enregistres reste sur la machine qui le fait tourner.',
}
/**
 * Written in reading order like the others. `sendPage` sets the direction of the page for `he`,
 * and the browser then places the Latin name within the sentence.
 */
const hebrew = {
  forTrying: 'השרת הזה נועד להתנסות ב־Brisvale ולפתח אותה.',
  noTerms: 'אין לו תנאים משלו, ומה שאתם שומרים בו נשאר במחשב שעליו הוא פועל.',
}
const ukrainian = {
  forTrying: 'Цей сервер потрібен, щоб пробувати й розвивати Brisvale.',
  noTerms: 'Власних умов він не має, а те, що ти на ньому зберігаєш, лишається на комп’ютері, де він працює.',
}

/**
 * Joins the two sentences with a space into a single paragraph, and returns it as a list because
 * `text` is one. Inside the function `noTerms` means the sentence, not the function itself.
 */
const noTerms = ({ forTrying, noTerms }: typeof english) => [`${forTrying} ${noTerms}`]

export const sitePages: InLanguages<SitePages> = {
  en: {
    '/about/': {
      title: 'Our mission',
      text: [
        'A child is small once. Brisvale keeps those years for the family that lives them: the pictures, the first words, ' +
          'the tooth that came out at breakfast. Nobody else sees them.',
        'Three things matter to us. What you save is there. What you delete is gone. And those you love are never ' +
          'more than a tap away.',
      ],
    },
    '/FAQ/': {
      title: 'FAQS & Help',
      text: [
        '<b>Who can see a Timeline?</b><br />You, and the people you have invited to it. You can take an invitation back ' +
          'at any time.',
        '<b>How do I take everything home?</b><br />“Bulk download” in your account sends you a link to all that is on a ' +
          'Timeline, each file as it was uploaded.',
        '<b>How do I leave?</b><br />“Delete account” removes the account, your Timelines and everything on them, at once ' +
          'and for good.',
        `${english.forTrying} Nobody answers questions here: ask whoever runs it.`,
      ],
    },
    '/terms/': { title: 'Terms of Service', text: noTerms(english) },
    '/privacy/': { title: 'Privacy Policy', text: noTerms(english) },
  },
  fr: {
    '/about/': {
      title: 'Notre mission',
      text: [
        'On n’est petit qu’une fois. Brisvale garde ces années pour la famille qui les vit\u00a0: les photos, les premiers mots, la dent tombée au petit-déjeuner. Personne d’autre ne les voit.',
        'Trois choses comptent pour nous. Ce que tu enregistres reste là. Ce que tu supprimes disparaît. Et ceux que tu aimes ne sont jamais à plus d’un geste de toi.',
      ],
    },
    '/FAQ/': {
      title: 'FAQ et aide',
      text: [
        '<b>Qui peut voir une Timeline\u00a0?</b><br />Toi, et les personnes que tu y invites. Tu peux retirer une invitation à tout moment.',
        '<b>Comment récupérer tous mes souvenirs\u00a0?</b><br />Dans ton compte, «\u00a0Tout télécharger\u00a0» t’envoie un lien vers tout ce que contient une Timeline, chaque fichier tel qu’il a été ajouté.',
        '<b>Comment partir\u00a0?</b><br />«\u00a0Supprimer le compte\u00a0» efface le compte, tes Timelines et tout leur contenu, tout de suite et pour toujours.',
        `${french.forTrying} Ici, personne ne répond aux questions\u00a0: adresse-toi à qui s’en occupe.`,
      ],
    },
    '/terms/': { title: 'Conditions d’utilisation', text: noTerms(french) },
    '/privacy/': { title: 'Politique de confidentialité', text: noTerms(french) },
  },
  he: {
    '/about/': {
      title: 'הייעוד שלנו',
      text: [
        'קטנים רק פעם אחת. Brisvale שומרת את השנים האלה למשפחה שחיה אותן: את התמונות, את המילים הראשונות, את השן שנפלה בארוחת הבוקר. אף אחד אחר לא רואה אותן.',
        'שלושה דברים חשובים לנו. מה ששמרתם נמצא. מה שמחקתם נעלם. ומי שאתם אוהבים תמיד במרחק נגיעה.',
      ],
    },
    '/FAQ/': {
      title: 'שאלות נפוצות ועזרה',
      text: [
        '<b>מי יכול לראות ציר זמן?</b><br />אתם, ומי שהזמנתם אליו. אפשר לבטל הזמנה בכל רגע.',
        '<b>איך לוקחים הכול הביתה?</b><br />״הורדת הכול״ בחשבון שלכם שולחת קישור לכל מה שיש בציר זמן, כל קובץ בדיוק כמו שהועלה.',
        '<b>איך עוזבים?</b><br />״מחיקת החשבון״ מוחקת את החשבון, את צירי הזמן שלכם ואת כל מה שבהם, מיד ולתמיד.',
        `${hebrew.forTrying} אין כאן מי שעונה על שאלות: פנו למי שמפעיל אותו.`,
      ],
    },
    '/terms/': { title: 'תנאי השימוש', text: noTerms(hebrew) },
    '/privacy/': { title: 'מדיניות הפרטיות', text: noTerms(hebrew) },
  },
  uk: {
    '/about/': {
      title: 'Наша місія',
      text: [
        'Маленькими бувають лише раз. Brisvale береже ці роки для родини, яка ними живе: фото, перші слова, зуб, що випав за сніданком. Більше ніхто цього не бачить.',
        'Для нас важливі три речі. Те, що зберігаєш, завжди тут. Того, що видаляєш, більше немає. А ті, кого любиш, завжди поруч, на відстані дотику.',
      ],
    },
    '/FAQ/': {
      title: 'Питання й допомога',
      text: [
        '<b>Хто бачить Стрічку?</b><br />Ти і ті, кого ти запрошуєш. Запрошення можна скасувати будь-коли.',
        '<b>Як забрати все додому?</b><br />«Завантажити все» у твоєму акаунті надішле посилання на все, що є у Стрічці: кожен файл таким, яким його додано.',
        '<b>Як піти?</b><br />«Видалити акаунт» прибирає акаунт, твої Стрічки й усе, що в них, одразу й назавжди.',
        `${ukrainian.forTrying} Тут ніхто не відповідає на запитання: звернися до того, хто його тримає.`,
      ],
    },
    '/terms/': { title: 'Умови користування', text: noTerms(ukrainian) },
    '/privacy/': { title: 'Політика конфіденційності', text: noTerms(ukrainian) },
  },
}
