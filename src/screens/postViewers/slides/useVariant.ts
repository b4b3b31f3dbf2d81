import { useState } from 'react'
import { files } from '@/platform/files'

/**
 * The address at which a stored file is shown: that of a variant until it fails, then that of the file itself. A file of
 * this device has no variants. `hasFailed` says that there is nothing left to try.
 */
export function useVariant(link: string | null | undefined, toVariant: (link: string) => string) {
  const [failures, setFailures] = useState({ link, count: 0 })
  const count = failures.link === link ? failures.count : 0
  const whole = link && files.currentAddress(link)
  const variant = whole && !files.isOnDevice(whole) ? toVariant(whole) : whole
  const tries = variant === whole ? 1 : 2

  return {
    address: count ? whole : variant,
    hasFailed: !!link && count >= tries,
    fail: () => setFailures({ link, count: count + 1 }),
    /** Begins anew, as when the connection may be back. */
    tryAgain: () => setFailures({ link, count: 0 }),
  }
}
