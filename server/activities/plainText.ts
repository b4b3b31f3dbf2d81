import { fillText, findText } from '../../src/localization/findText.ts'
import type { TextKey } from '../../src/localization/translate.ts'
import { texts } from '../site/translations/index.ts'

/** What stands out in a text, and the time at its end. */
const marks = /\s*(~~.*?~~|<regular>.*?<\/regular>)|\*\*|_|<\/?\w+>/g

/**
 * A text of the app as a notification shows it: plain, and without the time. Names are isolated, so that in Hebrew a
 * Latin one does not draw what follows to its own side.
 */
export function plainText(language: string, key: TextKey, values: Record<string, unknown>, count?: number) {
  const isolated = Object.entries(values).map(([name, value]) => [
    name,
    typeof value === 'string' ? `\u2068${value}\u2069` : value,
  ])
  const found = findText((code) => texts[code], language, key, { count })
  if (!found) return ''
  return fillText({ ...found, text: found.text.replace(marks, '') }, { ...Object.fromEntries(isolated), count })
}
