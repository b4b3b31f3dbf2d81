import dayjs from 'dayjs'
import 'dayjs/locale/de'
import 'dayjs/locale/en-gb'
import 'dayjs/locale/es'
import 'dayjs/locale/fr'
import 'dayjs/locale/he'
import 'dayjs/locale/pt-br'
import 'dayjs/locale/uk'
import 'dayjs/locale/zh-cn'

const codes: Record<string, string> = { 'es-419': 'es' }

/** Dates are written in this language from now on. */
export const writeDatesIn = (language: string) => dayjs.locale(codes[language] ?? language.toLowerCase())
