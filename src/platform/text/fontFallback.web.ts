import type { withFallback as onPhone } from './fontFallback'

/** A browser writes letters that the font lacks, as in a Greek or Chinese name, with serifs unless it is told otherwise. */
export const withFallback: typeof onPhone = (family) => `${family}, system-ui, sans-serif`
