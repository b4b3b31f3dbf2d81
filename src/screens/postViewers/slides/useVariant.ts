import { useState } from 'react'
import { files } from '@/platform/files'
import { useRetry } from '@/platform/views/useRetry'

/**
 * The address at which a stored file is shown: that of a variant until it fails, then that of the file itself. A file of
 * this device has no variants. `hasFailed` says that there is nothing left to try: it begins anew by itself where the
 * connection was to blame.
 */
export function useVariant(link: string | null | undefined, toVariant: (link: string) => string) {
  const whole = link && files.currentAddress(link)
  const variant = whole && !files.isOnDevice(whole) ? toVariant(whole) : whole
  const tries = variant === whole ? 1 : 2
  const [attempt, retry] = useRetry(whole)
  const [failures, setFailures] = useState({ link, attempt, count: 0 })
  const count = failures.link === link && failures.attempt === attempt ? failures.count : 0

  return {
    address: count ? whole : variant,
    hasFailed: !!link && count >= tries,
    fail() {
      setFailures({ link, attempt, count: count + 1 })
      if (count + 1 === tries) retry()
    },
    /** Begins anew, as when the connection may be back. */
    tryAgain: () => setFailures({ link, attempt, count: 0 }),
  }
}
