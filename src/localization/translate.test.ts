/*
 * Checks which text a key yields in a language, and which language a device gets. The first table
 * loads its own resources into the library that `t` reads, then compares the finished text, with
 * variant, fallback and filled values together. The second stores a language, a list and a user
 * before it asks for the choice. Both work on shared state, so each case sets what it depends on.
 */
import { expect, test } from 'vitest'
import { StateHelper } from '@/store'
import { chooseLanguage } from './chooseLanguage'
import { english } from './english'
import { saveLanguageToStorage, saveListLanguagesToStorage } from './languagesStorage'
import { initI18n, type TextKey, type TextOptions, t } from './translate'

/**
 * The gaps matter: French has no `yearCount` and an empty `filterTitle`, so both have to come from
 * English, and German has no entry at all.
 */
const resources = {
  en: { translation: english },
  he: {
    translation: {
      dayCount: 'יום',
      dayCount_dual: 'יומיים',
      dayCount_plural: '{{ count }} ימים',
      manageProfileHeaderText: '{{babyName}} וציר הזמן',
    },
  },
  uk: { translation: { dayCount: '{{ count }} день', dayCount_plural: '{{ count }} днів', timeDiff_now: 'щойно' } },
  fr: {
    translation: {
      dayCount: '{{ count }} jour',
      dayCount_plural: '{{ count }} jours',
      miniMenu: { filterTitle: '' },
      manageProfileHeaderText: 'La Timeline de {{babyName}}',
      activityAddedType8: 'Le code {{ code }} de **{{ subjectName }}**',
    },
  },
}

// Counts follow the language whose text is found, not the one asked for: French has "0 jour", but
// its missing `yearCount` comes out as "0 years".
test.each<[language: string, key: TextKey, values: TextOptions, text: string]>([
  ['en', 'dayCount', { count: 0 }, '0 days'],
  ['en', 'dayCount', { count: 1 }, '1 day'],
  ['en', 'dayCount', { count: 2 }, '2 days'],
  ['en', 'dayCount', { count: -1 }, '-1 day'],
  ['fr', 'dayCount', { count: -2 }, '-2 jours'],
  ['fr', 'dayCount', { count: 0 }, '0 jour'],
  ['fr', 'dayCount', { count: 2 }, '2 jours'],
  ['he', 'dayCount', { count: 0 }, 'יום'],
  ['he', 'dayCount', { count: 1 }, 'יום'],
  ['he', 'dayCount', { count: 2 }, 'יומיים'],
  ['he', 'dayCount', { count: 5 }, '5 ימים'],
  ['uk', 'dayCount', { count: 1 }, '1 день'],
  ['uk', 'dayCount', { count: 21 }, '21 днів'],
  // A plural that has no number of its own, and a context that has no plural.
  ['en', 'updateFromStudioToastText', { count: 1 }, 'Media is being added to Timeline'],
  ['en', 'timeDiff', { context: 'minutes', count: 5 }, '5Min'],
  ['uk', 'timeDiff', { context: 'now' }, 'щойно'],
  ['en', 'multiTimelineModalTitle', { context: 'single' }, 'Add to Timeline'],
  ['en', 'multiTimelineModalTitle', { context: 'unheard of' as never }, 'Add to multiple Timelines'],
  ['en', 'miniMenu.changePublicityTitle', { context: 0 }, 'Make private'],
  ['en', 'uploadManager.albumCount', { count: 3 }, '3 items'],
  // What a language lacks, or has left empty, is shown in English, by the English rule for plurals.
  ['fr', 'yearCount', { count: 0 }, '0 years'],
  ['fr', 'miniMenu.filterTitle', {}, 'Filter'],
  ['de', 'today', {}, 'Today'],
  ['en', 'no such text' as TextKey, {}, 'no such text'],
  // French elides before a vowel, in its own texts only, and leaves alone what people wrote.
  ['fr', 'manageProfileHeaderText', { babyName: 'Emma' }, 'La Timeline d’Emma'],
  ['fr', 'manageProfileHeaderText', { babyName: 'élodie' }, 'La Timeline d’élodie'],
  ['fr', 'manageProfileHeaderText', { babyName: 'Noé de Arles' }, 'La Timeline de Noé de Arles'],
  ['fr', 'activityAddedType8', { code: 'A', subjectName: '\u2068Œdipe\u2069' }, 'Le code A d’**\u2068Œdipe\u2069**'],
  ['fr', 'photobook.price', { currency: '', price: 9.5 }, 'From 9,5'],
  // A Hebrew sentence runs from right to left, whatever name it begins with.
  ['he', 'manageProfileHeaderText', { babyName: 'Emma' }, '\u200fEmma וציר הזמן'],
  ['he', 'manageProfileHeaderText', { babyName: 'אמה' }, 'אמה וציר הזמן'],
  ['en', 'photobook.price', { currency: '$', price: '<b>{{ count }}</b>' }, 'From $<b>{{ count }}</b>'],
])('in %s, %s with %j reads "%s"', (language, key, values, text) => {
  initI18n(resources, language)
  expect(t(key, values).replaceAll('\u00a0', ' ')).toBe(text)
})

// Codes need not match literally: "iw" is the older code of Hebrew, and "es" finds "es-419". With
// a user set, the stored "en" wins over the device's "he", though that is offered.
test.each([
  { device: 'ru', chosen: 'uk' },
  { device: 'iw', chosen: 'he' },
  { device: 'es', chosen: 'es-419' },
  { device: 'fr', chosen: 'fr' },
  { device: 'de', chosen: 'en' },
  { device: null, chosen: 'en' },
  { device: 'he', chosen: 'he' },
  { device: 'he', userId: 'mother', chosen: 'en' },
])('a device in $device shows $chosen to $userId', ({ device, userId = '', chosen }) => {
  // As long as no storage is open, saving changes just the store in memory, which is also where
  // the current language and the list are read from.
  saveLanguageToStorage('en')
  saveListLanguagesToStorage(['en', 'he', 'uk', 'fr', 'es-419'])
  // Written even when empty, so that no user stays behind from another row.
  StateHelper.setIn(['userId'], userId)
  expect(chooseLanguage(device)).toBe(chosen)
})
