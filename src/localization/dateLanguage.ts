import dayjs from 'dayjs'
import 'dayjs/locale/de'
import 'dayjs/locale/en-gb'
import 'dayjs/locale/es'
import 'dayjs/locale/fr'
import 'dayjs/locale/he'
import 'dayjs/locale/pt-br'
import 'dayjs/locale/uk'
import 'dayjs/locale/zh-cn'
import { followLanguage } from './translate'

const codes: Record<string, string> = { 'es-419': 'es' }

followLanguage((language) => dayjs.locale(codes[language] ?? language.toLowerCase()))
