import { useState } from 'react'
import { deviceLocale } from './locale'

const localCountryCode = () => deviceLocale().regionCode ?? ''

/** The country of the device's first locale, as in "IL", or the empty text. */
export function useLocalCountryCode() {
  const [code] = useState(localCountryCode)
  return code
}

/** Whether the device's first locale is one of Israel, where Brisvale has a partner of its own. */
export const isInIsrael = (code = localCountryCode()) => code === 'IL' || code === 'ISR'
