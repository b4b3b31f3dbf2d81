/** The notification that follows a finished film. */
export const filmIsReady = {
  en: { title: 'Your video is ready', body: 'Come and see. You may want a tissue.' },
  fr: { title: 'Ta vidéo est prête', body: 'Viens la voir. Prévois peut-être un mouchoir.' },
  he: { title: 'הסרטון שלכם מוכן', body: 'בואו לראות. אולי כדאי להכין טישו.' },
  uk: { title: 'Твоє відео готове', body: 'Заходь подивитися. Може знадобитися хустинка.' },
}
