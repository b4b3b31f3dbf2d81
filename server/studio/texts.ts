/** The notification that follows a finished film. */
export const filmIsReady = {
  en: { title: 'Your video is ready', body: 'Come and see. You may want a tissue.' },
  fr: { title: 'Ta vidéo est prête', body: 'Viens la voir. Prévois peut-être un mouchoir.' },
  he: { title: 'הסרטון שלכם מוכן', body: 'בואו לראות. אולי כדאי להכין טישו.' },
  uk: { title: 'Твоє відео готове', body: 'Заходь подивитися. Може знадобитися хустинка.' },
}

/** The notification of a film that nobody has ordered. */
export const surpriseIsReady = {
  en: { title: 'A surprise for you', body: 'We made a little film of your photos. It is waiting in the Studio.' },
  fr: { title: 'Une surprise pour toi', body: 'Nous avons fait un petit film avec tes photos. Il t’attend au Studio.' },
  he: { title: 'הפתעה בשבילכם', body: 'הכנו סרטון קטן מהתמונות שלכם. הוא מחכה בסטודיו.' },
  uk: { title: 'Сюрприз для тебе', body: 'Ми зробили маленьке відео з твоїх фото. Воно чекає у Студії.' },
}
