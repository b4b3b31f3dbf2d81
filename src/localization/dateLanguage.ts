/*
 * Registers the dayjs locales of the app's languages and switches dayjs whenever the language
 * changes.
 */
import dayjs from 'dayjs'
import 'dayjs/locale/de'
import 'dayjs/locale/en-gb'
import 'dayjs/locale/es'
import french from 'dayjs/locale/fr'
import 'dayjs/locale/he'
import 'dayjs/locale/pt-br'
import 'dayjs/locale/uk'
import 'dayjs/locale/zh-cn'
import { followLanguage } from './translate'

// The first of a month is "1er".
const formats = { ...french.formats, LL: 'Do MMMM YYYY', LLL: 'Do MMMM YYYY HH:mm' }
// With true, the changed French replaces the registered one without becoming the current locale.
dayjs.locale({ ...french, formats }, undefined, true)

/**
 * The rest match once in lower case, as "pt-BR" does.
 */
const codes: Record<string, string> = { 'es-419': 'es' }

followLanguage((language) => dayjs.locale(codes[language] ?? language.toLowerCase()))
