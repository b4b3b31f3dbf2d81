/*
 * Vibrates longer for a stronger knock, and does nothing where the browser can't.
 */
import type { impact as phoneImpact } from './haptics'

export const impact: typeof phoneImpact = (strength) => void navigator.vibrate?.(milliseconds[strength])

const milliseconds = { light: 10, medium: 15, heavy: 20 }
