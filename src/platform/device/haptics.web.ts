import type { impact as phoneImpact } from './haptics'

export const impact: typeof phoneImpact = (strength) => void navigator.vibrate?.(strength === 'heavy' ? 20 : 10)
