/*
 * Holds the texts of the dialogs that a page shows where a phone's system would speak, and picks
 * one set by the language of the device. The English set gives the type of the others, so a
 * translation that lacks a text doesn't compile. The language is looked up at each call and
 * nothing is remembered, so a changed one counts from the next dialog on.
 */
import { deviceLocale } from '../device/locale.web'

/**
 * Within one language the texts for allowing, selecting, denying and asking every time have to
 * differ: the permission dialogs use them as keys of an object, where two equal ones would leave a
 * single button. The order of `subjects` is that of the settings page.
 */
const english = {
  questions: {
    photos: 'Allow Brisvale to access photos and videos on this device?',
    camera: 'Allow Brisvale to take pictures and record video?',
    microphone: 'Allow Brisvale to record audio?',
    notifications: 'Allow Brisvale to send you notifications?',
    location: "Allow Brisvale to access this device's location?",
  },
  allow: 'Allow',
  allowAll: 'Allow all',
  selectPhotos: 'Select photos and videos',
  deny: "Don't allow",
  askEveryTime: 'Ask every time',
  settings: 'Settings',
  subjects: {
    photos: 'photos',
    camera: 'camera',
    microphone: 'microphone',
    notifications: 'notifications',
    location: 'location',
  },
  back: 'Back to Brisvale',
}

const translations: Partial<Record<string, typeof english>> = {
  fr: {
    questions: {
      photos: 'Autoriser Brisvale à accéder aux photos et vidéos de cet appareil\u00a0?',
      camera: 'Autoriser Brisvale à prendre des photos et des vidéos\u00a0?',
      microphone: 'Autoriser Brisvale à enregistrer du son\u00a0?',
      notifications: 'Autoriser Brisvale à t’envoyer des notifications\u00a0?',
      location: 'Autoriser Brisvale à connaître la position de cet appareil\u00a0?',
    },
    allow: 'Autoriser',
    allowAll: 'Tout autoriser',
    selectPhotos: 'Choisir des photos et vidéos',
    deny: 'Ne pas autoriser',
    askEveryTime: 'Demander à chaque fois',
    settings: 'Réglages',
    subjects: {
      photos: 'photos',
      camera: 'appareil photo',
      microphone: 'micro',
      notifications: 'notifications',
      location: 'position',
    },
    back: 'Retour à Brisvale',
  },
  he: {
    questions: {
      photos: 'לאפשר ל־Brisvale גישה לתמונות ולסרטונים במכשיר הזה?',
      camera: 'לאפשר ל־Brisvale לצלם תמונות וסרטונים?',
      microphone: 'לאפשר ל־Brisvale להקליט קול?',
      notifications: 'לאפשר ל־Brisvale לשלוח לכם התראות?',
      location: 'לאפשר ל־Brisvale גישה למיקום של המכשיר הזה?',
    },
    allow: 'לאפשר',
    allowAll: 'לאפשר הכול',
    selectPhotos: 'בחירת תמונות וסרטונים',
    deny: 'לא לאפשר',
    askEveryTime: 'לשאול בכל פעם',
    settings: 'הגדרות',
    subjects: { photos: 'תמונות', camera: 'מצלמה', microphone: 'מיקרופון', notifications: 'התראות', location: 'מיקום' },
    back: 'חזרה ל־Brisvale',
  },
  uk: {
    questions: {
      photos: 'Дозволити Brisvale доступ до фото й відео на цьому пристрої?',
      camera: 'Дозволити Brisvale знімати фото й відео?',
      microphone: 'Дозволити Brisvale записувати звук?',
      notifications: 'Дозволити Brisvale надсилати тобі сповіщення?',
      location: 'Дозволити Brisvale доступ до місцезнаходження цього пристрою?',
    },
    allow: 'Дозволити',
    allowAll: 'Дозволити все',
    selectPhotos: 'Вибрати фото й відео',
    deny: 'Не дозволяти',
    askEveryTime: 'Запитувати щоразу',
    settings: 'Налаштування',
    subjects: {
      photos: 'фото',
      camera: 'камера',
      microphone: 'мікрофон',
      notifications: 'сповіщення',
      location: 'місцезнаходження',
    },
    back: 'Назад до Brisvale',
  },
}

/** What a phone's system says by itself, in the device's language: the app's own texts follow the account's. */
export const systemWords = () => translations[deviceLocale().languageCode ?? ''] ?? english
